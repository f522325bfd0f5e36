/*
 * Takes drawings from their bytes through importDrawing to a finished layout, or to the problem
 * given in its place. Sample drawings are read from files, while the limits of an output are tried
 * on text that strip writes. Where the places of LEDs matter, portCellMap and shown turn the
 * layout into rows of short names, so that an expected result looks like the sign itself.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { portCellMap } from '../cells';
import type { DxfLayoutDiagram } from '../LayoutDiagram';
import { importDrawing } from './importDrawing';

const importFile = (name: string) =>
  importDrawing(readFileSync(new URL(`drawings/${name}.dxf`, import.meta.url)));

function layoutOf(name: string): DxfLayoutDiagram {
  const imported = importFile(name);
  if ('problem' in imported) throw new Error(imported.problem);
  return imported.layout;
}

/** Which LED lies in which cell: the first of output 1 is "1a". */
function shown(layout: DxfLayoutDiagram): string[] {
  // An empty cell is two characters wide, as "1a" is, which keeps the columns in line. Of two LEDs
  // in one cell only the later one shows, so a missing letter means that they collided.
  const cells = Array.from({ length: layout.width * layout.height }, () => '. ');
  for (const [port, leds] of portCellMap(layout)) {
    for (const [led, cell] of leds.entries()) cells[cell] = `${port + 1}${'abcdefgh'[led]}`;
  }
  return Array.from({ length: layout.height }, (_, row) =>
    cells
      .slice(row * layout.width, (row + 1) * layout.width)
      .join(' ')
      .trim(),
  );
}

const corner = ['1a .  .', '1b .  .', '1c 1d 1e'];

test.each([
  ['corner', corner],
  ['twoOutputs', ['1a 1b 1c', '3c 3b 3a']],
  ['manyKinds', corner],
  ['binary', corner],
  ['binaryOfOldProgram', corner],
  ['fromBehind', corner],
  ['labelInMiddle', corner],
])('LEDs lie where they were drawn: %s', (name, rows) => {
  expect(shown(layoutOf(name))).toEqual(rows);
});

test('a drawing in inches has a cell for each millimeter, too', () => {
  const layout = layoutOf('inches');
  expect([layout.width, layout.height, layout.ledPixelRadius]).toEqual([36, 6, 2.5]);
  const [port] = layout.ports;
  expect(port?.portNo).toBe(1);
  expect(port?.pixels.map(({ location }) => location.x)).toEqual([2.54, 12.7, 22.86, 33.02]);
  // A cell is the place less twice the radius, rounded down, plus one, and at least 0: 12.7 - 5 =
  // 7.7 gives 8, and 2.54 - 5 gives 0. All lie in row 0, so the position is the column.
  expect(port?.pixels.map(({ position }) => position)).toEqual([0, 8, 18, 29]);
});

test.each([
  [5, 10],
  [6, 1000],
])('so has one in unit %i, which has %i mm', (unit, millimeters) => {
  const ledsOf = (file: string) => {
    const imported = importDrawing(new TextEncoder().encode(file));
    return 'problem' in imported ? imported.problem : imported.layout.ports[0]?.pixels;
  };
  const sign = readFileSync(new URL('drawings/trueSize.dxf', import.meta.url), 'utf8');
  // Only values after codes such as 10, 21 or 40 are lengths and get divided. The code is a
  // string, so the plus joins texts.
  const small = sign
    .replace('$INSUNITS\n 70\n4', `$INSUNITS\n 70\n${unit}`)
    .replace(/^( [1-4][01]\n)(-?[\d.]+)$/gm, (_, code, length) => code + length / millimeters);
  // Had neither replacement matched, the sign would be compared with itself and the test would
  // prove nothing.
  expect(small).not.toBe(sign);
  expect(ledsOf(small)).toEqual(ledsOf(sign));
});

test('a sign in its true size gets larger cells', () => {
  const layout = layoutOf('trueSize');
  // The radius is given in cells: 5 / 3 fits LEDs of 5 mm on cells of 3 mm.
  expect([layout.width, layout.height, layout.ledPixelRadius]).toEqual([200, 134, 5 / 3]);
  expect(new Set(portCellMap(layout).get(3)).size).toBe(4);
});

test.each([
  ['wall', 'tooWide'],
  ['fiveOutputs', 'tooManyLeds'],
  ['outputNine', 'tooManyLeds'],
  ['noLabel', 'noPorts'],
  ['ledsAsBlocks', 'noLeds'],
  ['wireMissesLeds', 'noLeds'],
  ['cutOff', 'unreadable'],
  ['binaryCutOff', 'unreadable'],
  ['picture', 'unreadable'],
])('it is said why a drawing gives no layout: %s', (name, problem) => {
  expect(importFile(name)).toEqual({ problem });
});

/** A row of LEDs with a wire along them. */
function strip(count: number, radii: readonly number[] = [0.5]): Uint8Array {
  const entity = (kind: string, ...pairs: [number, number | string][]) =>
    `0\n${kind}\n${pairs.map((pair) => pair.join('\n')).join('\n')}\n`;
  // Neighbors of the largest radius just touch, so no two circles overlap.
  const pitch = 2 * Math.max(...radii);
  let text = '0\nSECTION\n2\nENTITIES\n';
  text += entity('TEXT', [1, '#1'], [10, -2 * pitch], [20, 0]);
  for (let led = 0; led < count; led += 1) {
    const x = led * pitch;
    const radius = radii[led % radii.length] as number;
    text += entity('CIRCLE', [10, x], [20, 0], [40, radius]);
    // Each wire begins at the center where the one before it ended, and the first at the label;
    // importDrawing finds the next LED only through such meeting ends.
    text += entity('LINE', [10, led ? x - pitch : -2 * pitch], [20, 0], [11, x], [21, 0]);
  }
  return new TextEncoder().encode(`${text}0\nENDSEC\n0\nEOF\n`);
}

test('an output has as many LEDs as it can light', () => {
  const ledsOf = (file: Uint8Array) => {
    const imported = importDrawing(file);
    return 'problem' in imported ? imported.problem : imported.layout.ports[0]?.pixels.length;
  };
  expect(ledsOf(strip(1024))).toBe(1024);
  expect(ledsOf(strip(1025))).toBe('tooManyLeds');
  // The wire ends at the first circle that is too large for an LED.
  expect(ledsOf(strip(4, [1, 1, 1.09, 1.11]))).toBe(3);
  // Both radii occur twice, so the one drawn first, 2, counts, with a margin of 0.2. The second
  // circle is 0.5 off and ends the chain, although the third would fit again.
  expect(ledsOf(strip(4, [2, 1.5]))).toBe(1);
});
