import { logWarn } from '../base/log';
import type { SqlValue } from '../platform/Database';

/** One column of a table, and how its value becomes a field of the record and back. */
export interface Column<Value> {
  readonly name: string;
  /** As in the create statement, for example "TEXT NOT NULL". */
  readonly sqlType: string;
  /** Schema version that brought the column; 1 for those that were always there. */
  readonly since: number;
  /** The type under which older files get the column, where it differs. */
  readonly addedAs?: string;
  /** Throws when the stored value can't be used. */
  read(stored: SqlValue): Value;
  write(value: Value): SqlValue;
}

export interface ColumnOptions {
  since?: number;
  addedAs?: string;
  constraint?: string;
}

function column<Value>(
  name: string,
  type: string,
  options: ColumnOptions,
  codec: Pick<Column<Value>, 'read' | 'write'>,
): Column<Value> {
  const { since = 1, addedAs, constraint } = options;
  const sqlType = constraint ? `${type} ${constraint}` : type;
  return { name, sqlType, since, ...(addedAs ? { addedAs } : {}), ...codec };
}

function readText(stored: SqlValue): string {
  if (typeof stored !== 'string') throw new TypeError(`text expected, found ${typeof stored}`);
  return stored;
}

function readInteger(stored: SqlValue): number {
  if (typeof stored !== 'number') throw new TypeError(`number expected, found ${typeof stored}`);
  return stored;
}

/** The row's number; the database gives it to a new row. */
export function rowId(constraint = 'PRIMARY KEY'): Column<number | undefined> {
  return optionalInteger('id', { constraint });
}

export function text(name: string, options: ColumnOptions = {}): Column<string> {
  return column(name, 'TEXT', options, { read: readText, write: (value) => value });
}

export function textOr(
  fallback: string,
  name: string,
  options: ColumnOptions = {},
): Column<string> {
  return column(name, 'TEXT', options, {
    read: (stored) => (stored === null ? fallback : readText(stored)),
    write: (value) => value,
  });
}

export function optionalText(
  name: string,
  options: ColumnOptions = {},
): Column<string | undefined> {
  return column<string | undefined>(name, 'TEXT', options, {
    read: (stored) => (stored === null ? undefined : readText(stored)),
    write: (value) => value ?? null,
  });
}

/** A map kept as JSON. One that can't be read is none: the rest of its row is worth more. */
export function optionalMap(
  name: string,
  options: ColumnOptions = {},
): Column<Record<string, unknown> | undefined> {
  return column<Record<string, unknown> | undefined>(name, 'TEXT', options, {
    read: (stored) => {
      if (stored === null) return undefined;
      try {
        const value: unknown = JSON.parse(readText(stored));
        return typeof value === 'object' && value !== null ? { ...value } : undefined;
      } catch (error) {
        logWarn('TableStore', `${name} left out: ${error}`);
        return undefined;
      }
    },
    write: (value) => (value === undefined ? null : JSON.stringify(value)),
  });
}

export function integer(name: string, options: ColumnOptions = {}): Column<number> {
  return column(name, 'INTEGER', options, { read: readInteger, write: (value) => value });
}

export function integerOr(
  fallback: number,
  name: string,
  options: ColumnOptions = {},
): Column<number> {
  return column(name, 'INTEGER', options, {
    read: (stored) => (stored === null ? fallback : readInteger(stored)),
    write: (value) => value,
  });
}

export function optionalInteger(
  name: string,
  options: ColumnOptions = {},
): Column<number | undefined> {
  return column<number | undefined>(name, 'INTEGER', options, {
    read: (stored) => (stored === null ? undefined : readInteger(stored)),
    write: (value) => value ?? null,
  });
}

/** True only when 1 is stored. */
export function flag(name: string, options: ColumnOptions = {}): Column<boolean> {
  return column(name, 'INTEGER', options, {
    read: (stored) => stored !== null && readInteger(stored) === 1,
    write: (value) => (value ? 1 : 0),
  });
}
