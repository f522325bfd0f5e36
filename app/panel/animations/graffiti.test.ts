/*
 * Checks that moving a drawing to a panel of another size looks the same as stretching its
 * finished pixels, for a smaller and a larger panel.
 */
import { expect, test } from 'vitest';
import { BLUE, GREEN, RED } from '../../base/color';
import { fitted } from './fitted';
import { boardOnPanel, boardPixels, newBoard } from './graffiti';

test.each([
  { width: 3, height: 2 },
  { width: 9, height: 5 },
])(
  'whoever goes on with a drawing on a panel of $width × $height finds what it has shown',
  (panel) => {
    // The middle stroke erases, so its cells must turn blue instead of showing the picture.
    const drawing = {
      ...newBoard(5, 4),
      background: BLUE,
      picture: Uint32Array.from({ length: 20 }, (_, cell) => 0xff000000 + cell),
      strokes: [RED, 0, GREEN].map((color, place) => ({
        color,
        gradient: undefined,
        cells: Uint32Array.of(place, place + 6, place + 12),
      })),
    };
    const board = boardOnPanel(drawing, panel);
    expect(boardPixels(board)).toEqual(
      fitted(boardPixels(drawing), { width: 5, height: 4 }, panel),
    );
    // The very same object must come back, as the result is kept for each drawing and panel.
    expect(boardOnPanel(drawing, panel)).toBe(board);
  },
);
