/** Thrown when a layout asks for more bytes than there are. */
export class EndOfBytesException extends Error {
  constructor(wanted: number, left: number) {
    super(`${wanted} bytes wanted, ${left} left`);
    this.name = 'EndOfBytesException';
  }
}

const utf8 = new TextDecoder();

/** Reads a layout from front to back; big-endian unless asked otherwise. */
export class ByteReader {
  readonly #bytes: Uint8Array;
  readonly #view: DataView;
  #position = 0;

  constructor(bytes: Uint8Array | readonly number[]) {
    this.#bytes = bytes instanceof Uint8Array ? bytes : Uint8Array.from(bytes);
    this.#view = new DataView(this.#bytes.buffer, this.#bytes.byteOffset, this.#bytes.byteLength);
  }

  get position(): number {
    return this.#position;
  }

  get left(): number {
    return this.#bytes.length - this.#position;
  }

  has(count: number): boolean {
    return this.left >= count;
  }

  u8(): number {
    return this.#view.getUint8(this.#take(1));
  }

  u16(littleEndian = false): number {
    return this.#view.getUint16(this.#take(2), littleEndian);
  }

  u24(): number {
    const high = this.u8();
    return (high << 16) | this.u16();
  }

  u32(littleEndian = false): number {
    return this.#view.getUint32(this.#take(4), littleEndian);
  }

  /** A copy, so that the record outlives the datagram it came from. */
  bytes(count: number): Uint8Array {
    const start = this.#take(count);
    return this.#bytes.slice(start, start + count);
  }

  rest(): Uint8Array {
    return this.bytes(this.left);
  }

  /** Characters cut in the middle become the replacement character. */
  text(byteCount: number): string {
    return utf8.decode(this.bytes(byteCount));
  }

  /** A fixed-width text, filled up with zero bytes. */
  paddedText(byteCount: number): string {
    const bytes = this.bytes(byteCount);
    const end = bytes.indexOf(0);
    return utf8.decode(end < 0 ? bytes : bytes.subarray(0, end));
  }

  skip(count: number): void {
    this.#take(count);
  }

  #take(count: number): number {
    if (!this.has(count)) throw new EndOfBytesException(count, this.left);
    const start = this.#position;
    this.#position += count;
    return start;
  }
}
