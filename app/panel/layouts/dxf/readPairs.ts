/** All of a drawing's file is such pairs: a code that says what comes, and what comes. */
export interface DxfPair {
  readonly code: number;
  readonly value: string;
}

/** What binary files begin with; others are text. */
const BINARY_MARK = 'AutoCAD Binary DXF\r\n\x1a\0';

export function readPairs(file: Uint8Array): Iterable<DxfPair> {
  const start = String.fromCharCode(...file.subarray(0, BINARY_MARK.length));
  if (start === BINARY_MARK) return binaryPairs(file, BINARY_MARK.length);
  // Layers and notes may be written in any encoding. What counts here is written in ASCII.
  return textPairs(new TextDecoder().decode(file));
}

/** Lines end as on Windows, Unix or an old Macintosh. */
function* linesOf(text: string): Iterable<string> {
  const end = /\r\n|\n|\r/g;
  let start = 0;
  while (start < text.length) {
    end.lastIndex = start;
    const found = end.exec(text);
    yield text.slice(start, found?.index ?? text.length);
    start = found ? end.lastIndex : text.length;
  }
}

function* textPairs(text: string): Iterable<DxfPair> {
  let code: number | undefined;
  for (const line of linesOf(text)) {
    if (code === undefined) {
      // A line too many, as some programs leave at the top, must not put all others out of step.
      if (/^\s*-?\d+\s*$/.test(line)) code = Number(line);
    } else {
      yield { code, value: line };
      code = undefined;
    }
  }
}

type ValueKind = 'text' | 'real' | 'u8' | 'i16' | 'i32' | 'i64' | 'chunk';

/** By the highest code of each range. */
const kinds: readonly (readonly [last: number, kind: ValueKind])[] = [
  [9, 'text'],
  [59, 'real'],
  [79, 'i16'],
  [99, 'i32'],
  [109, 'text'],
  [149, 'real'],
  [169, 'i64'],
  [179, 'i16'],
  [239, 'real'],
  [289, 'i16'],
  [299, 'u8'],
  [309, 'text'],
  [319, 'chunk'],
  [369, 'text'],
  [389, 'i16'],
  [399, 'text'],
  [409, 'i16'],
  [419, 'text'],
  [429, 'i32'],
  [439, 'text'],
  [459, 'i32'],
  [469, 'real'],
  [1003, 'text'],
  [1004, 'chunk'],
  [1009, 'text'],
  [1059, 'real'],
  [1070, 'i16'],
  [1071, 'i32'],
];

const EXTENDED_CODE = 255;

function* binaryPairs(file: Uint8Array, start: number): Iterable<DxfPair> {
  const view = new DataView(file.buffer, file.byteOffset, file.byteLength);
  const decoder = new TextDecoder();
  // The first code is 0. Old files have one byte for it, and the S of "SECTION" follows.
  const hasWideCodes = view.getUint8(start + 1) === 0;
  let at = start;

  const skip = (length: number) => {
    at += length;
    return at - length;
  };
  function readCode(): number {
    if (hasWideCodes) return view.getInt16(skip(2), true);
    const code = view.getUint8(skip(1));
    return code === EXTENDED_CODE ? view.getInt16(skip(2), true) : code;
  }
  const readers: Record<ValueKind, () => string> = {
    text() {
      const end = file.indexOf(0, at);
      if (end < 0) throw new RangeError('A text has no end');
      return decoder.decode(file.subarray(skip(end + 1 - at), end));
    },
    real: () => String(view.getFloat64(skip(8), true)),
    u8: () => String(view.getUint8(skip(1))),
    i16: () => String(view.getInt16(skip(2), true)),
    i32: () => String(view.getInt32(skip(4), true)),
    i64: () => String(view.getBigInt64(skip(8), true)),
    chunk() {
      skip(view.getUint8(skip(1)));
      return '';
    },
  };

  while (at < file.length) {
    const code = readCode();
    const kind = kinds.find(([last]) => code <= last)?.[1];
    if (!kind) throw new RangeError(`Nothing is known of code ${code}`);
    yield { code, value: readers[kind]() };
  }
}
