// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { trackReorder } from './trackReorder';

afterEach(() => {
  // Runs after a failed test too, so fake time never leaks into the next one.
  vi.useRealTimers();
  document.body.replaceChildren();
});

// `after` is how long the press must last: a handle sets its timer to 0, the rest of the card has
// to be held.
test.each([
  { taken: 'by its handle', selector: '[data-drag-handle]', after: 0 },
  { taken: 'anywhere else', selector: 'b', after: 500 },
])('a card that is taken $taken can be moved after $after ms', ({ selector, after }) => {
  // Must come before the press, which sets the timer.
  vi.useFakeTimers();
  document.body.innerHTML = '<ul><li><b>Rainbow</b><i data-drag-handle></i></li><li></li></ul>';
  const grid = document.querySelector('ul') as HTMLElement;
  const onDragStart = vi.fn();
  trackReorder(grid, {
    canDrag: () => true,
    onDragStart,
    onDrop: () => undefined,
  });
  // The tracker ignores other buttons and further fingers. The event has to bubble, as it is sent
  // to a child while the grid listens.
  const init = { bubbles: true, button: 0, isPrimary: true, pointerId: 1 };
  grid.querySelector(selector)?.dispatchEvent(new PointerEvent('pointerdown', init));
  // A delay of 0 has no moment before it to check.
  if (after > 0) {
    vi.advanceTimersByTime(after - 1);
    expect(onDragStart).not.toHaveBeenCalled();
  }
  vi.advanceTimersByTime(1);
  expect(onDragStart).toHaveBeenCalledWith(0);
});

test.each([
  { taken: 'by its handle', selector: '[data-drag-handle]', starts: 1 },
  { taken: 'anywhere else, where the page scrolls', selector: 'b', starts: 0 },
])(
  'a finger that moves before any timer ends takes a card $taken: $starts',
  ({ selector, starts }) => {
    vi.useFakeTimers();
    document.body.innerHTML = '<ul><li><b>Rainbow</b><i data-drag-handle></i></li><li></li></ul>';
    const grid = document.querySelector('ul') as HTMLElement;
    const onDragStart = vi.fn();
    trackReorder(grid, { canDrag: () => true, onDragStart, onDrop: () => undefined });
    const init = { bubbles: true, isPrimary: true, pointerId: 1 };
    grid.querySelector(selector)?.dispatchEvent(new PointerEvent('pointerdown', init));
    // Moves are heard on the window, not on the grid. By the handle, this starts the drag at once;
    // elsewhere, it gives the press up.
    window.dispatchEvent(new PointerEvent('pointermove', { ...init, clientY: 40 }));
    // Gives a timer that was left running the time to start a second drag, or a late one.
    vi.advanceTimersByTime(500);
    expect(onDragStart).toHaveBeenCalledTimes(starts);
  },
);

test('a card that was moved is the one that was held, also in a list that has changed meanwhile', () => {
  vi.useFakeTimers();
  document.body.innerHTML = '<ul><li>Shelf</li><li>Desk</li></ul>';
  const grid = document.querySelector('ul') as HTMLElement;
  // Gives the cards a layout by hand, one below the other: Shelf from 0 to 100, Desk from 100 to
  // 200. These properties can't simply be assigned, so they are defined on each element.
  for (const [index, card] of [...grid.children].entries()) {
    const place = { offsetLeft: 0, offsetTop: index * 100, offsetWidth: 100, offsetHeight: 100 };
    const own = { ...place, animate: undefined };
    for (const [key, value] of Object.entries(own)) Object.defineProperty(card, key, { value });
  }
  // Looks the name up when a callback runs, so an outdated position would yield the wrong card.
  const nameAt = (position: number) => grid.children[position]?.textContent;
  const moves: unknown[] = [];
  trackReorder(grid, {
    canDrag: () => true,
    onDragStart: (position) => moves.push(nameAt(position)),
    onDrop: (from, to) => moves.push([nameAt(from), nameAt(to)]),
    onHold: (position) => moves.push(`menu of ${nameAt(position)}`),
  });
  const point = (type: string, clientY: number) =>
    new PointerEvent(type, { bubbles: true, isPrimary: true, pointerId: 2, clientX: 50, clientY });
  // Puts a card in front, which moves all others one position on.
  const add = (name: string) =>
    grid.prepend(Object.assign(document.createElement('li'), { textContent: name }));

  grid.children[0]?.dispatchEvent(point('pointerdown', 50));
  // Comes while the finger waits: Shelf is now at 1, so its position must be found when the hold
  // ends, not when it began.
  add('Porch');
  vi.advanceTimersByTime(500);
  // Comes during the drag: the order is now Hall, Porch, Shelf, Desk. The old positions 0 and 1
  // would name Hall and Porch at the drop.
  add('Hall');
  // 100 pixels further down, the middle of Shelf is where Desk rests.
  window.dispatchEvent(point('pointermove', 150));
  window.dispatchEvent(point('pointerup', 150));
  expect(moves).toEqual(['Shelf', ['Shelf', 'Desk']]);

  // No move follows, so the release counts as a hold and not as a drop. The card is found by the
  // event's target, whatever the coordinates say.
  grid.lastElementChild?.dispatchEvent(point('pointerdown', 50));
  vi.advanceTimersByTime(500);
  window.dispatchEvent(point('pointerup', 50));
  expect(moves.slice(2)).toEqual(['Desk', 'menu of Desk']);
});

test('a card that stays in its place does nothing when it is held, not even what a tap on it does', () => {
  vi.useFakeTimers();
  document.body.innerHTML = '<ul><li></li></ul>';
  const grid = document.querySelector('ul') as HTMLElement;
  // One mock for all three callbacks: a call to any of them fails the test.
  const happens = vi.fn();
  trackReorder(grid, {
    canDrag: () => false,
    onDragStart: happens,
    onDrop: happens,
    onHold: happens,
  });
  const endPress = vi.fn();
  // The press is cancelled before `canDrag` is asked, so a fixed card loses its tap as well.
  grid.addEventListener('pointercancel', endPress);
  const init = { bubbles: true, isPrimary: true, pointerId: 3 };
  grid.firstElementChild?.dispatchEvent(new PointerEvent('pointerdown', init));
  vi.advanceTimersByTime(500);
  window.dispatchEvent(new PointerEvent('pointerup', init));
  expect(endPress).toHaveBeenCalledOnce();
  expect(happens).not.toHaveBeenCalled();
});
