import { observable, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import type { Files } from '../../platform/Files';
import { readText, writeText } from '../../platform/textFiles';
import type { LocalStore } from '../../store/LocalStore';
import { type RecentEffect, recentEffectTable } from '../../store/tables/media';
import { encodeDocument, readDocument, renameDocument } from '../documents/documentText';
import type { EffectDocument } from '../documents/EffectDocument';

/** Other requests to the host have to wait for no more than these. */
const READ_AT_ONCE = 4;

export const RECENT_EFFECTS = 'recent_effects';

/** As it stands in its file. Long ones can be written elsewhere than in the page. */
export type EncodeDocument = (document: EffectDocument) => Uint8Array | Promise<Uint8Array>;

const pathOf = ({ path }: Pick<RecentEffect, 'path'>): string => `${RECENT_EFFECTS}/${path}`;

/** The effects that people have made on this phone: a file for each, and a row that tells its age. */
export class RecentEffects {
  readonly #store: LocalStore;
  readonly #files: Files;
  readonly #effects = observable.box<readonly EffectDocument[] | undefined>(undefined, {
    deep: false,
  });
  /** How old the files were when they were read: those that are no newer needn't be read again. */
  readonly #times = new WeakMap<EffectDocument, number>();
  /** Each change finds the list as the one before has left it. */
  readonly #changes = new Mutex();

  constructor(store: LocalStore, files: Files) {
    this.#store = store;
    this.#files = files;
  }

  /** The last changed first; nothing until the first of them have been read. Observable. */
  get effects(): readonly EffectDocument[] | undefined {
    return this.#effects.get();
  }

  /** Files that are gone or broken are left out. */
  async load(): Promise<void> {
    await this.#changes.run(async () => {
      const [rows, names] = await Promise.all([
        this.#table.list(),
        this.#files.list(RECENT_EFFECTS),
      ]);
      const newestFirst = rows
        .filter(({ path }) => names.includes(path))
        .sort((one, other) => other.modifiedTime - one.modifiedTime);
      const isKnown = this.effects !== undefined;
      const effects: EffectDocument[] = [];
      for (let place = 0; place < newestFirst.length; place += READ_AT_ONCE) {
        const next = newestFirst.slice(place, place + READ_AT_ONCE);
        const read = await Promise.all(next.map((row) => this.#read(row)));
        effects.push(...read.filter((effect) => effect !== undefined));
        if (!isKnown) this.#show([...effects]);
      }
      this.#show(effects);
    });
  }

  /** Gives the document with its number: with it, the next time changes the same effect. */
  async save(
    document: EffectDocument & { name: string },
    encode: EncodeDocument = encodeDocument,
  ): Promise<EffectDocument> {
    return this.#changes.run(async () => {
      const found =
        document.id === undefined ? undefined : await this.#table.find({ id: document.id });
      const modifiedTime = Date.now();
      const path = found?.path ?? (await this.#newName(modifiedTime));
      await this.#files.write(pathOf({ path }), await encode(document));
      if (found) await this.#table.update({ id: found.id }, { modifiedTime });
      const row =
        found ?? (await this.#table.insert({ path, createdTime: modifiedTime, modifiedTime }));
      return this.#showFirst({ ...document, id: row.id });
    });
  }

  async rename(effect: EffectDocument, name: string): Promise<void> {
    await this.#changes.run(async () => {
      const row = await this.#table.find({ id: effect.id });
      const text = row && (await readText(this.#files, pathOf(row)));
      if (!row || text === undefined) throw new Error(`Effect ${effect.id} has no file any more`);
      await writeText(this.#files, pathOf(row), renameDocument(text, name));
      await this.#table.update({ id: row.id }, { modifiedTime: Date.now() });
      this.#showFirst({ ...effect, name });
    });
  }

  /** The row stays: an editor that still has the effect open saves it in the same place. */
  async remove({ id }: EffectDocument): Promise<void> {
    await this.#changes.run(async () => {
      const row = await this.#table.find({ id });
      if (row) await this.#files.remove(pathOf(row));
      this.#show(this.effects?.filter((other) => other.id !== id));
    });
  }

  async #read(row: RecentEffect): Promise<EffectDocument | undefined> {
    const known = this.effects?.find(({ id }) => id === row.id);
    if (known && this.#times.get(known) === row.modifiedTime) return known;
    // A host that doesn't answer isn't a broken file: this fails, and the page that waits for the list tells so.
    const text = await readText(this.#files, pathOf(row));
    try {
      if (text === undefined) return undefined;
      const effect = { ...readDocument(text), id: row.id };
      this.#times.set(effect, row.modifiedTime);
      return effect;
    } catch (error) {
      logWarn('RecentEffects', `${row.path} left out: ${error}`);
      return undefined;
    }
  }

  async #newName(time: number): Promise<string> {
    const names = await this.#files.list(RECENT_EFFECTS);
    let free = time;
    while (names.includes(`${free}.json`)) free += 1;
    return `${free}.json`;
  }

  #showFirst(effect: EffectDocument): EffectDocument {
    const others = this.effects?.filter(({ id }) => id !== effect.id);
    this.#show(others && [effect, ...others]);
    return effect;
  }

  #show(effects: readonly EffectDocument[] | undefined): void {
    runInAction(() => this.#effects.set(effects));
  }

  get #table() {
    return this.#store.table(recentEffectTable);
  }
}
