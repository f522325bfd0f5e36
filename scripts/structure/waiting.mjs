/**
 * Pieces that are finished and tested, and wait for the pages that will use them: look here before
 * you write one. Whoever uses a piece takes it off the list. An entry is a folder, a file, or
 * `file#export`.
 */
export const waiting = {};
