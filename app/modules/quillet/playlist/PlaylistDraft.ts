import { makeAutoObservable, observableRef } from 'mobx';

/** A node counts the scenes of a playlist in one byte, repeats included. */
const MOST_SCENES = 255;
const MOST_REPEATS = 64;

/** One scene that plays so many times in a row. */
export interface PlaylistEntry {
  /** The same scene may come again later. */
  readonly key: number;
  readonly sceneId: number;
  readonly count: number;
}

/** A playlist that somebody puts together. */
export class PlaylistDraft {
  entries: readonly PlaylistEntry[];
  readonly #before: string;
  #lastKey = 0;

  constructor(sceneIds: readonly number[]) {
    this.#before = sceneIds.join();
    const entries: PlaylistEntry[] = [];
    for (const sceneId of sceneIds) {
      const last = entries.at(-1);
      if (last?.sceneId === sceneId) {
        entries.splice(-1, 1, { ...last, count: last.count + 1 });
      } else entries.push(this.#entryOf(sceneId));
    }
    this.entries = entries;
    makeAutoObservable(this, { entries: observableRef });
  }

  get sceneIds(): number[] {
    return this.entries.flatMap(({ sceneId, count }) => new Array<number>(count).fill(sceneId));
  }

  get room(): number {
    return MOST_SCENES - this.sceneIds.length;
  }

  get isChanged(): boolean {
    return this.sceneIds.join() !== this.#before;
  }

  canRepeat({ count }: PlaylistEntry): boolean {
    return count < MOST_REPEATS && this.room > 0;
  }

  repeat(entry: PlaylistEntry): void {
    if (this.canRepeat(entry)) this.#count(entry, entry.count + 1);
  }

  /** The last time that it plays takes it off the list. */
  drop(entry: PlaylistEntry): void {
    if (entry.count > 1) this.#count(entry, entry.count - 1);
    else this.entries = this.entries.filter(({ key }) => key !== entry.key);
  }

  /** As many as there is room for. */
  add(sceneIds: readonly number[]): void {
    const added = sceneIds.slice(0, this.room).map((sceneId) => this.#entryOf(sceneId));
    this.entries = [...this.entries, ...added];
  }

  arrange(entries: readonly PlaylistEntry[]): void {
    this.entries = entries;
  }

  #entryOf(sceneId: number): PlaylistEntry {
    this.#lastKey += 1;
    return { key: this.#lastKey, sceneId, count: 1 };
  }

  #count({ key }: PlaylistEntry, count: number): void {
    this.entries = this.entries.map((entry) => (entry.key === key ? { ...entry, count } : entry));
  }
}
