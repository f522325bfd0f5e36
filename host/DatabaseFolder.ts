import { constants, readFileSync, statSync } from 'node:fs';
import { access, copyFile, readdir, rename, rm, stat } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import type { Database, DatabaseOpener } from '../app/platform/Database';
import { expectMissing } from './expectMissing';
import { logProblem, type TellProblem } from './logProblem';
import { rescueRows } from './rescueRows';
import { isDamage, SqliteDatabase } from './SqliteDatabase';
import { keepFromOthers, OWNER_ENTERS, putAside, UNFINISHED, writeWhole } from './writeWhole';

/** What SQLite itself keeps beside a file. */
const COMPANIONS = ['-wal', '-shm', '-journal'];

/** Ends the name of the last whole copy of a file. */
const COPY = '.copy';

/** How many databases each phone may have. The app needs a single one. */
const MOST_FILES = 8;

const isDatabaseName = (name: string) => /^\w[\w.-]*$/.test(name);

/** Database files by name, each opened once. */
export class DatabaseFolder implements DatabaseOpener {
  readonly #folder: string;
  readonly #open = new Map<string, SqliteDatabase>();

  constructor(folder: string) {
    this.#folder = folder;
  }

  async open(name: string): Promise<Database> {
    return this.#openFile(name);
  }

  async #openFile(name: string): Promise<SqliteDatabase> {
    const known = this.#open.get(name);
    if (known) return known;
    if (!isDatabaseName(name)) throw new Error(`"${name}" is no name for a database`);
    if (this.#open.size >= MOST_FILES) throw new Error('The phone has too many databases');
    const database = new SqliteDatabase(join(this.#folder, name));
    this.#open.set(name, database);
    return database;
  }

  /** Damaged files are put aside, and the app goes on with what can still be read of them. */
  async putBrokenAside(tellProblem: TellProblem): Promise<void> {
    const names = await readdir(this.#folder).catch(expectMissing);
    if (!names) return;
    await keepFromOthers(this.#folder, OWNER_ENTERS);
    for (const copy of names.filter((name) => name.endsWith(`.db${COPY}`))) {
      const name = copy.slice(0, -COPY.length);
      if (!names.includes(name)) await replaceMissing(join(this.#folder, name), tellProblem);
    }
    // Files with other names are copies that somebody has made.
    for (const name of names.filter((name) => name.endsWith('.db') && isDatabaseName(name))) {
      const path = join(this.#folder, name);
      // A file that its owner may not open now isn't broken.
      await access(path, constants.R_OK | constants.W_OK);
      try {
        const damage = await this.#damageOf(name);
        if (damage) await replaceDamaged(path, damage, tellProblem);
      } catch (error) {
        const help = 'Is there room left on its disk, and may you change all files beside it?';
        throw Object.assign(new Error(`${path} can't be opened now: ${error}. ${help}`), { path });
      }
    }
  }

  async #damageOf(name: string): Promise<unknown> {
    // An empty file isn't opened: SQLite would drop its log.
    if ((await stat(join(this.#folder, name))).size === 0) return 'it is empty';
    try {
      (await this.#openFile(name)).check();
      return undefined;
    } catch (error) {
      this.#open.get(name)?.close();
      this.#open.delete(name);
      if (isDamage(error)) return error;
      throw error;
    }
  }

  /** What is stored then has a copy, which is there as soon as nothing is being written any more. */
  close(): void {
    for (const [name, database] of this.#open) {
      try {
        database.check();
        const { isEmpty } = database;
        database.close();
        if (!isEmpty) keepCopy(join(this.#folder, name));
      } catch (error) {
        logProblem(`${name} has no new copy`, error);
        database.close();
      }
    }
    this.#open.clear();
  }
}

/** Reads at once, before somebody opens the file again. */
function keepCopy(path: string): void {
  const copy = path + COPY;
  const copied = statSync(copy, { throwIfNoEntry: false });
  if (copied && copied.mtimeMs > statSync(path).mtimeMs) return;
  writeWhole(copy, readFileSync(path)).catch((error) =>
    logProblem(`${path} has no new copy`, error),
  );
}

async function replaceDamaged(
  path: string,
  damage: unknown,
  tellProblem: TellProblem,
): Promise<void> {
  const rescued = path + UNFINISHED;
  const isEmpty = (await stat(path)).size === 0;
  const hasRows = !isEmpty && (await rescueRows(path, rescued));
  const copiedAt = hasRows ? undefined : await restoreCopy(path + COPY, rescued);
  const aside = await putAside(path);
  await moveCompanions(path, aside);
  // The older copy has rows that were damaged since, but not the latest ones: the owner may want to have it instead.
  const hasOlder = hasRows && (await isMoved(path + COPY, aside + COPY));
  await rename(rescued, path).catch(expectMissing);
  const left = hasRows ? 'Some' : 'All';
  const loss = copiedAt
    ? `What was stored is again as it was on ${copiedAt}`
    : `${left} of what was stored may be lost`;
  const older = hasOlder ? ', with an older copy beside it' : '';
  const [name, place] = [basename(aside), dirname(aside)];
  tellProblem(`${loss}. Its damaged file is now ${name}${older}`, `${damage}, in ${place}`);
}

/** Somebody has copied the folder in part, or its host was killed while it replaced what was damaged. */
async function replaceMissing(path: string, tellProblem: TellProblem): Promise<void> {
  const restored = path + UNFINISHED;
  const copiedAt = await restoreCopy(path + COPY, restored);
  if (!copiedAt) return;
  await moveCompanions(path, `${path}.broken-${Date.now()}`);
  await rename(restored, path);
  tellProblem(`What was stored is again as it was on ${copiedAt}`, `${path} was missing`);
}

/** SQLite would take what they hold into another file of the same name. */
async function moveCompanions(path: string, aside: string): Promise<void> {
  for (const companion of COMPANIONS) await isMoved(path + companion, aside + companion);
}

const isMoved = (from: string, to: string) =>
  rename(from, to).then(
    () => true,
    () => false,
  );

/** Gives when it was made, if there is one that is whole. */
async function restoreCopy(copy: string, target: string): Promise<string | undefined> {
  const found = await stat(copy).catch(expectMissing);
  if (!found) return undefined;
  await copyFile(copy, target);
  try {
    const database = new SqliteDatabase(target);
    try {
      database.check();
      if (database.isEmpty) throw new Error('It holds nothing');
    } finally {
      database.close();
    }
  } catch {
    await rm(target);
    return undefined;
  }
  return found.mtime.toLocaleString('en', { dateStyle: 'long', timeStyle: 'short' });
}
