import { existsSync, readdirSync } from 'node:fs';
import { access, mkdir, readdir, readFile, rename, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { newestWins } from '../app/base/newestWins';
import { DatabaseFolder } from './DatabaseFolder';
import { expectMissing } from './expectMissing';
import { FileStore } from './FileStore';
import { HostKeyStore } from './HostKeyStore';
import type { HostPlatform } from './HostPlatform';
import { logProblem, type TellProblem } from './logProblem';
import { PreferencesFile } from './PreferencesFile';
import type { OpenPhone } from './ServedPhone';
import { OWNER_ENTERS, whenWritten, writeWhole } from './writeWhole';

/** What all phones have in common. */
export type SharedPlatform = Omit<HostPlatform, 'databases' | 'files' | 'keyStore' | 'preferences'>;

/** What is stored for a phone, by its name in the phone's folder. */
const place = {
  databases: 'databases',
  files: 'files',
  key: 'installation.key',
  preferences: 'preferences.json',
  lastPage: 'last-page',
} as const;

/**
 * The folder with what all phones once shared, until the phone that used it comes back. The app had no key then, so
 * the phone can't prove that: whoever shows the key to this folder gets it as it is.
 */
const EARLIER = 'earlier';

/** A phone that has used the app. */
export interface StoredPhone {
  id: string;
  /** As people in the home know it; older versions of the app didn't keep that. */
  name: string | undefined;
  usedAt: Date;
}

/** A folder for each phone, so that nothing of one shows up at another. */
export class Phones {
  readonly #folder: string;
  readonly #shared: SharedPlatform;
  readonly #signingKeys: Readonly<Record<string, string>>;

  constructor(
    folder: string,
    shared: SharedPlatform,
    signingKeys: Readonly<Record<string, string>>,
  ) {
    this.#folder = folder;
    this.#shared = shared;
    this.#signingKeys = signingKeys;
  }

  /** For which phones something is stored that is theirs alone. */
  readonly stored = (): string[] =>
    existsSync(this.#folder)
      ? readdirSync(this.#folder).filter(
          (id) => id.startsWith(EARLIER) || existsSync(this.#lastPage(id)),
        )
      : [];

  /** The one that used the app last comes first. */
  async list(): Promise<StoredPhone[]> {
    const phones = this.stored().map(async (id) => {
      const lastPage = await readFile(this.#lastPage(id), 'utf8').catch(expectMissing);
      const { mtime } = await stat(lastPage ? this.#lastPage(id) : join(this.#folder, id));
      return { id, name: lastPage?.split('\n')[1], usedAt: mtime };
    });
    return (await Promise.all(phones)).sort((one, other) => +other.usedAt - +one.usedAt);
  }

  readonly open = async (id: string, usedAppBefore: boolean): Promise<OpenPhone> => {
    const folder = join(this.#folder, id);
    const isFree = usedAppBefore && !(await isThere(this.#lastPage(EARLIER)));
    if (isFree && !(await isThere(folder))) {
      // Of two that come at once, one finds nothing any more.
      await rename(join(this.#folder, EARLIER), folder).catch(expectMissing);
    }
    const databases = new DatabaseFolder(join(folder, place.databases));
    const files = new FileStore(join(folder, place.files));
    const close = async () => {
      databases.close();
      await files.settled();
      await whenWritten(folder);
    };
    try {
      const lastPage = this.#lastPage(id);
      const platform = await this.#openParts(folder, databases, files);
      return {
        platform,
        lastPage: await readFile(lastPage, 'utf8').then(
          (text) => text.split('\n')[0],
          () => undefined,
        ),
        keepLastPage: newestWins(({ id, name }) => writeWhole(lastPage, `${id}\n${name}`)),
        close,
      };
    } catch (error) {
      await close();
      throw error;
    }
  };

  #lastPage(id: string): string {
    return join(this.#folder, id, place.lastPage);
  }

  async #openParts(
    folder: string,
    databases: DatabaseFolder,
    files: FileStore,
  ): Promise<HostPlatform> {
    const problems = [...this.#shared.problems];
    const tellProblem: TellProblem = (text, reason) => {
      problems.push(`${text}.`);
      logProblem(text, reason);
    };
    await databases.putBrokenAside(tellProblem);
    return {
      ...this.#shared,
      databases,
      files,
      keyStore: await HostKeyStore.open(join(folder, place.key), this.#signingKeys, tellProblem),
      preferences: await PreferencesFile.open(join(folder, place.preferences), tellProblem),
      problems,
    };
  }
}

/**
 * All phones once shared what was stored. Begun anew after a crash, it goes on where it was.
 */
export async function setEarlierAside(dataFolder: string, phones: string): Promise<void> {
  const names = new Set(await readdir(dataFolder));
  const shared = Object.values(place).filter((name) => names.has(name));
  if (shared.length === 0) return;
  const earlier = join(phones, EARLIER);
  await mkdir(earlier, { recursive: true, mode: OWNER_ENTERS });
  const kept = new Set<string>(await readdir(earlier));
  // Somebody has gone back to an older version for a while.
  if (shared.some((name) => kept.has(name))) {
    await rename(earlier, `${earlier}-${Date.now()}`);
    await mkdir(earlier, { mode: OWNER_ENTERS });
  }
  for (const name of shared) await rename(join(dataFolder, name), join(earlier, name));
}

const isThere = (path: string) =>
  access(path).then(
    () => true,
    () => false,
  );
