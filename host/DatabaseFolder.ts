import { join } from 'node:path';
import type { Database, DatabaseOpener } from '../app/platform/Database';
import { SqliteDatabase } from './SqliteDatabase';

/** Database files by name, each opened once. */
export class DatabaseFolder implements DatabaseOpener {
  readonly #folder: string;
  readonly #open = new Map<string, SqliteDatabase>();

  constructor(folder: string) {
    this.#folder = folder;
  }

  async open(name: string): Promise<Database> {
    const known = this.#open.get(name);
    if (known) return known;
    if (!/^\w[\w.-]*$/.test(name)) throw new Error(`"${name}" is no name for a database`);
    const database = new SqliteDatabase(join(this.#folder, name));
    this.#open.set(name, database);
    return database;
  }

  close(): void {
    for (const database of this.#open.values()) database.close();
    this.#open.clear();
  }
}
