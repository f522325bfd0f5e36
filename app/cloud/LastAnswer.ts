import { compareStructural } from 'mobx';
import { listOfReadable, map, readable, record, text } from '../base/json';
import { logWarn } from '../base/log';
import { type Preference, type Preferences, preference } from '../shell/preferences';
import type { Opinion } from '../store/AccountList';

const readOpinion = record<Opinion>({
  name: readable(text),
  deviceCodes: readable(listOfReadable(text)),
});

export const readOpinions = (json: Record<string, unknown>): Map<string, Opinion> =>
  new Map(
    Object.entries(json).flatMap(([id, json]) => {
      const opinion = readable(readOpinion)(json);
      return opinion ? [[id, opinion]] : [];
    }),
  );

/**
 * What the account had of each device and group when it was last heard of. What differs here has been
 * changed here, and only that is told; what it lacks since then, another phone has removed.
 */
export class LastAnswer {
  readonly #kept: Preference<string, never>;
  #things = new Map<string, Opinion>();
  /** What these things were read from, or are stored as. */
  #text = '';

  constructor(preferences: Preferences) {
    this.#kept = preference('home:last_answer', 'string', '{}', preferences);
  }

  get ids(): string[] {
    return [...this.#all.keys()];
  }

  of(id: string): Opinion | undefined {
    return this.#all.get(id);
  }

  async note(id: string, opinion: Opinion): Promise<void> {
    if (compareStructural(this.of(id), opinion)) return;
    this.#all.set(id, opinion);
    await this.#keep();
  }

  async forget(ids: readonly string[]): Promise<void> {
    const forgotten = ids.filter((id) => this.#all.delete(id));
    if (forgotten.length > 0) await this.#keep();
  }

  /** With a complete answer, nothing else of its kind was there any more. */
  async replace(
    isOfKind: (opinion: Opinion) => boolean,
    news: ReadonlyMap<string, Opinion>,
    isComplete: boolean,
  ): Promise<void> {
    const others = [...this.#all].filter(([, opinion]) => !isComplete || !isOfKind(opinion));
    const things = new Map([...others, ...news]);
    if (compareStructural(things, this.#all)) return;
    this.#things = things;
    await this.#keep();
  }

  async clear(): Promise<void> {
    this.#things = new Map();
    await this.#keep();
  }

  get #all(): Map<string, Opinion> {
    const text = this.#kept.get();
    if (text !== this.#text) this.#things = readThings(text);
    this.#text = text;
    return this.#things;
  }

  #keep(): Promise<void> {
    this.#text = JSON.stringify(Object.fromEntries(this.#things));
    return this.#kept.set(this.#text);
  }
}

function readThings(kept: string): Map<string, Opinion> {
  try {
    return readOpinions(map(JSON.parse(kept)));
  } catch (error) {
    // Without it, what has changed here is told as a whole.
    logWarn('LastAnswer', error);
    return new Map();
  }
}
