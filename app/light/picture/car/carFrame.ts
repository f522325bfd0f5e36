/**
 * The car from above, with all that its lights reach, in the unit of its drawings: its middle is at
 * 0, 0 and its front up. Whoever draws it makes it as large as fits.
 */
export const CAR_FRAME = { width: 232, length: 500 };
