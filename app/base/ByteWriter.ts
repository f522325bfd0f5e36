const utf8 = new TextEncoder();

/** Writes a layout from front to back; big-endian unless asked otherwise. */
export class ByteWriter {
  readonly #bytes: number[] = [];

  get length(): number {
    return this.#bytes.length;
  }

  /** Throws for what doesn't fit: cut, it would say something else, and nobody would know why. */
  u8(value: number): this {
    if (!(value >= 0 && value <= 0xff)) throw new RangeError(`${value} doesn’t fit into a byte`);
    return this.lowByte(value);
  }

  /** For what is larger on purpose, or comes from where it can't be helped. */
  lowByte(value: number): this {
    this.#bytes.push(value & 0xff);
    return this;
  }

  /** Like those below, it takes as many of the lowest bits as it has room for. */
  u16(value: number, littleEndian = false): this {
    return littleEndian
      ? this.lowByte(value).lowByte(value >> 8)
      : this.lowByte(value >> 8).lowByte(value);
  }

  u24(value: number): this {
    return this.lowByte(value >> 16).u16(value);
  }

  u32(value: number, littleEndian = false): this {
    return littleEndian
      ? this.u16(value, true).u16(value >>> 16, true)
      : this.u16(value >>> 16).u16(value);
  }

  bytes(values: Iterable<number>): this {
    for (const value of values) this.u8(value);
    return this;
  }

  text(value: string): this {
    return this.bytes(utf8.encode(value));
  }

  /** A fixed-width text, cut between characters when too long and filled up with zero bytes. */
  paddedText(value: string, byteCount: number): this {
    const target = new Uint8Array(byteCount);
    utf8.encodeInto(value, target);
    return this.bytes(target);
  }

  toList(): number[] {
    return [...this.#bytes];
  }

  toBytes(): Uint8Array {
    return Uint8Array.from(this.#bytes);
  }
}
