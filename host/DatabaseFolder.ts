import { constants } from 'node:fs';
import { access, readdir, rename } from 'node:fs/promises';
import { join } from 'node:path';
import type { Database, DatabaseOpener } from '../app/platform/Database';
import { expectMissing } from './expectMissing';
import type { TellProblem } from './logProblem';
import { rescueRows } from './rescueRows';
import { isDamage, SqliteDatabase } from './SqliteDatabase';
import { keepFromOthers, OWNER_ENTERS, putAside, UNFINISHED } from './writeWhole';

/** What SQLite itself keeps beside a file. */
const COMPANIONS = ['-wal', '-shm', '-journal'];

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
    const database = new SqliteDatabase(join(this.#folder, name));
    this.#open.set(name, database);
    return database;
  }

  /** Damaged files are put aside, and the app goes on with what can still be read of them. */
  async putBrokenAside(tellProblem: TellProblem): Promise<void> {
    const names = await readdir(this.#folder).catch(expectMissing);
    if (!names) return;
    await keepFromOthers(this.#folder, OWNER_ENTERS);
    // Others are copies that somebody has made.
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

  close(): void {
    for (const database of this.#open.values()) database.close();
    this.#open.clear();
  }
}

async function replaceDamaged(
  path: string,
  damage: unknown,
  tellProblem: TellProblem,
): Promise<void> {
  const rescued = path + UNFINISHED;
  const part = (await rescueRows(path, rescued)) ? 'Some' : 'All';
  const aside = await putAside(path);
  for (const companion of COMPANIONS) {
    await rename(path + companion, aside + companion).catch(() => undefined);
  }
  await rename(rescued, path);
  tellProblem(`${part} of what was stored may be lost. Its damaged file is now ${aside}`, damage);
}
