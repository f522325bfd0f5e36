/*
 * Checks the recent effects and the favorites on files held in memory, mostly by making a second
 * object on the same storage and looking at what it reads back. The recent effects also need a
 * store, whose rows give the order and tell which files have changed; favorites get by with file
 * names alone. Several tests put broken text into the files directly, or let a write fail, to see
 * that the rest stays usable.
 */
import { when } from 'mobx';
import { expect, test, vi } from 'vitest';
import { MemoryDatabases, MemoryFiles } from '../../../tests/testPlatform';
import type { FavLfxModeId } from '../../device/records/LightsConfigData';
import { LocalStore } from '../../store/LocalStore';
import { recentEffectTable } from '../../store/tables/media';
import { newAnimation } from '../animations/animations';
import { newDocument } from '../documents/EffectDocument';
import { FavoriteDocuments } from './FavoriteDocuments';
import { RecentEffects } from './RecentEffects';

const drawing = (name: string) => ({ ...newDocument('basic', newAnimation('Fire'), name), name });

const bytes = (text: string) => new TextEncoder().encode(text);

/**
 * Each `reopen` makes a new list on the same store and files, as a restart would, so it knows only
 * what was really written.
 */
function openRecent() {
  const store = new LocalStore(new MemoryDatabases());
  const files = new MemoryFiles();
  const reopen = async () => {
    const effects = new RecentEffects(store, files);
    await effects.load();
    return effects;
  };
  const rows = () => store.table(recentEffectTable).list();
  return { files, store, reopen, rows };
}

const namesIn = ({ effects }: RecentEffects) => effects?.map(({ name }) => name);

test('recent effects are there again, the last changed first', async () => {
  // Only the date stands still; real timers and promises go on.
  vi.useFakeTimers({ now: 1000, toFake: ['Date'] });
  try {
    const { files, reopen, rows } = openRecent();
    const effects = await reopen();
    // Two at the same moment: neither takes the file of the other.
    const [first] = await Promise.all([effects.save(drawing('A')), effects.save(drawing('B'))]);
    // Saves run one after the other, even when started together: the second finds 1000.json taken
    // and counts up to 1001.
    expect([...files.stored.keys()]).toEqual([
      'recent_effects/1000.json',
      'recent_effects/1001.json',
    ]);
    expect(namesIn(effects)).toEqual(['B', 'A']);

    vi.setSystemTime(5000);
    // Keeps the id of the first save, so its row and path are used again and only the time of
    // change moves to 5000.
    const changed = { ...first, name: 'A', layers: [] };
    expect((await effects.save(changed)).id).toBe(first.id);
    expect(await rows()).toMatchObject([
      { path: '1000.json', createdTime: 1000, modifiedTime: 5000 },
      { path: '1001.json', createdTime: 1000, modifiedTime: 1000 },
    ]);
    expect((await reopen()).effects).toEqual([changed, effects.effects?.[1]]);
  } finally {
    vi.useRealTimers();
  }
});

test('of many recent effects, the newest are there before the others are read', async () => {
  const { files, store, reopen } = openRecent();
  const before = await reopen();
  for (let count = 0; count < 20; count += 1) await before.save(drawing(`${count}`));
  const read = vi.spyOn(files, 'read');
  const effects = new RecentEffects(store, files);
  const loading = effects.load();
  // Resolves once the first four are shown. The next four may have been requested by then, which
  // makes eight reads, still below ten.
  await when(() => effects.effects !== undefined);
  expect(read.mock.calls.length).toBeLessThan(10);
  await loading;
  expect(effects.effects).toHaveLength(20);

  // Who comes back to them waits for none but the one that was changed meanwhile.
  read.mockClear();
  // A rename within the same millisecond could leave the time of the row as it was, and `load`
  // would then take the effect for unchanged.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000);
  // Goes through the other object, so `effects` can learn of it only from the row when it loads
  // again.
  await before.rename(before.effects?.[9] ?? expect.fail(), 'New');
  await effects.load();
  expect(namesIn(effects)?.[0]).toBe('New');
  // One read by the rename, which needs the old text, and one by `load` for the changed file. The
  // other 19 are kept, as their times are the same.
  expect(read).toHaveBeenCalledTimes(2);
});

