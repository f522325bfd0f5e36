/*
 * Runs the track library on files and a store in memory. The tests go through the public methods,
 * and reach into the stored files where a state is needed that those methods don't leave behind,
 * such as a broken description or a file that is half there.
 */
import { expect, test } from 'vitest';
import { MemoryDatabases, MemoryFiles } from '../../../../tests/testPlatform';
import { LocalStore } from '../../../store/LocalStore';
import { builtInTracks, trackTable } from '../../../store/tables/media';
import { TrackFiles } from './TrackFiles';
import { TrackLibrary } from './TrackLibrary';

function open() {
  const files = new MemoryFiles();
  const store = new LocalStore(new MemoryDatabases());
  return { files, store, library: new TrackLibrary(store, new TrackFiles(files)) };
}

const names = (tracks: readonly { name?: string }[]) => tracks.map(({ name }) => name);
const builtIn = names(builtInTracks);

test('a long file comes back whole, as what it was', async () => {
  const { library } = open();
  // More than two pieces of 524,288 bytes, so three are written, the last with 151,424 bytes. The
  // pattern repeats every 251 bytes, which doesn't divide the size of a piece, so pieces in the
  // wrong order would show.
  const data = Uint8Array.from({ length: 1_200_000 }, (_, index) => index % 251);
  const file = new Blob([data], { type: 'audio/mpeg' });
  const track = await library.files.add(file, { name: 'Long', durationMs: 5 });
  const read = await library.read(track, new AbortController().signal);
  expect(read.type).toBe('audio/mpeg');
  expect(Buffer.from(await read.arrayBuffer()).equals(data)).toBe(true);
});

test('the list is kept in its order, without files that are gone, and is never empty', async () => {
  const { files, store, library } = open();
  expect(names(await library.loadPlaylist())).toEqual(builtIn);
  const one = await library.files.add(new Blob(['1']), { name: 'One', durationMs: 1 });
  const two = await library.files.add(new Blob(['2']), { name: 'Two', durationMs: 2 });
  // A description without a name can't be used: the track is left out of the list, and the rest
  // still come.
  files.stored.set('music/broken/track.json', new TextEncoder().encode('{"artist":1}'));
  expect(names(await library.allTracks())).toEqual([...builtIn, 'One', 'Two']);

  // Saved against the order in which they were added, to show that the playlist has an order of
  // its own.
  await library.savePlaylist([two, one]);
  expect(await store.table(trackTable).list()).toHaveLength(2);
  expect(names(await library.loadPlaylist())).toEqual(['Two', 'One']);
  await library.files.remove(two);
  expect(names(await library.loadPlaylist())).toEqual(['One']);
  await library.files.remove(one);
  expect(names(await library.loadPlaylist())).toEqual(builtIn);
});

test('what is left of a file whose page went too early is removed, but not one that comes in', async () => {
  const { files, library } = open();
  // A piece without a description, and no upload under way: listing the tracks removes it.
  await files.write('music/half/0', Uint8Array.of(1));
  let goOn = () => {};
  const mayGoOn = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  const write = files.write.bind(files);
  files.write = async (path, data) => {
    // Holds back the description, which is written last, so that the new file stays half done for
    // as long as the test wants.
    if (path.endsWith('.json')) await mayGoOn;
    await write(path, data);
  };
  const adding = library.files.add(new Blob(['1']), { name: 'One', durationMs: 1 });
  // The leftover piece and the first piece of the new file. From here on both look alike in the
  // store.
  await expect.poll(() => files.stored.size).toBe(2);
  expect(await library.files.list()).toEqual([]);
  goOn();
  await adding;
  expect(names(await library.files.list())).toEqual(['One']);
  // The new folder is the one that remains; the listing above has removed the other.
  expect(await files.list('music')).toHaveLength(1);
});
