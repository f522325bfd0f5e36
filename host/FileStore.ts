import { readdir, readFile, rename, rm } from 'node:fs/promises';
import { join, sep } from 'node:path';
import { Mutex } from '../app/base/Mutex';
import type { Files } from '../app/platform/Files';
import { unpackArchive } from './unpackArchive';
import { UNFINISHED, writeWhole } from './writeWhole';

const codeOf = (error: unknown) => (error as NodeJS.ErrnoException).code ?? '';
const isMissing = (error: unknown) => ['ENOENT', 'ENOTDIR'].includes(codeOf(error));

interface Change {
  place: string;
  done: Promise<void>;
}

/** Files below one folder. */
export class FileStore implements Files {
  readonly #root: string;
  /** What is asked at the same time is done in that order. */
  readonly #changes = new Mutex();
  readonly #pending = new Set<Change>();

  constructor(root: string) {
    this.#root = root;
  }

  async read(path: string): Promise<Uint8Array | undefined> {
    const place = this.#locate(path);
    // Pages don't wait for what they write when they close, and may be open again before it is done.
    const changes = [...this.#pending].filter((change) =>
      `${place}${sep}`.startsWith(`${change.place}${sep}`),
    );
    await Promise.allSettled(changes.map(({ done }) => done));
    try {
      return await readFile(place);
    } catch (error) {
      if (isMissing(error)) return undefined;
      throw error;
    }
  }

  async write(path: string, data: Uint8Array): Promise<void> {
    const place = this.#locate(path);
    await this.#change(place, () => writeWhole(place, data));
  }

  async remove(path: string): Promise<void> {
    const place = this.#locate(path);
    await this.#change(place, () => rm(place, { force: true, recursive: true }));
  }

  async unpack(folder: string, archive: Uint8Array): Promise<void> {
    const place = this.#locate(folder);
    await this.#change(place, async () => {
      const files = await unpackArchive(archive);
      await rm(place, { force: true, recursive: true });
      for (const [name, content] of files) await writeWhole(join(place, name), content);
    });
  }

  async move(from: string, to: string): Promise<void> {
    const [source, target] = [this.#locate(from), this.#locate(to)];
    await this.#change(target, async () => {
      try {
        await rename(source, target);
      } catch (error) {
        if (codeOf(error) === 'ENOENT') throw error;
        // Systems put a file in the place of another one, but no folder in that of a full one.
        await rm(target, { force: true, recursive: true });
        await rename(source, target);
      }
    });
  }

  /** When all changes are made that were asked until now. */
  async settled(): Promise<void> {
    await this.#changes.run(() => undefined);
  }

  async list(folder: string): Promise<string[]> {
    try {
      const names = await readdir(folder === '' ? this.#root : this.#locate(folder));
      return names.filter((name) => !name.endsWith(UNFINISHED)).sort();
    } catch (error) {
      if (isMissing(error)) return [];
      throw error;
    }
  }

  async #change(place: string, work: () => Promise<void>): Promise<void> {
    const change = { place, done: this.#changes.run(work) };
    this.#pending.add(change);
    await change.done.finally(() => this.#pending.delete(change));
  }

  #locate(path: string): string {
    const names = path.split('/');
    // Every name by itself, so that no way of writing a path leads out of the folder.
    if (names.some((name) => /^\.{0,2}$|[\\\0]|^[a-z]:/i.test(name))) {
      throw new Error(`"${path}" is no path inside the app's folder`);
    }
    return join(this.#root, ...names);
  }
}