test('a broken or missing effect leaves the others', async () => {
  const { files, reopen } = openRecent();
  const effects = await reopen();
  for (const name of ['A', 'B', 'C']) await effects.save(drawing(name));
  // The two fail at different steps: A is read and can't be parsed, while B isn't in the folder
  // listing and is never read.
  const [a, b] = [...files.stored.keys()];
  files.stored.set(a as string, bytes('{"name":"A","animation_la'));
  files.stored.delete(b as string);
  expect(namesIn(await reopen())).toEqual(['C']);
});

test('an effect is renamed without losing what later versions have written; deleted, it is gone', async () => {
  const { files, reopen } = openRecent();
  const effect = await (await reopen()).save(drawing('A'));
  const [path] = [...files.stored.keys()] as [string];
  // Parsing and writing this anew would turn 2.0 into 2, so comparing bytes shows that the rename
  // touches nothing but the name.
  const text = '{"scale":2.0,"name":"A","category":"basic","animation_layers":[]}';
  files.stored.set(path, bytes(text));

  const effects = await reopen();
  await effects.rename(effect, 'New');
  expect(files.stored.get(path)).toEqual(bytes(text.replace('A', 'New')));
  expect(namesIn(effects)).toEqual(['New']);

  await effects.remove(effect);
  expect(effects.effects).toEqual([]);
  expect(files.stored.size).toBe(0);
  // The row outlives the file, but a rename needs the old text and fails without it.
  await expect(effects.rename(effect, 'Newer')).rejects.toThrow();
  expect(namesIn(await reopen())).toEqual([]);
});

test('an effect that could not be written is not in the list', async () => {
  const { files, reopen, rows } = openRecent();
  const effects = await reopen();
  // A new effect gets its row only after its file is written, so the failure leaves neither a row
  // nor an entry in the list.
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The disk is full'));
  await expect(effects.save(drawing('A'))).rejects.toThrow('full');
  expect(effects.effects).toEqual([]);
  expect(await rows()).toEqual([]);
});

const scene = (modeId: number, favId: number): FavLfxModeId => ({
  favId,
  lfxMode: { modeType: 'recScene', modeId },
});

test('favorites keep what they are made of, each light its own', async () => {
  const files = new MemoryFiles();
  const open = async (code: string) => {
    // Made directly, because `favoriteDocumentsIn` would hand back the same object for a light,
    // and nothing would be read from the files again.
    const documents = new FavoriteDocuments(files, code);
    await documents.load();
    return documents;
  };
  const favorites = await open('../..');
  await favorites.save(scene(3, 12), drawing('A'));
  await favorites.save(scene(4, 1), drawing('B'));
  const [path] = [...files.stored.keys()] as [string];
  // Dots and slashes of the code are escaped, so it stays a single folder. In the name, 03 is the
  // scene and 0c is slot 12, both in hexadecimal.
  expect(path).toBe('favorite_effects/%2E%2E%2F%2E%2E/09030c.json');

  // Stands where scene 5 in slot 1 would have its file, but holds no document: loading must leave
  // it out and go on.
  files.stored.set(path.replace('09030c', '090501'), bytes('[]'));
  const again = await open('../..');
  expect(again.of(scene(3, 12))).toEqual(drawing('A'));
  expect(again.of(scene(5, 1))).toBeUndefined();
  expect(again.of(scene(5, 12)), 'another phone has used the slot again').toBeUndefined();
  expect((await open('other')).of(scene(3, 12))).toBeUndefined();

  // Scene 3 loses its file as well as its entry, which is why new objects are asked afterwards.
  await again.keepOnly([scene(4, 1)]);
  expect((await open('../..')).of(scene(3, 12))).toBeUndefined();
  expect((await open('../..')).of(scene(4, 1))).toEqual(drawing('B'));
});
