/*
 * Follows one editor through equal, trifling and real changes up to saving, while an autorun
 * records each record it shows.
 */
import { autorun } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { EditorStateHolder } from './EditorStateHolder';

test('an editor has something to save after a change that counts, until it has saved', () => {
  const first = { colors: [1, 2], selected: 0 };
  const editor = new EditorStateHolder(first, (before, after) => before.colors !== after.colors);
  const seen: unknown[] = [];
  onTestFinished(autorun(() => void seen.push(editor.current)));

  editor.set({ colors: [1, 2], selected: 0 });
  expect(editor.current).toBe(first);
  // The spread keeps the same colors array, so the test by identity sees nothing to save.
  editor.set({ ...first, selected: 1 });
  expect(editor.modified).toBe(false);
  editor.set({ ...first, colors: [1, 3] });
  editor.set({ ...editor.current, selected: 1 });
  expect(editor.modified).toBe(true);
  editor.markSaved();
  expect(editor.modified).toBe(false);
  // The first run and three accepted records; the equal one and saving trigger nothing.
  expect(seen).toHaveLength(4);
});
