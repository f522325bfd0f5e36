/** Whether the user has asked the phone for less motion. Styles ask in their own way. */
export function wantsStillness(): boolean {
  return matchMedia('(prefers-reduced-motion: reduce)').matches;
}
