/**
 * Pieces that are finished and tested, and wait for the pages that will use them: look here before
 * you write one. Whoever uses a piece takes it off the list. An entry is a folder, a file, or
 * `file#export`.
 */
export const waiting = {
  'editors for a matrix': [
    'app/common/painter/hatchedDot.ts',
    'app/panel/documents/',
    'app/panel/library/RecentEffects.ts',
    'app/light/favorites/DocumentLooks.tsx#keepDocument',
    'app/editor/pages.ts#effectEditor',
    'app/editor/effect/',
    'app/light/picture/panel/drawnBeside.ts#hearForFrames',
  ],
  'the page of a matrix': ['app/panel/layouts/LayoutDiagram.ts#singlePanelLayout'],
  matrices: ['app/common/color/ColorBoard.tsx'],
  'editors of what lights show or keep': ['app/panel/output/'],
};
