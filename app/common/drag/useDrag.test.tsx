// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { steadyDeadZone } from './DragTracker';
import { useDrag } from './useDrag';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const places: number[] = [];

function Control() {
  const handlers = useDrag({ deadZone: steadyDeadZone, onMove: ({ x }) => places.push(x) });
  return <div {...handlers} />;
}

/**
 * `timeStamp` is set by hand because the tracker tells a rest by the times of the events.
 */
const at = (clientX: number, timeStamp: number) => ({ clientX, clientY: 0, timeStamp });

test('a finger that a busy page hears of late hasn’t rested', async () => {
  const page = document.createElement('div');
  document.body.append(page);
  await act(async () => createRoot(page).render(<Control />));

  const control = page.firstElementChild as HTMLElement;
  // Replaced because the press handler calls it, and no real pointer exists to capture.
  control.setPointerCapture = () => undefined;
  const tell = (type: string, ...steps: ReturnType<typeof at>[]) => {
    const event = new Event(type, { bubbles: true });
    for (const [name, value] of Object.entries({
      ...steps.at(-1),
      pointerId: 1,
      button: 0,
      getCoalescedEvents: () => steps,
    })) {
      // Defined on the event itself, to hide the read-only `timeStamp` it inherits.
      Object.defineProperty(event, name, { value });
    }
    control.dispatchEvent(event);
  };
  tell('pointerdown', at(0, 0));
  tell('pointermove', at(10, 50));
  // One event with three steps, each at most 150 ms after the last, so none counts as a rest. The
  // last alone would come 400 ms late and yield 0 instead of 60 - 10 = 50.
  tell('pointermove', at(20, 150), at(40, 300), at(60, 450));
  expect(places).toEqual([0, 50]);
});
