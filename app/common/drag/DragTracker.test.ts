/*
 * Feeds `DragTracker` made-up positions and times to check when a movement is swallowed and how
 * later positions are corrected.
 */
import { expect, test } from 'vitest';
import { DragTracker, steadyDeadZone } from './DragTracker';

const at = (x: number, y = 0) => ({ x, y });

test('a tap and a trembling finger move nothing', () => {
  // Both moves are 9 pixels along x, under the 10 needed; the 80 pixels along y don't count.
  const tracker = new DragTracker(at(50), 0, 'x', steadyDeadZone);
  expect(tracker.move(at(59), 20)).toBeUndefined();
  expect(tracker.move(at(41, 80), 40)).toBeUndefined();
});

test('the value goes on from where it stood after each dead zone', () => {
  // Reaching 62 sets the correction to -12. At 400 ms the rest starts a new dead zone at 82, and
  // reaching 87 takes off 5 more: 97 - 17 = 80.
  const tracker = new DragTracker(at(50), 0, 'x', steadyDeadZone);
  expect(tracker.move(at(62), 20)).toEqual(at(50));
  expect(tracker.move(at(82), 40)).toEqual(at(70));
  // The finger rests, trembling, then lifts a little off its place.
  expect(tracker.move(at(82.5), 150)?.x).toBeCloseTo(70.5);
  expect(tracker.move(at(84), 400)).toBeUndefined();
  expect(tracker.move(at(87), 420)).toEqual(at(70));
  expect(tracker.move(at(97), 440)).toEqual(at(80));
});

test('without dead zones the position is the finger’s own, also after a rest', () => {
  const tracker = new DragTracker(at(5, 5), 0);
  expect(tracker.move(at(6, 5), 10)).toEqual(at(6, 5));
  expect(tracker.move(at(6, 9), 900)).toEqual(at(6, 9));
});
