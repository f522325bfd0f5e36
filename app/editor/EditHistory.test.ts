/*
 * Runs an edit history through steps, drags, cancelling, saving and edits put below undone ones,
 * on documents small enough to compare as a string. The painting helper keeps three cells and
 * hands back the earlier color as the reversal of each edit that changes one. Within a test, every
 * part goes on from the state that the part before has left, so the order of calls matters.
 */
import { autorun } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { EditHistory } from './EditHistory';

/** A row of cells; an edit gives one of them another color. */
function painting(options?: ConstructorParameters<typeof EditHistory>[1]) {
  const cells = ['-', '-', '-'];
  const history = new EditHistory<[cell: number, color: string]>(([cell, color]) => {
    const before = cells[cell] as string;
    // Without a reversal, drag leaves before it counts a version, adds a step or clears redo.
    if (before === color) return undefined;
    cells[cell] = color;
    return [cell, before];
  }, options);
  return { history, shown: () => cells.join('') };
}

test('steps are undone and done again, a drag as one', () => {
  const { history, shown } = painting();
  const seen: string[] = [];
  onTestFinished(
    autorun(() => void seen.push(`${history.version} ${history.canUndo} ${history.canRedo}`)),
  );
  history.do([0, 'a']);
  // Four edits make one step. Their reversals run last first, so one undo leads from cc- past the
  // b in between to a--.
  for (const color of ['b', 'c']) for (const cell of [0, 1]) history.drag([cell, color]);
  history.endDrag();
  history.do([1, 'd'], [2, 'd']);
  expect(shown()).toBe('cdd');

  const back = [0, 1, 2, 3].map(() => [history.undo(), shown()][1]);
  expect(back).toEqual(['cc-', 'a--', '---', '---']);
  const forth = [0, 1, 2, 3].map(() => [history.redo(), shown()][1]);
  expect(forth).toEqual(['a--', 'cc-', 'cdd', 'cdd']);
  // Seven edits change a cell, then three undos and three redos count once each: 7 + 3 + 3 = 13.
  // The fourth undo and the fourth redo find no step and add nothing.
  expect([seen[0], seen[1], seen.at(-1)]).toEqual([
    '0 false false',
    '1 true false',
    '13 true false',
  ]);

  history.undo();
  history.do([2, '-']);
  expect(history.canRedo, 'an edit that changes nothing leaves redo alone').toBe(true);
  history.do([2, 'e']);
  expect(history.canRedo).toBe(false);
});

test('the oldest steps are forgotten', () => {
  const { history, shown } = painting({ depth: 2 });
  // With room for two steps, the one that painted a is pushed out and becomes the floor at which
  // undo stops.
  for (const color of ['a', 'b', 'c']) history.do([0, color]);
  while (history.canUndo) history.undo();
  expect(shown()).toBe('a--');
  expect(history.isChanged, 'what was saved is out of reach').toBe(true);
});

test('who cancels leaves no trace: nothing to undo, nothing unsaved, and redo as it was', () => {
  const { history, shown } = painting({ depth: 4 });
  for (const color of ['a', 'b', 'c']) history.do([0, color]);
  history.undo();
  history.giveUp();
  const moment = history.moment();
  history.do([1, 'x']);
  history.drag([2, 'y']);
  expect(history.returnTo(moment)).toBe(true);
  expect([shown(), history.isChanged, history.canRedo]).toEqual(['b--', false, true]);
  history.redo();
  expect(shown()).toBe('c--');

  // The step that painted b is now among the undone ones, so returnTo has to redo a and b before
  // it compares.
  for (let times = 0; times < 3; times += 1) history.undo();
  expect(shown()).toBe('---');
  expect(history.returnTo(moment), 'also if more was undone').toBe(true);
  expect(shown()).toBe('b--');

  // Four steps fit: d and e fill the room, f pushes out a, and g pushes out b, which could still
  // be reached as the floor. Only h puts d in that place.
  for (const color of 'defgh') history.do([0, color]);
  expect(history.returnTo(moment), 'too long ago').toBe(false);
  expect(shown()).toBe('h--');
});

test('what is put below what was undone leaves it to be done again', () => {
  let text = '';
  const history = new EditHistory<string>((next) => {
    const before = text;
    text = next;
    return before;
  });
  for (const next of ['a', 'ab', 'abc']) history.do(next);
  history.undo();
  history.undo();
  // The waiting steps ab and abc become -b and -bc, on top of the new one.
  history.doBelow('-', (undone) => undone.replace('a', '-'));
  history.redo();
  history.redo();
  expect(text).toBe('-bc');
  for (let times = 0; times < 3; times += 1) history.undo();
  expect(text).toBe('a');
});

test('an editor knows whether closing it would lose something', async () => {
  const { history } = painting();
  history.do([0, 'a']);
  await history.save(async () => undefined);
  expect(history.isChanged).toBe(false);
  history.undo();
  expect(history.isChanged).toBe(true);
  // Redo brings back the very same step object, and isChanged compares by identity.
  history.redo();
  expect(history.isChanged).toBe(false);

  history.drag([0, 'b']);
  // The newest step is noted before the writing starts, and the drag is ended, so this edit begins
  // a step of its own.
  await history.save(async () => history.drag([0, 'c']));
  expect(history.isChanged, 'edited on while it was saved').toBe(true);
  await expect(history.save(() => Promise.reject(new Error('full')))).rejects.toThrow('full');
  expect(history.isChanged).toBe(true);
  history.giveUp();
  expect(history.isChanged).toBe(false);
  expect(painting({ isSaved: false }).history.isChanged).toBe(true);
});
