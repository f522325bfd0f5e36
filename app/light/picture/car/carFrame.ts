/**
 * The car from above, with all that its lights reach. Its middle is at 0, 0 and its front up; each drawing scales it
 * to its own size.
 */
export const CAR_FRAME = { width: 232, length: 500 };
