/*
 * Brings together the tracks that come with the app and the files that the user has added, and
 * keeps the playlist in a table of the store. The playlist is checked against the existing tracks
 * when it is loaded, not when a file is removed.
 */
import type { LocalStore } from '../../../store/LocalStore';
import { builtInTracks, trackTable } from '../../../store/tables/media';
import { BUILT_IN, type Track } from './Track';
import type { TrackFiles } from './TrackFiles';

/** All tracks that can be played, and the list of those that the user wants to hear. */
export class TrackLibrary {
  readonly #store: LocalStore;
  readonly files: TrackFiles;

  constructor(store: LocalStore, files: TrackFiles) {
    this.#store = store;
    this.files = files;
  }

  async allTracks(): Promise<Track[]> {
    return [...builtInTracks, ...(await this.files.list())];
  }

  async read(track: Track, signal: AbortSignal): Promise<Blob> {
    if (track.type !== BUILT_IN) return this.files.read(track, signal);
    // Loaded on demand, so the code that makes the songs isn't needed until one of them is read.
    const { songFile } = await import('../songs/songFile');
    return songFile(track.uri);
  }

  /** Without those whose files are gone; never empty. */
  async loadPlaylist(): Promise<Track[]> {
    const all = await this.allTracks();
    const rows = await this.#store.table(trackTable).list();
    const tracks = rows.filter(({ uri }) => all.some((track) => track.uri === uri));
    // An empty list, whether saved so or left without its files, turns into the tracks of the app.
    return tracks.length > 0 ? tracks : [...builtInTracks];
  }

  async savePlaylist(tracks: readonly Track[]): Promise<void> {
    // The whole list is replaced in one transaction: the old rows go first, then the new ones are
    // inserted in their order.
    await this.#store.transaction((tables) => {
      const table = tables.table(trackTable);
      return Promise.all([
        table.remove({}),
        ...tracks.map(({ name, artist, uri, durationMs, type }) =>
          table.insert({
            uri,
            durationMs,
            type,
            ...(name !== undefined && { name }),
            ...(artist !== undefined && { artist }),
          }),
        ),
      ]);
    });
  }
}
