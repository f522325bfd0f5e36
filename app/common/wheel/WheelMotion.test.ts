/*
 * Tests WheelMotion and its helpers on a list that ends and on hours that loop, with clock and
 * frames in the test's hands. Turning only queues a frame; drawFrames then runs the queue, 16
 * milliseconds a pass, until the wheel rests.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { indexAt, nearestPlace, restingPlace, WheelMotion } from './WheelMotion';

const list = { count: 10, isLooping: false };
const hours = { count: 12, isLooping: true };

/** Draws frames until nothing moves any more. On a busy phone, their own time is long past. */
let drawFrames: (lateBy?: number) => void;

beforeEach(() => {
  let waiting: FrameRequestCallback[] = [];
  let now = 0;
  vi.stubGlobal('requestAnimationFrame', (frame: FrameRequestCallback) => waiting.push(frame));
  vi.stubGlobal('cancelAnimationFrame', () => {
    waiting = [];
  });
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  drawFrames = (lateBy = 0) => {
    while (waiting.length > 0) {
      now += 16;
      // The queue is emptied first, as a running frame may ask for another, which belongs to the
      // next pass.
      const frames = waiting;
      waiting = [];
      for (const frame of frames) frame(now - lateBy);
    }
  };
});

test('a wheel always rests on a row of its own', () => {
  expect(restingPlace(3.4, 0, list)).toBe(3);
  // 3.4 + 10 * 0.26 gives 6; the faster throws below end at the first or last row.
  expect(restingPlace(3.4, 10, list)).toBe(6);
  expect(restingPlace(3.4, 500, list)).toBe(9);
  expect(restingPlace(3.4, -500, list)).toBe(0);
  expect(indexAt(restingPlace(10.6, 10, hours), hours)).toBe(1);
  expect(indexAt(-1, hours)).toBe(11);
});

test('a looping wheel takes the shorter way to a value', () => {
  expect(nearestPlace(11, 0, hours)).toBe(12);
  // Place -25 shows index 11 too and is two rows away, while -13 would be ten.
  expect(nearestPlace(-23, 11, hours)).toBe(-25);
  expect(nearestPlace(8, 0, list)).toBe(0);
});

test('a thrown wheel goes on and snaps; one that rested under the finger only snaps', () => {
  const rests: number[] = [];
  const wheel = new WheelMotion(list, 2, {
    onMove: () => undefined,
    onRest: () => rests.push(wheel.position),
  });
  // Half a row in 50 milliseconds is 10 rows a second, so the throw aims at 2.5 + 2.6 = 5.1 and
  // rests on 5.
  for (let time = 0; time <= 50; time += 10) wheel.pull(2 + time / 100, time);
  wheel.release(50);
  drawFrames();
  expect(rests).toEqual([5]);

  wheel.pull(5, 1000);
  wheel.pull(5.4, 1010);
  // The last pull is 490 milliseconds old and tells no speed any more, so 5.4 just snaps to 5.
  wheel.release(1500);
  drawFrames();
  expect(rests).toEqual([5, 5]);
});

test('keys add up while the wheel turns, and end at the last row', () => {
  const wheel = new WheelMotion(list, 7, { onMove: () => undefined, onRest: () => undefined });
  wheel.turnBy(1);
  // Counts from the target 8, not from the position, which is still 7.
  wheel.turnBy(1);
  drawFrames();
  expect(wheel.position).toBe(9);
  wheel.turnBy(3);
  drawFrames();
  expect(wheel.position).toBe(9);
});

test('a wheel turns no further than it was told on a busy phone', () => {
  const passed: number[] = [];
  const wheel = new WheelMotion(hours, 9, {
    onMove: (position) => passed.push(Math.round(position)),
    onRest: () => undefined,
  });
  wheel.turnBy(-1);
  // Each frame reports a time 200 milliseconds old, at first before the turn began.
  drawFrames(200);
  expect([...new Set(passed)]).toEqual([9, 8]);
});
