/*
 * Compares the tables and columns of the database file with those that the schema declares, and
 * makes what is missing. The layout is read once, before the first change, and each table is then
 * created, extended, or set aside and created anew.
 */
import { logWarn } from '../base/log';
import { type SqlExecutor, TABLE_COLUMNS } from '../platform/Database';
import type { Column } from './columns';
import { schema } from './schema';
import { type AnyTable, columnsOf, createTable } from './TableDefinition';

type Layout = ReadonlyMap<string, ReadonlySet<string>>;

/** The columns of the file's tables. */
export async function readLayout(executor: SqlExecutor): Promise<Layout> {
  const layout = new Map<string, Set<string>>();
  for (const { tableName, columnName } of await executor.query(TABLE_COLUMNS)) {
    const table = String(tableName);
    layout.set(table, (layout.get(table) ?? new Set()).add(String(columnName)));
  }
  return layout;
}

/**
 * A table that is missing altogether lacks all of its columns.
 */
const missingIn = (layout: Layout, table: AnyTable): Column<unknown>[] =>
  columnsOf(table).filter(({ name }) => !layout.get(table.name)?.has(name));

export function isComplete(layout: Layout): boolean {
  return schema.every((table) => missingIn(layout, table).length === 0);
}

/** Makes the tables and columns that the file lacks, since it is older or was damaged. */
export async function completeSchema(executor: SqlExecutor, fromVersion: number): Promise<void> {
  const layout = await readLayout(executor);
  for (const table of schema) {
    if (!layout.has(table.name)) {
      await createTable(executor, table);
    } else if (!(await addColumns(executor, table, missingIn(layout, table)))) {
      // The old rows stay under a name that ends in the current time. Without the renaming, CREATE
      // TABLE IF NOT EXISTS would leave the unusable table in place.
      await executor.execute(`ALTER TABLE ${table.name} RENAME TO ${table.name}_${Date.now()}`);
      await createTable(executor, table);
    } else if (fromVersion >= table.since) {
      // A table with since 5 is skipped for a file of version 3.
      await table.migrateRows?.(executor, fromVersion);
    }
  }
}

/** Fails for those without which the rows are worth nothing, such as their number. */
async function addColumns(
  executor: SqlExecutor,
  table: AnyTable,
  missing: Column<unknown>[],
): Promise<boolean> {
  try {
    // Sorting in place is harmless here, as missingIn gives a new array.
    for (const { name, sqlType, addedAs } of missing.sort(
      (one, other) => one.since - other.since,
    )) {
      await executor.execute(`ALTER TABLE ${table.name} ADD COLUMN ${name} ${addedAs ?? sqlType}`);
    }
    return true;
  } catch (error) {
    logWarn('LocalStore', `${table.name} begins anew: ${error}`);
    return false;
  }
}
