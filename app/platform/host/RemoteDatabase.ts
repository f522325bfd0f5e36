import type { Database, SqlExecutor, SqlResult, SqlRow, SqlValue } from '../Database';
import type { HostCalls } from './protocol';
import type { Rpc } from './Rpc';

/** Statements that reach the host over one connection, within one transaction if there is one. */
class RemoteExecutor implements SqlExecutor {
  readonly #rpc: Rpc<HostCalls>;
  readonly #database: string;
  readonly #transaction: number | undefined;

  constructor(rpc: Rpc<HostCalls>, database: string, transaction?: number) {
    this.#rpc = rpc;
    this.#database = database;
    this.#transaction = transaction;
  }

  query<Row extends SqlRow = SqlRow>(
    sql: string,
    values: readonly SqlValue[] = [],
  ): Promise<Row[]> {
    return this.#rpc.call('query', this.#database, this.#transaction, sql, values) as Promise<
      Row[]
    >;
  }

  execute(sql: string, values: readonly SqlValue[] = []): Promise<SqlResult> {
    return this.#rpc.call('execute', this.#database, this.#transaction, sql, values);
  }
}

export class RemoteDatabase implements Database {
  readonly #rpc: () => Rpc<HostCalls>;
  readonly #name: string;

  constructor(rpc: () => Rpc<HostCalls>, name: string) {
    this.#rpc = rpc;
    this.#name = name;
  }

  query<Row extends SqlRow = SqlRow>(sql: string, values?: readonly SqlValue[]): Promise<Row[]> {
    return new RemoteExecutor(this.#rpc(), this.#name).query(sql, values);
  }

  execute(sql: string, values?: readonly SqlValue[]): Promise<SqlResult> {
    return new RemoteExecutor(this.#rpc(), this.#name).execute(sql, values);
  }

  async transaction<T>(work: (executor: SqlExecutor) => Promise<T>): Promise<T> {
    // A transaction belongs to one connection: the host undoes it when that ends.
    const rpc = this.#rpc();
    const transaction = await rpc.call('begin', this.#name);
    let result: T;
    try {
      result = await work(new RemoteExecutor(rpc, this.#name, transaction));
    } catch (error) {
      // Without the host the changes are undone as well; what went wrong first is what counts.
      await rpc.call('end', transaction, false).catch(() => undefined);
      throw error;
    }
    await rpc.call('end', transaction, true);
    return result;
  }
}
