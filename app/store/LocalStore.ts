import { logInfo } from '../base/log';
import type { Database, DatabaseOpener, SqlExecutor } from '../platform/Database';
import { serviceKey } from '../shell/services';
import { completeSchema, isComplete, readLayout } from './completeSchema';
import type { TableDefinition } from './TableDefinition';
import { type Changes, type Condition, TableStore } from './TableStore';

const DATABASE_FILE = 'tav_data.db';
export const SCHEMA_VERSION = 21;

/** Gives access to the tables: of the whole store, or within one transaction. */
export interface Tables {
  table<Row extends object>(definition: TableDefinition<Row>): TableStore<Row>;
}

/** Owns the database file: opens it on first use, brought up to the current schema. */
export class LocalStore implements Tables {
  readonly #opener: DatabaseOpener;
  readonly #tellDamage: () => void;
  #database: Promise<Database> | undefined;

  /** `tellDamage` is called when something that was stored is gone. */
  constructor(opener: DatabaseOpener, tellDamage: () => void = () => undefined) {
    this.#opener = opener;
    this.#tellDamage = tellDamage;
  }

  open(): Promise<Database> {
    this.#database ??= openDatabase(this.#opener, this.#tellDamage).catch((error: unknown) => {
      // The next one who needs the file tries again.
      this.#database = undefined;
      throw error;
    });
    return this.#database;
  }

  table<Row extends object>(definition: TableDefinition<Row>): TableStore<Row> {
    return new TableStore(definition, () => this.open());
  }

  /** Changes the row at a place, or makes it. Two at the same time don't make two. */
  async put<Row extends object>(
    definition: TableDefinition<Row>,
    place: Condition<Row>,
    row: Changes<Row>,
  ): Promise<void> {
    await this.transaction(async (tables) => {
      const table = tables.table(definition);
      if ((await table.update(place, row)) === 0) await table.insert(row as Row);
    });
  }

  /** All changes that `work` makes through the tables it is given are kept, or none of them. */
  async transaction<T>(work: (tables: Tables) => Promise<T>): Promise<T> {
    const database = await this.open();
    return database.transaction((executor) =>
      work({ table: (definition) => new TableStore(definition, async () => executor) }),
    );
  }
}

export const LocalStoreService = serviceKey<LocalStore>('LocalStore');

async function openDatabase(opener: DatabaseOpener, tellDamage: () => void): Promise<Database> {
  const database = await opener.open(DATABASE_FILE);
  const [version, layout] = await Promise.all([
    storedVersion(database),
    readLayout(database),
    // Passwords that older app versions stored as they are must not outlast their rows.
    database.query('PRAGMA secure_delete = ON'),
  ]);
  const isDamaged = version === SCHEMA_VERSION && !isComplete(layout);
  if (version !== SCHEMA_VERSION || isDamaged) {
    await database.transaction(async (executor) => {
      // A file of a later app version keeps its schema: what this version needs is in it.
      if (version <= SCHEMA_VERSION) await completeSchema(executor, version);
      await executor.execute(`PRAGMA user_version = ${SCHEMA_VERSION}`);
    });
    logInfo('LocalStore', `schema ${version} is now ${SCHEMA_VERSION}`);
  }
  if (isDamaged) tellDamage();
  return database;
}

async function storedVersion(executor: SqlExecutor): Promise<number> {
  const [row] = await executor.query('PRAGMA user_version');
  return Number(row?.user_version ?? 0);
}
