/*
 * Runs the database on real SQLite, in memory except where a test needs a file. A helper gives
 * each test a `notes` table and closes the database afterwards. The tests cover values, the turns
 * that transactions take, and opening after a kill.
 */
import { existsSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { pause } from '../app/base/waiting';
import { temporaryFolder } from '../tests/testPlatform';
import { SqliteDatabase } from './SqliteDatabase';

async function notes(path?: string): Promise<SqliteDatabase> {
  const database = new SqliteDatabase(path);
  onTestFinished(() => database.close());
  // The column is named `text` but has no type, so SQLite converts nothing that is stored in it.
  await database.execute('CREATE TABLE IF NOT EXISTS notes (id INTEGER PRIMARY KEY, text)');
  return database;
}

const texts = async (database: SqliteDatabase) =>
  (await database.query('SELECT text FROM notes ORDER BY id')).map(({ text }) => text);

test('values come back as they were bound', async () => {
  const database = await notes();
  const values = ["Tom's", 2 ** 40, 1.5, null, Uint8Array.of(0, 255)];
  for (const value of values) {
    await database.execute('INSERT INTO notes (text) VALUES (?)', [value]);
  }
  expect(await texts(database)).toEqual(values);
  // The five rows have the ids 1 to 5, so this deletes 4 and 5.
  expect(await database.execute('DELETE FROM notes WHERE id > ?', [3])).toMatchObject({
    changes: 2,
  });
});

test('a transaction keeps all or nothing, and everyone else waits for it', async () => {
  const database = await notes();
  let fail: (error: Error) => void = () => undefined;
  const broken = database.transaction(async (executor) => {
    await executor.execute("INSERT INTO notes (text) VALUES ('lost')");
    await new Promise((_, reject) => {
      fail = reject;
    });
  });
  // Queued behind the open transaction. If it ran inside, the rollback would take 'kept' away too.
  const meanwhile = database.execute("INSERT INTO notes (text) VALUES ('kept')");
  const next = database.transaction((executor) => executor.query('SELECT text FROM notes'));
  // Lets the work reach its promise; until then `fail` does nothing.
  await pause(0);
  fail(new Error('page gone'));
  await expect(broken).rejects.toThrow('page gone');
  await meanwhile;
  expect(await next).toEqual([{ text: 'kept' }]);
});

test('a transaction that waits for itself is undone instead of blocking the file', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const database = await notes();
  const stuck = database.transaction(async (executor) => {
    await executor.execute("INSERT INTO notes (text) VALUES ('half')");
    // Asks the database instead of the executor, so it waits for the turn that its own transaction
    // holds. Only the idle limit of 10 seconds ends this.
    await database.query('SELECT 1');
  });
  // Attached before the clock moves, so that the rejection is already handled when it comes.
  const failed = expect(stuck).rejects.toThrow('stood still');
  await vi.advanceTimersByTimeAsync(60_000);
  await failed;
  expect(await texts(database)).toEqual([]);
});

test('a file opens again after its process was killed', async () => {
  const path = join(await temporaryFolder(onTestFinished), 'new', 'notes.db');
  const first = await notes(path);
  await first.execute("INSERT INTO notes (text) VALUES ('kept')");
  first.close();
  // Plays the lock that a killed process leaves behind. The constructor has to remove it before it
  // opens the file.
  mkdirSync(`${path}.lock`);
  expect(await texts(await notes(path))).toEqual(['kept']);
  expect(existsSync(path)).toBe(true);
});
