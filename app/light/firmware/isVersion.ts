/** All that a light tells of its version; the cloud's number may be longer. */
const TOLD_BITS = 0xfff;

export const isVersion = (told: number, wanted: number) => ((told ^ wanted) & TOLD_BITS) === 0;
