import { fromBase64, toBase64 } from '../../base/base64';
import type { Enumeration } from '../../base/enumeration';
import { clamp } from '../../base/interpolation';
import {
  decimal,
  flag,
  integer,
  type JsonReader,
  listOf,
  map,
  optional,
  text,
} from '../../base/json';
import { madeOnce } from '../../base/madeOnce';

/**
 * How a value stands in a file, both ways. It is written as text, not as an object for `JSON`: apps
 * that tell decimals from integers refuse a speed of 1 that isn't written as 1.0.
 */
export interface Stored<Value> {
  readonly read: JsonReader<Value>;
  readonly write: (value: Value) => string;
}

export type ValueOf<Layout> = Layout extends Stored<infer Value> ? Value : never;

export const number: Stored<number> = { read: integer, write: (value) => value.toFixed(0) };

export const real: Stored<number> = {
  read: decimal,
  write: (value) => (Number.isInteger(value) ? value.toFixed(1) : String(value)),
};

export const bool: Stored<boolean> = { read: flag, write: String };

export const words: Stored<string> = { read: text, write: (value) => JSON.stringify(value) };

export const color: Stored<number> = {
  read: (json) => integer(json) >>> 0,
  write: (value) => String(value >>> 0),
};

/** Colors, row by row. */
export const pixels: Stored<Uint32Array> = {
  read: (json) => Uint32Array.from(listOf(color.read)(json)),
  write: (value) => `[${value.join()}]`,
};

function packPixels(value: Uint32Array): string {
  const bytes = new Uint8Array(value.length * 3);
  for (let pixel = 0, at = 0; pixel < value.length; pixel += 1) {
    const color = value[pixel] as number;
    bytes[at++] = color >> 16;
    bytes[at++] = color >> 8;
    bytes[at++] = color;
  }
  return `"${toBase64(bytes)}"`;
}

/** Colors in less room, for files that no other app reads: a video has millions. All are opaque. */
export const packedPixels: Stored<Uint32Array> = {
  read: (json) => {
    const bytes = fromBase64(text(json));
    const colors = new Uint32Array(bytes.length / 3);
    for (let pixel = 0, at = 0; pixel < colors.length; pixel += 1, at += 3) {
      const green = bytes[at + 1] as number;
      const blue = bytes[at + 2] as number;
      colors[pixel] = 0xff000000 | ((bytes[at] as number) << 16) | (green << 8) | blue;
    }
    return colors;
  },
  // A video is written again whenever its speed has changed: its frames are the same, and many.
  write: madeOnce(packPixels),
};

export function list<Value>({ read, write }: Stored<Value>): Stored<readonly Value[]> {
  return { read: listOf(read), write: (values) => `[${values.map(write).join()}]` };
}

/** Files that lack the value mean `missing`. */
export function or<Value>(missing: Value, { read, write }: Stored<Value>): Stored<Value> {
  return { read: (json) => (json === undefined || json === null ? missing : read(json)), write };
}

export function perhaps<Value>({ read, write }: Stored<Value>): Stored<Value | undefined> {
  return {
    read: optional(read),
    write: (value) => (value === undefined ? 'null' : write(value)),
  };
}

/** Files may hold numbers that no editor lets people choose, and that would take for ever to draw. */
export function clamped(least: number, most: number): Stored<number> {
  return {
    read: (json) => clamp(integer(json), least, most),
    write: number.write,
  };
}

/** A number that is none of the members makes the file unreadable. */
export function codeOf<Name extends string>(members: Enumeration<Name>): Stored<Name> {
  return {
    read: (json) => {
      const member = members.fromCode(integer(json));
      if (member === undefined) throw new RangeError(`${members.name} has no ${json}`);
      return member;
    },
    write: (member) => String(members.codeOf(member)),
  };
}

/** A number that is none of the members means `unknown`. */
export function codeOr<Name extends string>(
  unknown: Name,
  members: Enumeration<Name>,
): Stored<Name> {
  return {
    read: (json) => members.fromCode(integer(json), unknown),
    write: (member) => String(members.codeOf(member)),
  };
}

export function nameOf<Name extends string>(members: Enumeration<Name>): Stored<Name> {
  return {
    read: (json) => {
      if (members.isMember(json)) return json;
      throw new TypeError(`${members.name} has no ${json}`);
    },
    write: words.write,
  };
}

/** Whatever is none of the members means `unknown`. */
export function nameOr<Name extends string>(
  unknown: Name,
  members: Enumeration<Name>,
): Stored<Name> {
  return { read: (json) => (members.isMember(json) ? json : unknown), write: words.write };
}

/** Files have the fields in this order, and `stepWidth` as "step_width" unless `keys` says otherwise. */
export function fields<Value extends object>(
  all: { readonly [Field in keyof Value]-?: Stored<Value[Field]> },
  keys: { readonly [Field in keyof NoInfer<Value>]?: string } = {},
): Stored<Readonly<Value>> {
  const parts = (Object.keys(all) as (keyof Value & string)[]).map((field) => ({
    field,
    key: keys[field] ?? field.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`),
    stored: all[field] as Stored<Value[keyof Value & string]>,
  }));
  return {
    read: (json) => {
      const source = map(json);
      const value: Partial<Value> = {};
      for (const { field, key, stored } of parts) {
        try {
          value[field] = stored.read(source[key]);
        } catch (error) {
          throw new TypeError(`${key}: ${error instanceof Error ? error.message : error}`);
        }
      }
      return value as Value;
    },
    write: (value) =>
      `{${parts.map(({ field, key, stored }) => `"${key}":${stored.write(value[field])}`).join()}}`,
  };
}
