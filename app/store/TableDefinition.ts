import type { SqlExecutor } from '../platform/Database';
import type { Column } from './columns';

type ColumnsOf<Row> = { readonly [Field in keyof Row]-?: Column<Row[Field]> };

/** One table of the database file: its columns by the field of the record that holds them. */
export interface TableDefinition<Row extends object> {
  readonly name: string;
  /** Schema version that brought the table; 1 for those that were always there. */
  readonly since: number;
  readonly columns: ColumnsOf<Row>;
  /** Fills a table that was just created. */
  readonly seed?: (executor: SqlExecutor) => Promise<void>;
  /** Mends the rows of an older file after its missing columns were added. */
  readonly migrateRows?: (executor: SqlExecutor, fromVersion: number) => Promise<void>;
}

// biome-ignore lint/suspicious/noExplicitAny: the schema holds tables of every record type
export type AnyTable = TableDefinition<any>;

export function columnsOf(table: AnyTable): Column<unknown>[] {
  return Object.values(table.columns) as Column<unknown>[];
}

/** For the log: "{id: 3, deviceId: 7, channelIndex: 0, name: Desk}". */
export function rowText<Row extends object>({ columns }: TableDefinition<Row>, row: Row): string {
  const fields = Object.entries(columns) as [keyof Row, Column<unknown>][];
  const shown = fields.map(([field, { name }]) => {
    const label = name.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase());
    return `${label}: ${row[field] ?? null}`;
  });
  return `{${shown.join(', ')}}`;
}

export async function createTable(executor: SqlExecutor, table: AnyTable): Promise<void> {
  const columns = columnsOf(table).map(({ name, sqlType }) => `${name} ${sqlType}`);
  await executor.execute(`CREATE TABLE IF NOT EXISTS ${table.name} (${columns.join(', ')})`);
  await table.seed?.(executor);
}
