import { readdir, readFile, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { Mutex } from '../app/base/Mutex';
import type { Files } from '../app/platform/Files';
import { unpackArchive } from './unpackArchive';
import { UNFINISHED, writeWhole } from './writeWhole';

function isMissing(error: unknown): boolean {
  const code = (error as NodeJS.ErrnoException).code;
  return code === 'ENOENT' || code === 'ENOTDIR';
}

/** Files below one folder. */
export class FileStore implements Files {
  readonly #root: string;
  /** What is asked at the same time is done in that order. */
  readonly #changes = new Mutex();

  constructor(root: string) {
    this.#root = root;
  }

  async read(path: string): Promise<Uint8Array | undefined> {
    try {
      return await readFile(this.#locate(path));
    } catch (error) {
      if (isMissing(error)) return undefined;
      throw error;
    }
  }

  async write(path: string, data: Uint8Array): Promise<void> {
    const place = this.#locate(path);
    await this.#changes.run(() => writeWhole(place, data));
  }

  async remove(path: string): Promise<void> {
    const place = this.#locate(path);
    await this.#changes.run(() => rm(place, { force: true, recursive: true }));
  }

  async unpack(folder: string, archive: Uint8Array): Promise<void> {
    const place = this.#locate(folder);
    await this.#changes.run(async () => {
      const files = await unpackArchive(archive);
      await rm(place, { force: true, recursive: true });
      for (const [name, content] of files) await writeWhole(join(place, name), content);
    });
  }

  async move(from: string, to: string): Promise<void> {
    const [source, target] = [this.#locate(from), this.#locate(to)];
    await this.#changes.run(async () => {
      await rm(target, { force: true, recursive: true });
      await rename(source, target);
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

  #locate(path: string): string {
    const names = path.split('/');
    // Every name by itself, so that no way of writing a path leads out of the folder.
    if (names.some((name) => /^\.{0,2}$|[\\\0]|^[a-z]:/i.test(name))) {
      throw new Error(`"${path}" is no path inside the app's folder`);
    }
    return join(this.#root, ...names);
  }
}
