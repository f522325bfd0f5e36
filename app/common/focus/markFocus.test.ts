// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { markFocus } from './markFocus';

// The steps build on each other: whether keys are in use, and which button has the focus, carries
// over from one to the next.
test('what has the focus is marked while keys are in use, and only that', () => {
  document.body.innerHTML = '<button>1</button><button>2</button>';
  const [one, two] = document.querySelectorAll('button') as unknown as [HTMLElement, HTMLElement];
  const marked = () => [...document.querySelectorAll('[data-focus-visible]')];
  const press = (event: Event) => document.activeElement?.dispatchEvent(event);
  markFocus();

  press(new PointerEvent('pointerdown', { bubbles: true }));
  one.focus();
  // A shortcut doesn't count as using keys, so the focused button stays unmarked.
  press(new KeyboardEvent('keydown', { key: 'c', ctrlKey: true, bubbles: true }));
  expect(marked()).toEqual([]);
  press(new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true }));
  expect(marked()).toEqual([one]);
  // No key is pressed here: the change of focus alone has to move the mark.
  two.focus();
  expect(marked()).toEqual([two]);
  press(new PointerEvent('pointerdown', { bubbles: true }));
  expect(marked()).toEqual([]);
});
