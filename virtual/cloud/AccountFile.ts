/*
 * Keeps accounts as one JSON text in a file. The text last read or written is remembered, so that
 * saving unchanged accounts leaves the disk alone.
 */
import { randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { newestWins } from '../../app/base/newestWins';
import type { Account } from './Account';

/** Keeps accounts for the next start. */
export class AccountFile {
  readonly #path: string;
  #stored = '';

  constructor(path: string) {
    this.#path = path;
  }

  async load(): Promise<Account[]> {
    if (!existsSync(this.#path)) return [];
    this.#stored = await readFile(this.#path, 'utf8');
    return JSON.parse(this.#stored);
  }

  readonly save = newestWins(async (accounts: Iterable<Account>) => {
    const text = JSON.stringify([...accounts]);
    if (text === this.#stored) return;
    await mkdir(dirname(this.#path), { recursive: true });
    // Written beside the real file and then renamed over it, so a write that breaks off leaves the
    // earlier accounts whole.
    const unfinished = `${this.#path}.${randomUUID()}`;
    await writeFile(unfinished, text);
    await rename(unfinished, this.#path);
    this.#stored = text;
  });
}
