import type { Files } from '../platform/Files';
import { readText, writeText } from '../platform/textFiles';

const FILE = 'log.txt';
const MOST_LINES = 1000;
const SAVE_EVERY_MS = 5000;

/** What only helps to develop the app, and names every address that it asks. */
const isDetail = (line: string) => / [VD]\//.test(line);

/** What is written about one thing in several lines, such as the report of a light. */
const subjectOf = (entry: string) => / \w\/.*\n/.exec(entry)?.[0];

/** Keeps the last lines of the log in a file: people who miss a light later can look what happened. */
export class KeptLog {
  #lines: string[] = [];
  #files: Files | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;

  readonly add = (line: string): void => {
    if (isDetail(line)) return;
    const subject = subjectOf(line);
    // Of these, only the last word counts: they would soon push out all else.
    if (subject) this.#lines = this.#lines.filter((earlier) => subjectOf(earlier) !== subject);
    this.#lines.push(line);
    this.#saveSoon();
  };

  /** Goes on where the log of the last start has ended. */
  async keepIn(files: Files): Promise<void> {
    const earlier = (await readText(files, FILE)) ?? '';
    this.#lines.unshift(...earlier.split(/\n(?! )/).filter(Boolean));
    this.#files = files;
    this.#saveSoon();
  }

  #saveSoon(): void {
    if (this.#files) this.#timer ??= setTimeout(() => void this.#save(), SAVE_EVERY_MS);
  }

  /** Without the host, the lines wait for the next time: a message about it would only add one. */
  async #save(): Promise<void> {
    this.#timer = undefined;
    this.#lines = this.#lines.slice(-MOST_LINES);
    const text = `${this.#lines.join('\n')}\n`;
    if (this.#files) await writeText(this.#files, FILE, text).catch(() => this.#saveSoon());
  }
}
