/*
 * Checks how pieces of a strip and the segments of a light turn into each other. Fixed tables
 * settle the positions and the steps of a blend; round trips then have to give back the very
 * pieces they began with.
 */
import { expect, test } from 'vitest';
import { type Argb, BLACK, BLUE, RED } from '../../base/color';
import { colorsOf, type Piece, piecesOf, segmentsOf, spreadPositions } from './pieces';

const piece = (length: number, color: Argb, isBlend = false): Piece => ({ length, color, isBlend });

// The step is rounded down and the last color put at 255: five colors go by floor(255 / 4) = 63 up
// to 189, then 255.
test.each([
  [1, [255]],
  [2, [0, 255]],
  [3, [0, 127, 255]],
  [5, [0, 63, 126, 189, 255]],
])('%i colors stand at %j', (count, positions) => {
  expect(spreadPositions(count)).toEqual(positions);
});

test('a blend becomes as many steps as the light has colors left', () => {
  // Two plain pieces leave 7 - 2 = 5 colors, so the blend's 10 pixels make steps of 2. It starts
  // from the red before the black gap, which loses a fifth with each step.
  const pieces = [piece(20, RED), piece(3, BLACK), piece(10, BLUE, true)];
  expect(segmentsOf(pieces, 7)).toEqual([
    { pixelCount: 20, position: 0, color: RED },
    { pixelCount: 3, position: 42, color: BLACK },
    { pixelCount: 2, position: 84, color: 0xffcc0033 },
    { pixelCount: 2, position: 126, color: 0xff990066 },
    { pixelCount: 2, position: 168, color: 0xff660099 },
    { pixelCount: 2, position: 210, color: 0xff3300cc },
    { pixelCount: 2, position: 255, color: BLUE },
  ]);
});

test.each<[string, Piece[]]>([
  ['plain colors', [piece(1, RED), piece(150, BLUE), piece(2, RED)]],
  ['colors that repeat', [piece(5, RED), piece(5, RED), piece(5, RED), piece(5, RED)]],
  ['one blend', [piece(20, RED), piece(3, BLACK), piece(37, BLUE, true)]],
  ['a blend behind nothing but a gap', [piece(9, BLACK), piece(8, BLUE, true)]],
  ['a blend that is as short as can be', [piece(20, RED), piece(3, BLUE, true)]],
  [
    'blends in a row',
    [piece(9, RED), piece(40, BLUE, true), piece(17, RED, true), piece(4, BLACK)],
  ],
])('%s are found again in what a light tells', (_, pieces) => {
  for (const mostColors of [7, 14]) {
    // Pieces that need more colors than this limit are not tried with it.
    if (colorsOf(pieces) > mostColors) continue;
    const segments = segmentsOf(pieces, mostColors);
    expect(segments.length).toBeLessThanOrEqual(mostColors);
    expect(piecesOf(segments)).toEqual(pieces);
    const unlit = { pixelCount: 0, position: 0, color: BLACK };
    expect(piecesOf([...segments, unlit, unlit])).toEqual(pieces);
  }
});
