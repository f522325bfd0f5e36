// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { trackReorder } from './trackReorder';

afterEach(() => {
  vi.useRealTimers();
  document.body.replaceChildren();
});

test.each([
  { taken: 'by its handle', selector: '[data-drag-handle]', after: 0 },
  { taken: 'anywhere else', selector: 'b', after: 500 },
])('a card that is taken $taken can be moved after $after ms', ({ selector, after }) => {
  vi.useFakeTimers();
  document.body.innerHTML = '<ul><li><b>Rainbow</b><i data-drag-handle></i></li><li></li></ul>';
  const grid = document.querySelector('ul') as HTMLElement;
  const onDragStart = vi.fn();
  trackReorder(grid, {
    canDrag: () => true,
    zones: () => ({ top: 0, bottom: 0 }) as never,
    onDragStart,
    onDrop: () => undefined,
  });
  const init = { bubbles: true, button: 0, isPrimary: true, pointerId: 1 };
  grid.querySelector(selector)?.dispatchEvent(new PointerEvent('pointerdown', init));
  if (after > 0) {
    vi.advanceTimersByTime(after - 1);
    expect(onDragStart).not.toHaveBeenCalled();
  }
  vi.advanceTimersByTime(1);
  expect(onDragStart).toHaveBeenCalledWith(0);
});
