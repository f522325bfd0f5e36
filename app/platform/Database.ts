export type SqlValue = null | number | string | Uint8Array;

/** Tells which tables a file has, with a row for each of their columns. */
export const TABLE_COLUMNS =
  "SELECT t.name AS tableName, c.name AS columnName FROM sqlite_master AS t JOIN pragma_table_info(t.name) AS c WHERE t.type = 'table'";

export type SqlRow = Record<string, SqlValue>;

export interface SqlResult {
  changes: number;
  lastInsertId: number;
}

/** Values are always bound, never written into the statement. */
export interface SqlExecutor {
  query<Row extends SqlRow = SqlRow>(sql: string, values?: readonly SqlValue[]): Promise<Row[]>;
  execute(sql: string, values?: readonly SqlValue[]): Promise<SqlResult>;
}

export interface Database extends SqlExecutor {
  /**
   * Runs `work` alone on the file: all of its changes are kept or, when it throws, none.
   * Statements from elsewhere wait until it has ended.
   */
  transaction<T>(work: (executor: SqlExecutor) => Promise<T>): Promise<T>;
}

export interface DatabaseOpener {
  /** Opens the named file in the app's data folder, creating it when missing. */
  open(name: string): Promise<Database>;
}
