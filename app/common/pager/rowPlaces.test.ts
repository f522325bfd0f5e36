/*
 * Checks the arithmetic of the gliding row without a browser: first where one to six controls
 * stand, then how they move, fade and appear between two lists.
 */
import { expect, test } from 'vitest';
import { rowPlaces, rowSlots } from './rowPlaces';

// Two controls leave 340 - 2 * 60 = 220 pixels free, split into three gaps of 73.3. Six don't fit
// at 60: with five gaps of 6 they get 310 / 6 = 51.7 each.
test.each([
  [['a'], [0], 340],
  [['a', 'b'], [73.3, 206.7], 60],
  [['a', 'b', 'c'], [40, 140, 240], 60],
  [['a', 'b', 'c', 'd'], [0, 93.3, 186.7, 280], 60],
  [['a', 'b', 'c', 'd', 'e', 'f'], [0, 57.7, 115.3, 173, 230.7, 288.3], 51.7],
])('%j stand in a row of 340', (keys, places, width) => {
  const slots = [...rowSlots(keys, 340).values()];
  expect(slots.map(({ x }) => Math.round(x * 10) / 10)).toEqual(places);
  expect(slots.every((slot) => Math.abs(slot.width - width) < 0.1)).toBe(true);
});

test('what both pages have glides; the rest goes before anything new comes', () => {
  const at = (share: number) => rowPlaces(['light', 'speed', 'old'], ['new', 'light'], share, 340);
  expect([...at(0)].filter(([, { opacity }]) => opacity > 0).map(([key]) => key)).toEqual([
    'light',
    'speed',
    'old',
  ]);
  // Half-way, 3.3 * 0.5 is clamped to 1, so whatever only one list has is at opacity 0.
  const middle = at(0.5);
  expect([...middle].filter(([, { opacity }]) => opacity > 0).map(([key]) => key)).toEqual([
    'light',
  ]);
  expect(middle.get('light')?.x).toBeCloseTo((40 + 206.67) / 2, 1);
  expect(at(1).get('new')).toMatchObject({ drop: 0, opacity: 1 });
  // There and back again looks the same.
  const back = rowPlaces(['new', 'light'], ['light', 'speed', 'old'], 0.7, 340);
  // At 0.3 the old control is almost gone: 1 - 3.3 * 0.3 = 0.01.
  const there = at(0.3);
  expect(back.get('old')?.opacity).toBeCloseTo(there.get('old')?.opacity ?? -1);
  expect(back.get('light')?.x).toBeCloseTo(there.get('light')?.x ?? -1);
});
