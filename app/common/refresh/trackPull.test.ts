// @vitest-environment happy-dom
import { afterEach, expect, test } from 'vitest';
import { FOLLOW, type PullWay, trackPull } from './trackPull';

// `pulledBy` leaves its area in the document.
afterEach(() => document.body.replaceChildren());

const press = (type: string, clientX: number, clientY: number) =>
  new MouseEvent(type, { bubbles: true, cancelable: true, button: 0, clientX, clientY });

/** How far it follows a mouse that was pressed at 300, 300 and is told of at these places. */
function pulledBy(way: PullWay, ...places: readonly (readonly [x: number, y: number])[]): number {
  const area = document.createElement('div');
  document.body.append(area);
  let pulled = 0;
  const onPull = (distance: number) => {
    pulled = distance;
  };
  const stop = trackPull(area, { onPull, onRelease: () => undefined }, way);
  area.dispatchEvent(press('mousedown', 300, 300));
  for (const place of places) area.dispatchEvent(press('mousemove', ...place));
  // Moves are heard on the window, so a tracker left running would hear those of the next call
  // too.
  stop();
  return pulled;
}

test('a pull counts from where it began, also when a slow phone tells only of its end', () => {
  for (const [way, end] of [
    ['up', 194],
    ['down', 406],
  ] as const) {
    // Once with a stop halfway, once in a single jump: 106 pixels, less the 6 to begin, leave 100
    // either way.
    const slowly = pulledBy(way, [300, (300 + end) / 2], [300, end]);
    expect([slowly, pulledBy(way, [300, end])]).toEqual([100 * FOLLOW, 100 * FOLLOW]);
  }
  // The first move goes 106 sideways and 1 up, which gives up the press; the 200 up that follow no
  // longer count.
  expect(pulledBy('up', [194, 299], [194, 100]), 'It went sideways').toBe(0);
});
