import { mkdirSync, rmSync, statSync } from 'node:fs';
import { open } from 'node:fs/promises';
import { dirname } from 'node:path';
import sqlite from 'node-sqlite3-wasm';
import { Mutex } from '../app/base/Mutex';
import { newestWins } from '../app/base/newestWins';
import { pause } from '../app/base/waiting';
import type { Database, SqlExecutor, SqlResult, SqlRow, SqlValue } from '../app/platform/Database';
import { leavingTime } from './leaveTime';
import { logProblem } from './logProblem';
import { OWNER_ENTERS } from './writeWhole';

const LONGEST_IDLE_MS = 10_000;

/** 32 MB, many times what the app keeps there. All of a table is read at once, while nobody else is served. */
const MOST_PAGES = 8192;

/** Until then, what is confirmed may be lost with the power. */
const ON_DISK_AFTER_MS = 1000;

/** Whether the file itself is broken. All other errors may pass: a full disk, too many open files. */
export const isDamage = (error: unknown) =>
  /malformed|not a database|unsupported file format/.test(String(error));

/** One database file, of which this process is the only user. */
export class SqliteDatabase implements Database {
  readonly #file: sqlite.Database;
  readonly #turns = new Mutex();
  readonly #path: string | undefined;
  readonly #syncLog = newestWins<void>(async () => {
    await pause(ON_DISK_AFTER_MS);
    if (!this.#file.isOpen) return;
    const log = await open(`${this.#path}-wal`, 'r+');
    await log.sync().finally(() => log.close());
  });

  /** Without a path, the database lives in memory. */
  constructor(path?: string) {
    this.#path = path;
    if (path !== undefined) {
      mkdirSync(dirname(path), { recursive: true, mode: OWNER_ENTERS });
      // Left behind by a process that was killed; nobody else uses the file.
      rmSync(`${path}.lock`, { recursive: true, force: true });
    }
    this.#file = new sqlite.Database(path);
    try {
      // Held for good, the lock costs nothing per statement. The write-ahead log keeps what was
      // confirmed when the process is killed, without making everyone wait for the disk.
      this.#file.exec('PRAGMA locking_mode = EXCLUSIVE');
      this.#file.exec('PRAGMA journal_mode = WAL');
      this.#file.exec('PRAGMA synchronous = NORMAL');
      this.#file.exec(`PRAGMA max_page_count = ${MOST_PAGES}`);
    } catch (error) {
      this.#file.close();
      // On a full disk. Later, an empty file would look as if something were lost.
      if (path !== undefined && statSync(path).size === 0) rmSync(path);
      throw error;
    }
  }

  async query<Row extends SqlRow = SqlRow>(
    sql: string,
    values?: readonly SqlValue[],
  ): Promise<Row[]> {
    return this.#turns.run(() => leavingTime(() => this.#query<Row>(sql, values)));
  }

  async execute(sql: string, values?: readonly SqlValue[]): Promise<SqlResult> {
    const result = await this.#turns.run(() => leavingTime(() => this.#execute(sql, values)));
    this.#putOnDisk();
    return result;
  }

  async transaction<T>(work: (executor: SqlExecutor) => Promise<T>): Promise<T> {
    return this.#turns.run(async () => {
      this.#file.exec('BEGIN IMMEDIATE');
      const turn = new TransactionTurn(
        (sql, values) => leavingTime(() => this.#query(sql, values)),
        (sql, values) => leavingTime(() => this.#execute(sql, values)),
      );
      try {
        const result = await Promise.race([work(turn), turn.idleTooLong]);
        this.#file.exec('COMMIT');
        this.#putOnDisk();
        return result;
      } catch (error) {
        // SQLite itself has already rolled back after some errors, such as a full disk.
        if (this.#file.inTransaction) this.#file.exec('ROLLBACK');
        throw error;
      } finally {
        turn.end();
      }
    });
  }

  /** Throws if the file is damaged. */
  check(): void {
    const [{ quick_check: found }] = this.#query<SqlRow>('PRAGMA quick_check(1)') as [SqlRow];
    if (found !== 'ok') throw new Error(`malformed: ${found}`);
  }

  /** Nothing was ever stored in it, or all of it is gone. */
  get isEmpty(): boolean {
    return this.#query('SELECT name FROM sqlite_master LIMIT 1').length === 0;
  }

  close(): void {
    if (this.#file.isOpen) this.#file.close();
  }

  /** The system itself may take half a minute for it, and a power cut would lose what was stored since. */
  #putOnDisk(): void {
    if (this.#path === undefined) return;
    this.#syncLog().catch((error) => logProblem('What was stored is not on the disk yet', error));
  }

  #query<Row extends SqlRow>(sql: string, values: readonly SqlValue[] = []): Row[] {
    const rows = this.#file.all(sql, [...values]) as Record<string, SqlValue | bigint>[];
    for (const row of rows) {
      for (const [column, value] of Object.entries(row)) {
        if (typeof value === 'bigint') row[column] = Number(value);
      }
    }
    return rows as Row[];
  }

  #execute(sql: string, values: readonly SqlValue[] = []): SqlResult {
    const { changes, lastInsertRowid } = this.#file.run(sql, [...values]);
    return { changes, lastInsertId: Number(lastInsertRowid) };
  }
}

/** What a transaction's work may use, and only while the transaction lasts. */
class TransactionTurn implements SqlExecutor {
  /** Rejects when the work has stopped using the file, which everyone else then waits for. */
  readonly idleTooLong: Promise<never>;
  readonly #query: SqlExecutor['query'];
  readonly #execute: SqlExecutor['execute'];
  #giveUp: (error: Error) => void = () => undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #ended = false;

  constructor(query: SqlExecutor['query'], execute: SqlExecutor['execute']) {
    this.#query = query;
    this.#execute = execute;
    this.idleTooLong = new Promise((_, reject) => {
      this.#giveUp = reject;
    });
    this.#use();
  }

  async query<Row extends SqlRow = SqlRow>(
    sql: string,
    values?: readonly SqlValue[],
  ): Promise<Row[]> {
    this.#use();
    return this.#query<Row>(sql, values);
  }

  async execute(sql: string, values?: readonly SqlValue[]): Promise<SqlResult> {
    this.#use();
    return this.#execute(sql, values);
  }

  end(): void {
    this.#ended = true;
    clearTimeout(this.#timer);
  }

  #use(): void {
    if (this.#ended) throw new Error('The transaction has ended');
    clearTimeout(this.#timer);
    this.#timer = setTimeout(
      () => this.#giveUp(new Error('The transaction stood still, so it was undone')),
      LONGEST_IDLE_MS,
    );
  }
}
