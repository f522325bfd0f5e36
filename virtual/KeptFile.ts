import { randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { newestWins } from '../app/base/newestWins';

/** Keeps something for the next start, as JSON. */
export class KeptFile<Content> {
  readonly #path: string;
  #stored = '';

  constructor(path: string) {
    this.#path = path;
  }

  async load(): Promise<Content | undefined> {
    if (!existsSync(this.#path)) return undefined;
    this.#stored = await readFile(this.#path, 'utf8');
    return JSON.parse(this.#stored);
  }

  readonly save = newestWins(async (content: Content) => {
    const text = JSON.stringify(content);
    if (text === this.#stored) return;
    await mkdir(dirname(this.#path), { recursive: true });
    const unfinished = `${this.#path}.${randomUUID()}`;
    await writeFile(unfinished, text);
    await rename(unfinished, this.#path);
    this.#stored = text;
  });
}
