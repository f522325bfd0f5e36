import { autorun } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { EditHistory } from './EditHistory';

/** A row of cells; an edit gives one of them another color. */
function painting(options?: ConstructorParameters<typeof EditHistory>[1]) {
  const cells = ['-', '-', '-'];
  const history = new EditHistory<[cell: number, color: string]>(([cell, color]) => {
    const before = cells[cell] as string;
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
  for (const color of ['b', 'c']) for (const cell of [0, 1]) history.drag([cell, color]);
  history.endDrag();
  history.do([1, 'd'], [2, 'd']);
  expect(shown()).toBe('cdd');

  const back = [0, 1, 2, 3].map(() => [history.undo(), shown()][1]);
  expect(back).toEqual(['cc-', 'a--', '---', '---']);
  const forth = [0, 1, 2, 3].map(() => [history.redo(), shown()][1]);
  expect(forth).toEqual(['a--', 'cc-', 'cdd', 'cdd']);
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
  for (const color of ['a', 'b', 'c']) history.do([0, color]);
  while (history.canUndo) history.undo();
  expect(shown()).toBe('a--');
  expect(history.isChanged, 'what was saved is out of reach').toBe(true);
});

test('an editor knows whether closing it would lose something', async () => {
  const { history } = painting();
  history.do([0, 'a']);
  await history.save(async () => undefined);
  expect(history.isChanged).toBe(false);
  history.undo();
  expect(history.isChanged).toBe(true);
  history.redo();
  expect(history.isChanged).toBe(false);

  history.drag([0, 'b']);
  await history.save(async () => history.drag([0, 'c']));
  expect(history.isChanged, 'edited on while it was saved').toBe(true);
  await expect(history.save(() => Promise.reject(new Error('full')))).rejects.toThrow('full');
  expect(history.isChanged).toBe(true);
  history.giveUp();
  expect(history.isChanged).toBe(false);
  expect(painting({ isSaved: false }).history.isChanged).toBe(true);
});
