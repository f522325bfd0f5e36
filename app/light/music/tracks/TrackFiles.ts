import { logWarn } from '../../../base/log';
import { randomUuid } from '../../../base/randomUuid';
import type { Files } from '../../../platform/Files';
import { readText, writeText } from '../../../platform/textFiles';
import { OWN_FILE, type Track } from './Track';

const FOLDER = 'music';
const DESCRIPTION = 'track.json';

/** Other things go on while a long file is on its way. */
const PIECE_BYTES = 512 * 1024;

/** Where files are just coming in. */
const arriving = new Set<string>();

/** What can be told of a file before it is kept. */
export type NewTrack = Pick<Track, 'name' | 'artist' | 'durationMs'>;

/** Copies of the files that the user has chosen: a page can't look for them on the phone again. */
export class TrackFiles {
  readonly #files: Files;

  constructor(files: Files) {
    this.#files = files;
  }

  /** In the order in which they were added. One that can't be read is left out. */
  async list(): Promise<Track[]> {
    const names = await this.#files.list(FOLDER);
    const tracks = await Promise.all(names.map((name) => this.#describe(`${FOLDER}/${name}`)));
    return tracks
      .filter((track) => track !== undefined)
      .sort((one, other) => one.addedAt - other.addedAt)
      .map(({ addedAt: _, ...track }) => track);
  }

  async add(file: Blob, track: NewTrack): Promise<Track> {
    const uri = `${FOLDER}/${randomUuid()}`;
    arriving.add(uri);
    try {
      for (let start = 0; start < file.size; start += PIECE_BYTES) {
        const piece = await file.slice(start, start + PIECE_BYTES).arrayBuffer();
        await this.#files.write(`${uri}/${start / PIECE_BYTES}`, new Uint8Array(piece));
      }
      // Last: what has no description isn't there.
      const { type } = file;
      const description = JSON.stringify({
        ...track,
        fileType: type,
        addedAt: performance.timeOrigin + performance.now(),
      });
      await writeText(this.#files, `${uri}/${DESCRIPTION}`, description);
    } catch (error) {
      await this.#files.remove(uri).catch((failure) => logWarn('TrackFiles', failure));
      throw error;
    } finally {
      arriving.delete(uri);
    }
    return { ...track, uri, type: OWN_FILE };
  }

  async read({ uri }: Track, signal: AbortSignal): Promise<Blob> {
    const pieces: Uint8Array<ArrayBuffer>[] = [];
    for (;;) {
      signal.throwIfAborted();
      const piece = await this.#files.read(`${uri}/${pieces.length}`);
      if (!piece) break;
      pieces.push(new Uint8Array(piece));
    }
    if (pieces.length === 0) throw new Error(`${uri} is gone`);
    const fileType = (await this.#stored(uri))?.fileType;
    return new Blob(pieces, typeof fileType === 'string' ? { type: fileType } : {});
  }

  remove({ uri }: Track): Promise<void> {
    return this.#files.remove(uri);
  }

  async #describe(uri: string): Promise<(Track & { addedAt: number }) | undefined> {
    try {
      const stored = await this.#stored(uri);
      if (!stored) {
        // The page has gone before the file was complete.
        if (!arriving.has(uri)) await this.#files.remove(uri);
        return undefined;
      }
      const { name, artist, durationMs, addedAt } = stored;
      if (typeof name !== 'string') throw new Error('It has no name');
      return {
        uri,
        type: OWN_FILE,
        name,
        durationMs: Number(durationMs) || 0,
        addedAt: Number(addedAt) || 0,
        ...(typeof artist === 'string' && { artist }),
      };
    } catch (error) {
      logWarn('TrackFiles', `left out: ${uri}: ${error}`);
      return undefined;
    }
  }

  async #stored(uri: string): Promise<Record<string, unknown> | undefined> {
    const description = await readText(this.#files, `${uri}/${DESCRIPTION}`);
    return description === undefined ? undefined : Object(JSON.parse(description));
  }
}
