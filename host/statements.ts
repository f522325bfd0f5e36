import { TABLE_COLUMNS } from '../app/platform/Database';

/** SQLite's own tables and functions that look like tables tell more than what the app has stored. */
const NAME = '(?!sqlite_|pragma_)[a-z_][a-z0-9_]*';
const listOf = (item: string) => `${item}(?:, ${item})*`;
const CONDITION = `(?:${NAME} IS NULL|${NAME} = \\?|${NAME} IN \\((?:\\?(?:, \\?)*)?\\))`;
const WHERE = `(?: WHERE ${CONDITION}(?: AND ${CONDITION})*)?`;
const TYPE = '(?:TEXT|INTEGER)(?: PRIMARY KEY(?: AUTOINCREMENT)?| NOT NULL| DEFAULT \\d+)*';
const COLUMN = `${NAME} ${TYPE}`;

/** A file that a page could name, a function or an endless query would reach beyond the app's tables. */
const STATEMENTS = [
  `SELECT (?:\\*|${listOf(NAME)}) FROM ${NAME}${WHERE}(?: ORDER BY ${listOf(NAME)})?`,
  `INSERT (?:OR IGNORE )?INTO ${NAME} \\(${listOf(NAME)}\\) VALUES \\(${listOf('\\?')}\\)`,
  `UPDATE ${NAME} SET ${listOf(`${NAME} = \\?`)}${WHERE}`,
  `DELETE FROM ${NAME}${WHERE}`,
  `CREATE TABLE IF NOT EXISTS ${NAME} \\(${listOf(COLUMN)}\\)`,
  `ALTER TABLE ${NAME} ADD COLUMN ${COLUMN}`,
  `ALTER TABLE ${NAME} RENAME TO ${NAME}`,
  'PRAGMA secure_delete = ON',
  'PRAGMA user_version(?: = \\d+)?',
].map((pattern) => new RegExp(`^${pattern}$`, 'i'));

/** Lets only those kinds of statement pass that the app's stores are made of. */
export function checkStatement(sql: string): void {
  if (sql !== TABLE_COLUMNS && !STATEMENTS.some((pattern) => pattern.test(sql))) {
    throw new Error(`The app has no such statement: ${String(sql).slice(0, 100)}`);
  }
}
