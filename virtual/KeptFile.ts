/*
 * Loads a value from a JSON file through the reader it was given, and saves it back. Loading and
 * saving share the text last known to be in the file, so a value that hasn't changed isn't written
 * again.
 */
import { readFile } from 'node:fs/promises';
import type { JsonReader } from '../app/base/json';
import { newestWins } from '../app/base/newestWins';
import { expectMissing } from '../host/expectMissing';
import { logProblem } from '../host/logProblem';
import { putAside, writeWhole } from '../host/writeWhole';

/** Keeps something for the next start, as JSON. */
export class KeptFile<Content> {
  readonly #path: string;
  readonly #read: JsonReader<Content>;
  #stored = '';

  constructor(path: string, read: JsonReader<Content>) {
    this.#path = path;
    this.#read = read;
  }

  /** What is broken is put aside, and its part of the home begins anew. */
  async load(): Promise<Content | undefined> {
    const text = await readFile(this.#path, 'utf8').catch(expectMissing);
    if (text === undefined) return undefined;
    try {
      const content = this.#read(JSON.parse(text));
      // Set only once the reader has accepted the text, so broken content never counts as stored.
      this.#stored = text;
      return content;
    } catch (error) {
      logProblem(
        `A part of the virtual home could not be read and is now in ${await putAside(this.#path)}`,
        error,
      );
      // The same answer as for a missing file, so callers need just one way to start anew.
      return undefined;
    }
  }

  readonly save = newestWins(async (content: Content) => {
    const text = JSON.stringify(content);
    if (text === this.#stored) return;
    await writeWhole(this.#path, text);
    // Comes after the write: if that fails, saving the same content again tries once more.
    this.#stored = text;
  });
}
