/*
 * Checks that a removal isn't undone by another one, or by a read of the stored list that overlaps
 * it. A real player, library and PlaylistModel work together on storage in memory, so both the
 * list in the player and the stored one can be compared.
 */
import { expect, test, vi } from 'vitest';
import { MemoryDatabases, MemoryFiles } from '../../../../tests/testPlatform';
import { Lifetime } from '../../../shell/Lifetime';
import type { Navigator } from '../../../shell/Navigator';
import { LocalStore } from '../../../store/LocalStore';
import { builtInTracks } from '../../../store/tables/media';
import { AudioPlayer } from '../player/AudioPlayer';
import { SilentSound } from '../soundFixture';
import type { Track } from '../tracks/Track';
import { TrackFiles } from '../tracks/TrackFiles';
import { TrackLibrary } from '../tracks/TrackLibrary';
import { PlaylistModel } from './PlaylistModel';

// Vitest lifts this above the imports, so PlaylistModel gets these stubs. The refused removal in
// the first test calls the warning.
vi.mock('../../../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showWarningToast: vi.fn(),
}));

function open(navigator = {} as Navigator) {
  const store = new LocalStore(new MemoryDatabases());
  const library = new TrackLibrary(store, new TrackFiles(new MemoryFiles()));
  const player = new AudioPlayer(builtInTracks, {
    sound: new SilentSound(),
    read: async ({ uri }) => new Blob([uri]),
    onSpectrum: () => undefined,
    lifetime: new Lifetime(),
  });
  return { library, player, model: new PlaylistModel({ player, library, navigator }) };
}

test('tracks that are removed quickly one after the other stay away, but for the last', async () => {
  const { library, player, model } = open();
  // Each call changes the player's list before its first await, so the next call already sees the
  // shorter one. The last call finds a single track and is refused.
  await Promise.all(builtInTracks.map((track) => model.remove(track)));
  const [last] = builtInTracks.slice(-1);
  expect(player.playlist.tracks).toEqual([last]);
  expect(player.track).toEqual(last);
  expect(await library.loadPlaylist()).toMatchObject([{ uri: last?.uri }]);
});

test('a track that is removed while the list is read again stays away', async () => {
  const { player, model } = open({ open: async () => undefined } as unknown as Navigator);
  const [first, ...others] = builtInTracks;
  const isBack = model.choose();
  // One turn lets `choose` get past the navigator's answer of undefined and begin to read the
  // stored list. The removal then falls into that read.
  await Promise.resolve();
  await model.remove(first as Track);
  await isBack;
  expect(player.playlist.tracks).toMatchObject(others.map(({ uri }) => ({ uri })));
});
