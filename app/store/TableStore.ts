import { logWarn } from '../base/log';
import type { SqlExecutor, SqlRow, SqlValue } from '../platform/Database';
import type { Column } from './columns';
import { columnsOf, type TableDefinition } from './TableDefinition';

/**
 * Rows whose fields all equal the given values. A list means any of its values; `undefined`
 * means that the column is empty.
 */
export type Condition<Row> = {
  readonly [Field in keyof Row]?: Row[Field] | readonly Row[Field][] | undefined;
};

/** New values of some fields; `undefined` empties an optional one. */
export type Changes<Row> = {
  readonly [Field in keyof Row]?: Row[Field] | (undefined extends Row[Field] ? undefined : never);
};

/** A record that has its number in the database. */
export type Stored<Row> = Row & { id: number };

/** Finds, inserts, updates and lists the records of one table. */
export class TableStore<Row extends object> {
  readonly #table: TableDefinition<Row>;
  readonly #open: () => Promise<SqlExecutor>;

  constructor(table: TableDefinition<Row>, open: () => Promise<SqlExecutor>) {
    this.#table = table;
    this.#open = open;
  }

  /** In the order of their insertion. Unreadable rows are left out. */
  async list(condition: Condition<Row> = {}): Promise<Stored<Row>[]> {
    const { sql, values } = this.#where(condition);
    const executor = await this.#open();
    const rows = await executor.query(
      `SELECT * FROM ${this.#table.name}${sql} ORDER BY rowid`,
      values,
    );
    return rows.flatMap((row) => this.#read(row) ?? []);
  }

  async find(condition: Condition<Row>): Promise<Stored<Row> | undefined> {
    return (await this.list(condition))[0];
  }

  /** Gives the record with its new number; a number that it already has is kept. */
  async insert(row: Row): Promise<Stored<Row>> {
    const columns = columnsOf(this.#table);
    const names = columns.map(({ name }) => name).join(', ');
    const places = columns.map(() => '?').join(', ');
    const fields = Object.keys(this.#table.columns) as (keyof Row & string)[];
    const executor = await this.#open();
    const { lastInsertId } = await executor.execute(
      `INSERT INTO ${this.#table.name} (${names}) VALUES (${places})`,
      fields.map((field) => this.#column(field).write(row[field])),
    );
    return { ...row, id: lastInsertId };
  }

  /** Writes the fields that `changes` has, and only those. Gives the number of changed rows. */
  async update(condition: Condition<Row>, changes: Changes<Row>): Promise<number> {
    const fields = (Object.keys(changes) as (keyof Row & string)[]).filter(
      (field) => field in this.#table.columns,
    );
    if (fields.length === 0) return 0;
    const { sql, values } = this.#where(condition);
    const assignments = fields.map((field) => `${this.#column(field).name} = ?`).join(', ');
    const executor = await this.#open();
    const { changes: count } = await executor.execute(
      `UPDATE ${this.#table.name} SET ${assignments}${sql}`,
      [...fields.map((field) => this.#column(field).write(changes[field] as never)), ...values],
    );
    return count;
  }

  async remove(condition: Condition<Row>): Promise<void> {
    const { sql, values } = this.#where(condition);
    const executor = await this.#open();
    await executor.execute(`DELETE FROM ${this.#table.name}${sql}`, values);
  }

  #column<Field extends keyof Row & string>(field: Field): Column<Row[Field]> {
    return this.#table.columns[field] as Column<Row[Field]>;
  }

  #where(condition: Condition<Row>): { sql: string; values: SqlValue[] } {
    const values: SqlValue[] = [];
    const tests = (Object.keys(condition) as (keyof Row & string)[]).map((field) => {
      const column = this.#column(field);
      const wanted = condition[field];
      if (wanted === undefined) return `${column.name} IS NULL`;
      const list = Array.isArray(wanted) ? (wanted as Row[typeof field][]) : [wanted];
      values.push(...list.map((value) => column.write(value as Row[typeof field])));
      return `${column.name} IN (${list.map(() => '?').join(', ')})`;
    });
    return { sql: tests.length > 0 ? ` WHERE ${tests.join(' AND ')}` : '', values };
  }

  #read(row: SqlRow): Stored<Row> | undefined {
    const record: Record<string, unknown> = {};
    for (const [field, column] of Object.entries(this.#table.columns) as [
      string,
      Column<unknown>,
    ][]) {
      try {
        const value = column.read(row[column.name] ?? null);
        if (value !== undefined) record[field] = value;
      } catch (error) {
        const place = `${this.#table.name}.${column.name} of row ${row.id}`;
        logWarn('TableStore', `left out: ${place}: ${error}`);
        return undefined;
      }
    }
    return record as Stored<Row>;
  }
}
