/** Whether the user has asked the phone for less motion. Styles ask in their own way. */
export function wantsStillness(): boolean {
  return matchMedia('(prefers-reduced-motion: reduce)').matches;
}

/** For what scrolls by itself: not every browser does so at once for those who want no motion. */
export const scrollBehavior = (): ScrollBehavior => (wantsStillness() ? 'instant' : 'smooth');
