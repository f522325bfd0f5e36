/*
 * Runs the library on a store and files held in memory, and checks that rows, files and the shown
 * list agree after each change. Each test has storage of its own; a second library opened on the
 * same storage stands for a restart. What a save returns goes into later calls, as its id decides
 * between changing a layout and adding one.
 */
import { expect, test, vi } from 'vitest';
import { MemoryDatabases, MemoryFiles } from '../../../tests/testPlatform';
import { LocalStore } from '../../store/LocalStore';
import { layoutDiagramTable } from '../../store/tables/media';
import { singlePanelLayout } from '../layouts/LayoutDiagram';
import { LayoutLibrary } from './LayoutLibrary';

const wall = { ...singlePanelLayout({ width: 16, height: 8 }, 'lbVertBow'), name: 'Wall' };

function open(databases = new MemoryDatabases(), files = new MemoryFiles()) {
  const store = new LocalStore(databases);
  return { databases, files, store, library: new LayoutLibrary(store, files) };
}

const namesIn = ({ layouts }: LayoutLibrary) => layouts?.map(({ name }) => name);

test('layouts are there again at the next start, also when one can no longer be read', async () => {
  const { databases, files, store, library } = open();
  const stored = await library.save(wall);
  // The id leads to the row and its file name, so the same file is written again and the count
  // stays at one.
  expect(await library.save({ ...stored, name: 'Front' })).toEqual({ ...stored, name: 'Front' });
  expect(files.stored.size).toBe(1);
  // Two rows that fail differently: the first gets JSON that is cut short, the second no file at
  // all.
  const broken = { name: 'Broken', width: 1, height: 1, filePath: 'broken.json' };
  await store.table(layoutDiagramTable).insert(broken);
  await store.table(layoutDiagramTable).insert({ ...broken, filePath: 'gone.json' });
  files.stored.set('layout_diagrams/broken.json', new TextEncoder().encode('{"width":'));

  const next = open(databases, files);
  expect(await next.library.load()).toEqual([{ ...stored, name: 'Front' }]);
});

test('a light has the layout that was chosen for it, or the first one', async () => {
  const { library } = open();
  expect(await library.layoutOf('A')).toBeUndefined();
  const first = await library.save(wall);
  const second = await library.save({ ...wall, name: 'Second' });
  await library.choose('B', first);
  // A light keeps one choice: this replaces the row written just before.
  await library.choose('B', second);
  expect((await library.layoutOf('A'))?.name).toBe('Wall');
  expect((await library.layoutOf('B'))?.name).toBe('Second');

  // Removes B's choice together with the layout, so B falls back to the first one left.
  await library.remove(second);
  expect((await library.layoutOf('B'))?.name).toBe('Wall');
});

test('a layout whose file is gone can be deleted, and one that cannot be saved changes nothing', async () => {
  const { files, library } = open();
  const stored = await library.save(wall);
  // The file is written before row and list are touched, so a failure here leaves both alone.
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The disk is full'));
  await expect(library.save({ ...stored, name: 'Other' })).rejects.toThrow('full');
  expect(namesIn(library)).toEqual(['Wall']);

  files.stored.clear();
  await library.remove(stored);
  expect(namesIn(library)).toEqual([]);
  expect(await library.load()).toEqual([]);
});
