const MOST_CODES = 4096;

/**
 * Gives each value that is packed in `data`, at most `count` of them. A code stands for the values of
 * an earlier one and one more; codes grow by a bit when there are too many for their length.
 */
export function* unpackLzw(data: Uint8Array, valueBits: number, count: number): Generator<number> {
  const clear = 1 << valueBits;
  const before = new Uint16Array(MOST_CODES);
  const last = new Uint8Array(MOST_CODES).map((_, code) => code);
  const values = new Uint8Array(MOST_CODES);
  let codes = clear + 2;
  let codeBits = valueBits + 1;
  let previous = -1;
  let first = 0;
  let given = 0;
  let bits = 0;
  let bitCount = 0;
  for (const byte of data) {
    bits |= byte << bitCount;
    bitCount += 8;
    while (bitCount >= codeBits) {
      const code = bits & ((1 << codeBits) - 1);
      bits >>>= codeBits;
      bitCount -= codeBits;
      if (code === clear) {
        codes = clear + 2;
        codeBits = valueBits + 1;
        previous = -1;
        continue;
      }
      if (code === clear + 1 || code > codes || (code === codes && previous < 0)) return;

      let length = 0;
      let part = code;
      if (code === codes) {
        // The code refers to the entry that is just being made: the values before, and the first of them again.
        values[length++] = first;
        part = previous;
      }
      while (part >= clear) {
        values[length++] = last[part] as number;
        part = before[part] as number;
      }
      first = part;
      values[length++] = first;
      if (previous >= 0 && codes < MOST_CODES) {
        before[codes] = previous;
        last[codes] = first;
        codes += 1;
        if (codes === 1 << codeBits && codeBits < 12) codeBits += 1;
      }
      previous = code;
      while (length > 0) {
        yield values[--length] as number;
        given += 1;
        if (given === count) return;
      }
    }
  }
}
