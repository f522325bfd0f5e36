/** All that a light tells of its version; the cloud's number may be longer. */
const TOLD_BITS = 0xfff;

export const isVersion = (told: number, wanted: number) => ((told ^ wanted) & TOLD_BITS) === 0;

/**
 * Whether a light has what an earlier update was to bring: another phone may have given the light a newer version since.
 * Of longer numbers, nobody can tell which one is newer.
 */
export const isAtLeast = (told: number, wanted: number) =>
  isVersion(told, wanted) || (wanted <= TOLD_BITS && told > wanted);
