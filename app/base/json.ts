import { logWarn } from './log';

/** Makes a typed value of decoded JSON, or throws when it is something else. */
export type JsonReader<Value> = (json: unknown) => Value;

function expected(what: string, json: unknown): never {
  throw new TypeError(`${what} expected, found ${json === null ? 'null' : typeof json}`);
}

export const text: JsonReader<string> = (json) =>
  typeof json === 'string' ? json : expected('text', json);

/** A text with something to read. */
export const filledText: JsonReader<string> = (json) =>
  text(json).trim() === '' ? expected('filled text', json) : text(json);

/** Any number, with its fraction. */
export const decimal: JsonReader<number> = (json) =>
  typeof json === 'number' && Number.isFinite(json) ? json : expected('number', json);

/** Any number, without its fraction. */
export const integer: JsonReader<number> = (json) => Math.trunc(decimal(json));

export const flag: JsonReader<boolean> = (json) =>
  typeof json === 'boolean' ? json : expected('boolean', json);

/** A map of anything, for what another part of the app reads. */
export const map: JsonReader<Record<string, unknown>> = (json) =>
  typeof json === 'object' && json !== null && !Array.isArray(json)
    ? (json as Record<string, unknown>)
    : expected('object', json);

export const nothing: JsonReader<undefined> = () => undefined;

/** Reads a missing value and null as none. */
export function optional<Value>(read: JsonReader<Value>): JsonReader<Value | undefined> {
  return (json) => (json === undefined || json === null ? undefined : read(json));
}

export function listOf<Value>(read: JsonReader<Value>): JsonReader<Value[]> {
  return (json) => (Array.isArray(json) ? json.map(read) : expected('list', json));
}

/** Reads what is missing or broken as none: what stands beside it counts all the same. */
export function readable<Value>(read: JsonReader<Value>): JsonReader<Value | undefined> {
  return (json) => {
    try {
      return optional(read)(json);
    } catch (error) {
      logWarn('json', `left out: ${error}`);
      return undefined;
    }
  };
}

/** Leaves out what can't be read, and the rest counts. */
export function listOfReadable<Value extends {}>(read: JsonReader<Value>): JsonReader<Value[]> {
  return (json) => listOf(readable(read))(json).filter((part) => part !== undefined);
}

/** Reads an object field by field; fields that it lacks are left out of the record. */
export function record<Value extends object>(
  fields: {
    readonly [Field in keyof Value]-?: JsonReader<Value[Field]>;
  },
): JsonReader<Value> {
  const readers = Object.entries(fields) as [string, JsonReader<unknown>][];
  return (json) => {
    const source = map(json);
    const value: Record<string, unknown> = {};
    for (const [field, read] of readers) {
      try {
        const part = read(source[field]);
        if (part !== undefined) value[field] = part;
      } catch (error) {
        throw new TypeError(`${field}: ${error instanceof Error ? error.message : error}`);
      }
    }
    return value as Value;
  };
}
