/*
 * Checks the arithmetic behind dragging on plain objects, without a page: where cards make room,
 * where one may drop, how rows change height and how fast the grid scrolls. Most drop and room
 * checks share one grid of six equal slots.
 */
import { expect, test } from 'vitest';
import { arrange, dropPositionAt, scrollStep, shownPosition } from './slots';

const all = () => true;
/**
 * Two columns and three rows, with gaps of 10 pixels: position 3 is at x 110, y 110.
 */
const slots = Array.from({ length: 6 }, (_, position) => ({
  x: (position % 2) * 110,
  y: Math.floor(position / 2) * 110,
  width: 100,
  height: 100,
}));

/**
 * The index is a card's own position, the value the slot it shows in. The dragged card keeps its
 * own number, so that slot can appear twice.
 */
function shown(from: number, to: number, canDrag = all as (position: number) => boolean) {
  return slots.map((_, position) => shownPosition(position, { from, to, count: 6 }, canDrag));
}

test('the cards between make room for the dragged one', () => {
  expect(shown(2, 5)).toEqual([0, 1, 2, 2, 3, 4]);
  expect(shown(5, 2)).toEqual([0, 1, 3, 4, 5, 5]);
  expect(shown(3, 3)).toEqual([0, 1, 2, 3, 4, 5]);
});

test('a fixed card is no place to drop, never moves and is skipped by the others', () => {
  const canDrag = (position: number) => position !== 3;
  // Card 4 would go to slot 3, but that is fixed, so it goes on to 2; card 5 takes 4.
  expect(shown(1, 5, canDrag)).toEqual([0, 1, 1, 3, 2, 4]);
  expect(dropPositionAt(slots, { x: 150, y: 150 }, canDrag)).toBeUndefined();
});

test('rows become as high as the highest card that comes there', () => {
  const slot = (x: number, y: number, height: number) => ({ x, y, width: 100, height });
  const list = [slot(0, 0, 60), slot(0, 70, 30), slot(0, 110, 30), slot(0, 150, 30)];
  // Card 0, the high one, goes to place 2. The first row shrinks by 30, which pulls the next two
  // up; the third grows by 30, so the last stays at 150.
  expect(arrange(list, [60, 30, 30, 30], [2, 0, 1, 3])).toEqual([
    slot(0, 0, 30),
    slot(0, 40, 30),
    slot(0, 80, 60),
    slot(0, 150, 30),
  ]);
  const grid = [slot(0, 0, 60), slot(110, 0, 60), slot(0, 70, 30), slot(110, 70, 30)];
  // A row changes as a whole: card 0 makes both slots of the second row 60 high, though card 3
  // beside it needs only 30.
  expect(arrange(grid, [60, 30, 30, 30], [3, 0, 1, 2])).toEqual([
    slot(0, 0, 30),
    slot(110, 0, 30),
    slot(0, 40, 60),
    slot(110, 40, 60),
  ]);
});

test('a card drops where its middle is, not in the gaps', () => {
  expect(dropPositionAt(slots, { x: 50, y: 150 }, all)).toBe(2);
  expect(dropPositionAt(slots, { x: 105, y: 150 }, all)).toBeUndefined();
  // The edge itself is outside the slot.
  expect(dropPositionAt(slots, { x: 100, y: 50 }, all)).toBeUndefined();
});

test('a card that was dragged past all others drops at that end of them', () => {
  expect(dropPositionAt(slots, { x: 50, y: -80 }, all)).toBe(0);
  // The height is clamped to 220 + 100 - 1 = 319, which lies in the last row.
  expect(dropPositionAt(slots, { x: 50, y: 480 }, all)).toBe(4);
  // Nothing is beside the fifth card, so the empty place after it counts as its slot.
  expect(dropPositionAt(slots.slice(0, 5), { x: 150, y: 270 }, all)).toBe(4);
  expect(dropPositionAt(slots, { x: 150, y: 480 }, (position) => position < 5)).toBeUndefined();
});

test('the grid scrolls faster the deeper the card is in a zone', () => {
  const visible = { top: 50, bottom: 650 };
  const step = (top: number) => scrollStep({ top, bottom: top + 100 }, visible, top);
  expect(step(300)).toBe(0);
  // The card's bottom is at 600 and the zone starts at 650 - 60 = 590. At 530 it would be 40 deep,
  // but 15 is the limit.
  expect(step(500)).toBe(10);
  expect(step(530)).toBe(15);
  expect(step(100)).toBe(-10);
  expect(step(0)).toBe(-15);

  // Only 240 - 200 = 40 pixels of room are left, so the finger counts instead of the card: the
  // zones are above 160 and below 280.
  const low = { top: 100, bottom: 340 };
  const stepAt = (finger: number) => scrollStep({ top: 130, bottom: 330 }, low, finger);
  expect([290, 220, 150].map(stepAt), 'a card that hardly fits in').toEqual([10, 0, -10]);
});
