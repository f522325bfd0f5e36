import { ByteReader, EndOfBytesException } from './ByteReader';
import { ByteWriter } from './ByteWriter';
import { type Argb, argb, blueOf, greenOf, redOf } from './color';
import { hexOf } from './digits';
import type { Enumeration } from './enumeration';

/** One description of a byte layout, from which it is both read and written. */
export interface Layout<T> {
  read(reader: ByteReader): T;
  write(writer: ByteWriter, value: T): void;
}

type Parts<T> = { readonly [Key in keyof T]: Layout<T[Key]> };

export function decode<T>(layout: Layout<T>, bytes: Uint8Array | readonly number[]): T {
  return layout.read(new ByteReader(bytes));
}

export function encode<T>(layout: Layout<T>, value: T): number[] {
  const writer = new ByteWriter();
  layout.write(writer, value);
  return writer.toList();
}

/** Records also hold what files and other phones say: a wrong number there doesn't cost the rest. */
export const u8: Layout<number> = {
  read: (reader) => reader.u8(),
  write: (writer, value) => writer.lowByte(value),
};

export const u16: Layout<number> = {
  read: (reader) => reader.u16(),
  write: (writer, value) => writer.u16(value),
};

export const u24: Layout<number> = {
  read: (reader) => reader.u24(),
  write: (writer, value) => writer.u24(value),
};

export const u32: Layout<number> = {
  read: (reader) => reader.u32(),
  write: (writer, value) => writer.u32(value),
};

/** A part behind bytes of unknown meaning. */
export function behind<T>(byteCount: number, layout: Layout<T>): Layout<T> {
  return {
    read(reader) {
      reader.skip(byteCount);
      return layout.read(reader);
    },
    write(writer, value) {
      layout.write(writer.bytes(new Uint8Array(byteCount)), value);
    },
  };
}

/** The value behind what is on the wire. */
export function mapped<Wire, T>(
  layout: Layout<Wire>,
  fromWire: (value: Wire) => T,
  toWire: (value: T) => Wire,
): Layout<T> {
  return {
    read: (reader) => fromWire(layout.read(reader)),
    write: (writer, value) => layout.write(writer, toWire(value)),
  };
}

/** Larger numbers are read as the largest one that makes sense. */
export const atMost = (largest: number, layout: Layout<number>): Layout<number> =>
  mapped(
    layout,
    (value) => Math.min(value, largest),
    (value) => value,
  );

/** From 0 to 1. */
export const fractionByte: Layout<number> = mapped(
  u8,
  (byte) => byte / 255,
  (value) => Math.round(value * 255),
);

/** Only 1 is true. */
export const flag: Layout<boolean> = mapped(u8, (byte) => byte === 1, Number);

/** The given bits that are set, in the order in which they are given. */
export function bits(all: readonly number[]): Layout<number[]> {
  return mapped(
    u8,
    (byte) => all.filter((bit) => (byte & bit) !== 0),
    (set) => set.reduce((byte, bit) => byte | bit, 0),
  );
}

export function member<Name extends string>(
  members: Enumeration<Name>,
  fallback: Name,
): Layout<Name> {
  return mapped(u8, (code) => members.fromCode(code, fallback), members.codeOf);
}

/** Red, green, blue; controllers know no alpha. */
export const opaqueColor: Layout<Argb> = {
  read: (reader) => argb(reader.u8(), reader.u8(), reader.u8()),
  write: (writer, color) => writer.u8(redOf(color)).u8(greenOf(color)).u8(blueOf(color)),
};

/** A text behind its length in bytes; an empty one counts as none. */
export const shortText: Layout<string | undefined> = {
  read: (reader) => reader.text(reader.u8()) || undefined,
  write(writer, value = '') {
    const text = new ByteWriter().text(value).toList();
    writer.u8(text.length).bytes(text);
  },
};

/** A text in a field of fixed width, which may have zero bytes anywhere. */
export function fixedText(byteCount: number): Layout<string> {
  return {
    read: (reader) => reader.text(byteCount).replaceAll('\0', '').trim(),
    write: (writer, value) => writer.paddedText(value, byteCount),
  };
}

/** Hexadecimal digits, two a byte. */
export function hexDigits(byteCount: number): Layout<string> {
  return {
    read: (reader) => hexOf(reader.bytes(byteCount)),
    write(writer, digits) {
      for (let index = 0; index < byteCount; index += 1) {
        writer.lowByte(Number.parseInt(digits.slice(2 * index, 2 * index + 2), 16));
      }
    },
  };
}

/** A count of one byte, then that many entries. Of a list that is cut off, the whole entries. */
export function counted<T>(entry: Layout<T>): Layout<T[]> {
  return {
    read(reader) {
      const count = reader.u8();
      const entries: T[] = [];
      while (entries.length < count && readWhole(entry, reader, (value) => entries.push(value)));
      return entries;
    },
    write(writer, entries) {
      writer.u8(entries.length);
      for (const value of entries) entry.write(writer, value);
    },
  };
}

/** Parts one after the other, in the order in which they are named. */
export function sequence<T extends object>(parts: Parts<T>): Layout<T> {
  const named = Object.entries(parts) as [keyof T, Layout<T[keyof T]>][];
  return {
    read(reader) {
      const value = {} as T;
      for (const [name, part] of named) value[name] = part.read(reader);
      return value;
    },
    write(writer, value) {
      for (const [name, part] of named) part.write(writer, value[name]);
    },
  };
}

/**
 * A sequence that may end after any of its parts, since newer devices say more than older ones.
 * Parts that are missing or cut off have the values of `absent`. When writing, the first
 * undefined value ends it.
 */
export function openSequence<T extends object>(
  parts: Parts<T>,
  absent: () => NoInfer<T>,
): Layout<T> {
  const named = Object.entries(parts) as [keyof T, Layout<T[keyof T]>][];
  return {
    read(reader) {
      const value = absent();
      for (const [name, part] of named) {
        const whole = readWhole(part, reader, (read) => {
          value[name] = read;
        });
        if (!whole) break;
      }
      return value;
    },
    write(writer, value) {
      for (const [name, part] of named) {
        if (value[name] === undefined) return;
        part.write(writer, value[name]);
      }
    },
  };
}

/** Two sequences as one. */
export function joined<First extends object, Second extends object>(
  first: Layout<First>,
  second: Layout<Second>,
): Layout<First & Second> {
  return {
    read: (reader) => ({ ...first.read(reader), ...second.read(reader) }),
    write(writer, value) {
      first.write(writer, value);
      second.write(writer, value);
    },
  };
}

/** Nothing can be told of what follows a part that is cut off, so that the rest is given up too. */
function readWhole<T>(layout: Layout<T>, reader: ByteReader, take: (value: T) => void): boolean {
  if (reader.left === 0) return false;
  try {
    take(layout.read(reader));
    return true;
  } catch (error) {
    if (!(error instanceof EndOfBytesException)) throw error;
    reader.skip(reader.left);
    return false;
  }
}
