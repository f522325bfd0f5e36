import { ByteReader, EndOfBytesException } from '../../base/ByteReader';
import type { LedSize } from '../../base/leds';
import { unpackLzw } from './unpackLzw';

export interface GifFrame extends LedSize {
  /** Red, green, blue and alpha, row by row. The next frame is painted over it. */
  readonly pixels: Uint8ClampedArray<ArrayBuffer>;
  readonly seconds: number;
  /** How much of the file has been read, from 0 to 1. */
  readonly done: number;
}

const EXTENSION = 0x21;
const CONTROL = 0xf9;
const IMAGE = 0x2c;

/** What becomes of a frame before the next one is painted. */
const CLEARED = 2;
const UNDONE = 3;

interface Control {
  disposal: number;
  seconds: number;
  transparent: number | undefined;
}

const plain: Control = { disposal: 0, seconds: 0.1, transparent: undefined };

/**
 * For browsers that show animations but don't hand out their frames. Gives whole frames, one after the
 * other; of a file that was cut off, those that it has.
 */
export function* readGif(bytes: Uint8Array): Generator<GifFrame> {
  try {
    yield* framesIn(new ByteReader(bytes));
  } catch (error) {
    if (!(error instanceof EndOfBytesException)) throw error;
  }
}

/** How many points all frames have together: a small file can ask for more than anybody would wait for. */
export function pointsInGif(bytes: Uint8Array): number {
  const reader = new ByteReader(bytes);
  let count = 0;
  try {
    const { width, height } = readHead(reader);
    for (;;) {
      const block = reader.u8();
      if (block === EXTENSION) reader.skip(1);
      else if (block === IMAGE) {
        reader.skip(8);
        readColors(reader, reader.u8());
        reader.skip(1);
        count += width * height;
      } else return count;
      readParts(reader);
    }
  } catch (error) {
    if (!(error instanceof EndOfBytesException)) throw error;
    return count;
  }
}

function readHead(reader: ByteReader): LedSize & { colors: Uint8Array | undefined } {
  reader.skip(6);
  const width = reader.u16(true);
  const height = reader.u16(true);
  const flags = reader.u8();
  reader.skip(2);
  return { width, height, colors: readColors(reader, flags) };
}

function* framesIn(reader: ByteReader): Generator<GifFrame> {
  const { width, height, colors } = readHead(reader);
  const pixels = new Uint8ClampedArray(width * height * 4);
  let control = plain;
  for (;;) {
    const block = reader.u8();
    if (block === EXTENSION) {
      const isControl = reader.u8() === CONTROL;
      const content = readParts(reader);
      if (isControl) control = readControl(new ByteReader(content));
    } else if (block === IMAGE) {
      const before = control.disposal === UNDONE ? pixels.slice() : undefined;
      const place = paintImage(reader, { width, height, pixels }, colors, control);
      const done = reader.position / (reader.position + reader.left);
      yield { width, height, pixels, seconds: control.seconds, done };
      if (before) pixels.set(before);
      else if (control.disposal === CLEARED) clear({ width, height, pixels }, place);
      control = plain;
    } else {
      return;
    }
  }
}

function readControl(reader: ByteReader): Control {
  const flags = reader.u8();
  const hundredths = reader.u16(true);
  const transparent = reader.u8();
  return {
    disposal: (flags >> 2) & 7,
    // Browsers show frames without a time like this, too.
    seconds: hundredths > 1 ? hundredths / 100 : plain.seconds,
    transparent: flags & 1 ? transparent : undefined,
  };
}

/** Three bytes for each color; none if the flags say so. */
const readColors = (reader: ByteReader, flags: number): Uint8Array | undefined =>
  flags & 0x80 ? reader.bytes(3 << ((flags & 7) + 1)) : undefined;

function readParts(reader: ByteReader): Uint8Array {
  const parts: Uint8Array[] = [];
  let length = 0;
  for (let size = reader.u8(); size > 0; size = reader.u8()) {
    parts.push(reader.bytes(size));
    length += size;
  }
  const whole = new Uint8Array(length);
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}

type Canvas = Omit<GifFrame, 'seconds' | 'done'>;

interface Place extends LedSize {
  left: number;
  top: number;
}

function paintImage(
  reader: ByteReader,
  canvas: Canvas,
  shared: Uint8Array | undefined,
  { transparent }: Control,
): Place {
  const [left, top, width, height] = [0, 0, 0, 0].map(() => reader.u16(true)) as [
    number,
    number,
    number,
    number,
  ];
  const place = { left, top, width, height };
  const flags = reader.u8();
  const colors = readColors(reader, flags) ?? shared;
  const valueBits = reader.u8();
  const data = readParts(reader);
  // Larger than the canvas, it is broken, and may be meant to take all memory or time.
  if (
    !colors ||
    valueBits > 8 ||
    width * height === 0 ||
    left + width > canvas.width ||
    top + height > canvas.height
  ) {
    return { ...place, width: 0, height: 0 };
  }
  const rows = flags & 0x40 ? interlaced(height) : undefined;
  let index = 0;
  for (const value of unpackLzw(data, valueBits, width * height)) {
    const row = Math.floor(index / width);
    const column = index % width;
    index += 1;
    if (value === transparent) continue;
    const at = ((top + (rows?.[row] ?? row)) * canvas.width + left + column) * 4;
    canvas.pixels[at] = colors[value * 3] ?? 0;
    canvas.pixels[at + 1] = colors[value * 3 + 1] ?? 0;
    canvas.pixels[at + 2] = colors[value * 3 + 2] ?? 0;
    canvas.pixels[at + 3] = 255;
  }
  return place;
}

/** Every eighth row comes first, so that a slow connection showed something early. */
const interlaced = (height: number): number[] =>
  [
    [0, 8],
    [4, 8],
    [2, 4],
    [1, 2],
  ].flatMap(([first = 0, step = 1]) =>
    Array.from({ length: Math.ceil((height - first) / step) }, (_, row) => first + row * step),
  );

function clear({ width, pixels }: Canvas, place: Place): void {
  for (let row = 0; row < place.height; row += 1) {
    const from = ((place.top + row) * width + place.left) * 4;
    pixels.fill(0, from, from + place.width * 4);
  }
}
