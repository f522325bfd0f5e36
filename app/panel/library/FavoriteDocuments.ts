import { observable, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import { madeOnce } from '../../base/madeOnce';
import { LfxMode } from '../../device/enumerations';
import type { FavLfxModeId, LfxModeKey } from '../../device/records/LightsConfigData';
import type { Files } from '../../platform/Files';
import { readText, writeText } from '../../platform/textFiles';
import { readDocument, writeDocument } from '../documents/documentText';
import type { EffectDocument } from '../documents/EffectDocument';

/** Codes of lights come from the network: whatever they hold, they stay one name. */
const folderOf = (deviceCode: string): string =>
  `favorite_effects/${encodeURIComponent(deviceCode).replaceAll('.', '%2E')}`;

/** Kind, number and slot. If another phone has put something else into the slot, it has no file. */
function keyOf({ favId, lfxMode: { modeType, modeId } }: FavLfxModeId): string {
  const number = LfxMode.codeOf(modeType) * 0x1_00_00 + modeId * 0x1_00 + favId;
  return number.toString(16).padStart(6, '0');
}

/** What the favorites of a panel are made of: the light keeps only how they look in the end. */
export class FavoriteDocuments {
  readonly #files: Files;
  readonly #folder: string;
  #loaded: Promise<void> | undefined;
  readonly #known = observable.map<string, EffectDocument>([], { deep: false });

  constructor(files: Files, deviceCode: string) {
    this.#files = files;
    this.#folder = folderOf(deviceCode);
  }

  /** Observable. */
  of(favorite: FavLfxModeId): EffectDocument | undefined {
    return this.#known.get(keyOf(favorite));
  }

  /** Of a scene that was made a favorite before, whatever its slot. */
  ofScene(lfxMode: LfxModeKey): EffectDocument | undefined {
    const scene = keyOf({ favId: 0, lfxMode }).slice(0, 4);
    return [...this.#known].find(([key]) => key.startsWith(scene))?.[1];
  }

  /** Once is enough. Broken files are left out. */
  load(): Promise<void> {
    this.#loaded ??= this.#readAll().catch((error: unknown) => {
      // The next one who needs the documents tries again.
      this.#loaded = undefined;
      throw error;
    });
    return this.#loaded;
  }

  async #readAll(): Promise<void> {
    const names = await this.#files.list(this.#folder);
    const keys = names.flatMap((name) => /^(.+)\.json$/.exec(name)?.[1] ?? []);
    await Promise.all(keys.map((key) => this.#read(key)));
  }

  async save(favorite: FavLfxModeId, document: EffectDocument): Promise<void> {
    const key = keyOf(favorite);
    await writeText(this.#files, this.#pathOf(key), writeDocument(document));
    runInAction(() => this.#known.set(key, document));
  }

  /** Gives the slots of the others. */
  async keepOnly(favorites: readonly FavLfxModeId[]): Promise<readonly number[]> {
    await this.load();
    const kept = favorites.map(keyOf);
    const gone = [...this.#known.keys()].filter((key) => !kept.includes(key));
    for (const key of gone) {
      await this.#files.remove(this.#pathOf(key));
      runInAction(() => this.#known.delete(key));
    }
    return gone.map((key) => Number.parseInt(key.slice(-2), 16));
  }

  async #read(key: string): Promise<void> {
    const text = await readText(this.#files, this.#pathOf(key));
    try {
      const document = text === undefined ? undefined : readDocument(text);
      // What was saved meanwhile is newer.
      if (document && !this.#known.has(key)) runInAction(() => this.#known.set(key, document));
    } catch (error) {
      logWarn('FavoriteDocuments', `${key} left out: ${error}`);
    }
  }

  #pathOf(key: string): string {
    return `${this.#folder}/${key}.json`;
  }
}

const documentsIn = madeOnce((_: Files) => new Map<string, FavoriteDocuments>());

/** All pages of a light share one, made for the first that needs it. */
export function favoriteDocumentsIn(files: Files, deviceCode: string): FavoriteDocuments {
  const lights = documentsIn(files);
  const documents = lights.get(deviceCode) ?? new FavoriteDocuments(files, deviceCode);
  lights.set(deviceCode, documents);
  return documents;
}
