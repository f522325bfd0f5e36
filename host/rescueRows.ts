import sqlite from 'node-sqlite3-wasm';
import type { SqlValue } from '../app/platform/Database';
import { SqliteDatabase } from './SqliteDatabase';

type Row = Record<string, SqlValue>;

/** The app gets these again by itself. If some of their rows were there, it would take them for all. */
const LEFT_OUT = ['device_model', 'device_category'];

/** Makes a new file of what can still be read of a damaged one, and tells whether it has any rows. */
export async function rescueRows(damaged: string, target: string): Promise<boolean> {
  const to = new SqliteDatabase(target);
  const from = new sqlite.Database(damaged);
  try {
    from.exec('PRAGMA locking_mode = EXCLUSIVE');
    // Without it, SQLite reads nothing at all of a file that has lost its end.
    from.exec('PRAGMA writable_schema = ON');
    const [version] = readable(from, 'PRAGMA user_version');
    const tables = readable(from, "SELECT name, sql FROM sqlite_master WHERE type = 'table'");
    return await to.transaction(async (executor) => {
      let hasRows = false;
      for (const { name, sql } of tables) {
        try {
          await executor.execute(String(sql));
          if (LEFT_OUT.includes(String(name))) continue;
          for (const row of readableRows(from, String(name))) {
            const values = Object.values(row);
            const places = values.map(() => '?');
            await executor.execute(`INSERT OR IGNORE INTO ${name} VALUES (${places})`, values);
            hasRows = true;
          }
        } catch {
          // SQLite's own come by themselves, and what has lost its description is lost.
        }
      }
      if (version) await executor.execute(`PRAGMA user_version = ${version.user_version}`);
      return hasRows;
    });
  } finally {
    from.close();
    to.close();
  }
}

/** From the first on and from the last back, up to what is broken. */
function readableRows(file: sqlite.Database, table: string): Row[] {
  const rows = new Map<SqlValue | undefined, Row>();
  for (const order of ['ASC', 'DESC']) {
    const sql = `SELECT rowid AS place, * FROM ${table} ORDER BY rowid ${order}`;
    for (const { place, ...row } of readable(file, sql)) rows.set(place, row);
  }
  return [...rows.values()];
}

/** All rows until one that can't be read. */
function readable(file: sqlite.Database, sql: string): Row[] {
  const rows: Row[] = [];
  try {
    const statement = file.prepare(sql);
    try {
      for (const row of statement.iterate()) rows.push(row as Row);
    } finally {
      statement.finalize();
    }
  } catch {
    // The rest is lost.
  }
  return rows;
}
