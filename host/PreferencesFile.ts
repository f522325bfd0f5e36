import { readFile } from 'node:fs/promises';
import { basename, dirname } from 'node:path';
import { newestWins } from '../app/base/newestWins';
import type { PreferencesStore, PreferenceValue } from '../app/platform/PreferencesStore';
import { expectMissing } from './expectMissing';
import type { TellProblem } from './logProblem';
import { keepFromOthers, putAside, writeWhole } from './writeWhole';

/** All preferences in one JSON file. */
export class PreferencesFile implements PreferencesStore {
  readonly #values: Map<string, PreferenceValue>;
  readonly #write: () => Promise<void>;

  private constructor(path: string, values: Record<string, PreferenceValue>) {
    this.#values = new Map(Object.entries(values));
    this.#write = newestWins<void>(() =>
      writeWhole(path, JSON.stringify(Object.fromEntries(this.#values), undefined, 2)),
    );
  }

  /** A broken file is put aside, so that the app starts with none. */
  static async open(path: string, tellProblem: TellProblem): Promise<PreferencesFile> {
    // A file that can't be opened now isn't broken.
    await keepFromOthers(path).catch(expectMissing);
    const text = await readFile(path, 'utf8').catch(expectMissing);
    if (text === undefined) return new PreferencesFile(path, {});
    try {
      return new PreferencesFile(path, parse(text));
    } catch (error) {
      const aside = await putAside(path);
      const [name, place] = [basename(aside), dirname(aside)];
      tellProblem(
        `The stored preferences could not be read and are now in ${name}`,
        `${error}, in ${place}`,
      );
      return new PreferencesFile(path, {});
    }
  }

  async load(): Promise<Record<string, PreferenceValue>> {
    return Object.fromEntries(this.#values);
  }

  async set(key: string, value: PreferenceValue | undefined): Promise<void> {
    if (value === undefined) this.#values.delete(key);
    else this.#values.set(key, value);
    await this.#write();
  }
}

function parse(text: string): Record<string, PreferenceValue> {
  const values: unknown = JSON.parse(text);
  if (typeof values !== 'object' || values === null || Array.isArray(values)) {
    throw new Error('it holds no names with values');
  }
  return values as Record<string, PreferenceValue>;
}
