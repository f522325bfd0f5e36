/** In lights. Matrices hold a whole text as one picture, so theirs are smaller. */
export const textSizes = { DotMatrixText: [8, 24], Text: [8, 40] } as const;
