const utf8 = new TextEncoder();

/** Writes a layout from front to back; big-endian unless asked otherwise. */
export class ByteWriter {
  readonly #bytes: number[] = [];

  get length(): number {
    return this.#bytes.length;
  }

  u8(value: number): this {
    this.#bytes.push(value & 0xff);
    return this;
  }

  u16(value: number, littleEndian = false): this {
    return littleEndian ? this.u8(value).u8(value >> 8) : this.u8(value >> 8).u8(value);
  }

  u24(value: number): this {
    return this.u8(value >> 16).u16(value);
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
