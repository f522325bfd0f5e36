/**
 * Pieces that are finished and tested, and wait for the pages that will use them: look here before
 * you write one. Whoever uses a piece takes it off the list. An entry is a folder, a file, or
 * `file#export`.
 */
export const waiting = {
  'editors for a matrix': [
    'app/common/painter/hatchedDot.ts',
    'app/light/favorites/DocumentLooks.tsx#keepDocument',
  ],
};
