import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { ByteReader } from '../../app/base/ByteReader';
import type { VirtualController } from '../controllers/VirtualController';
import { checksumOf } from '../wire/numbers';
import { readImage } from './image';
import { install } from './install';
import type { RadioLoader, SayThrough } from './RadioLoader';

const characteristic = (number: number) => `5833FF0${number}-9B8B-5191-6142-22A4536EF123`;
const SERVICE = characteristic(1);
const COMMANDS = characteristic(2);
const ANSWERS = characteristic(3);
const IMAGE = characteristic(4);

/** The three steps of the greeting, and what each is answered with. */
const greetings = {
  light: { 5: 0x71, 6: 0x72, 7: 0x73 },
  loader: { 6: 0x8b, 7: 0x8c, 8: 0x8d },
} as Record<'light' | 'loader', Record<number, number>>;

const COUNT = 1;
const SEGMENT = 2;
const END = 4;

interface KeptSegment {
  place: number;
  address: number;
  length: number;
  check: Uint8Array;
  data: number[];
}

export interface SegmentLoaderOptions {
  /** Without a key, it takes firmware from everyone. */
  key: string | undefined;
  packetsOfBlock?: number;
}

/** Restarts to take firmware, in segments, and then does nothing else until it has all of them. */
export class SegmentLoader implements RadioLoader {
  readonly #controller: VirtualController;
  readonly #key: Buffer | undefined;
  readonly #packetsOfBlock: number;
  /** What it has got of the image that is coming. */
  segments: KeptSegment[] = [];
  /** Says no to the block with this number, counted from 0, or wants to have it once more. */
  answers = new Map<number, number[]>();
  #blocks = 0;
  #count = 0;
  #packets = 0;
  #blockStart = 0;
  #own = Buffer.alloc(0);
  #theirs = Buffer.alloc(0);
  #stepsTaken = 0;
  #isOpen = false;

  constructor(controller: VirtualController, { key, packetsOfBlock = 16 }: SegmentLoaderOptions) {
    this.#controller = controller;
    this.#key = key === undefined ? undefined : Buffer.from(key, 'hex');
    this.#packetsOfBlock = packetsOfBlock;
  }

  get characteristics() {
    const { waitsForFirmware } = this.#controller;
    return { [SERVICE]: [COMMANDS, ANSWERS, ...(waitsForFirmware ? [IMAGE] : [])] };
  }

  linkEnded(): void {
    this.#stepsTaken = 0;
    this.#isOpen = false;
    this.segments = [];
  }

  take(from: string, packet: Uint8Array, say: SayThrough): void {
    const answer = (...bytes: number[]) => say(ANSWERS, Uint8Array.from(bytes));
    if (from === IMAGE) this.#takeImage(packet, answer);
    else if (packet.length === 17) this.#greet(packet, answer);
    else if (packet[0] === 1 && packet[1] === 2 && packet.length === 2) this.#begin();
    else if (this.#isOpen) this.#obey(packet, answer);
  }

  #greet([step = 0, ...block]: Uint8Array, answer: (...bytes: number[]) => void): void {
    const greeting = greetings[this.#controller.waitsForFirmware ? 'loader' : 'light'];
    const code = greeting[step];
    if (!this.#key || code === undefined) return;
    const first = Number(Object.keys(greeting)[0]);
    if (step === first) {
      this.#theirs = aes(createDecipheriv, this.#key, block);
      this.#own = randomBytes(16);
      this.#stepsTaken = 1;
      answer(code, ...aes(createCipheriv, this.#key, this.#own));
    } else if (step === first + 1 && this.#theirs.equals(Uint8Array.from(block))) {
      this.#stepsTaken = 2;
      answer(code, ...this.#own);
    } else if (step === first + 2) {
      const proof = aes(createCipheriv, this.#key, aes(createCipheriv, this.#theirs, this.#own));
      if (!proof.equals(Uint8Array.from(block)) || this.#stepsTaken !== 2) return;
      this.#stepsTaken = 3;
      answer(code, ...proof);
    }
  }

  #begin(): void {
    if (this.#key && this.#stepsTaken !== 3) return;
    const controller = this.#controller;
    if (controller.waitsForFirmware) this.#isOpen = true;
    else {
      controller.restart(() => {
        controller.waitsForFirmware = true;
      });
    }
  }

  #obey(packet: Uint8Array, answer: (...bytes: number[]) => void): void {
    const reader = new ByteReader(packet);
    const command = reader.u8();
    if (command === COUNT) {
      this.#count = reader.u8();
      this.segments = [];
      this.#blocks = 0;
      answer(0, 0x81);
    } else if (command === SEGMENT) {
      const isNext = reader.u8() === this.segments.length && this.#count > this.segments.length;
      const [place, address, length] = [reader.u32(true), reader.u32(true), reader.u32(true)];
      const isFree = this.segments.every(
        (other) => place >= other.place + other.length || place + length <= other.place,
      );
      if (!isNext || !isFree) {
        answer(0, 0xee);
        return;
      }
      this.segments.push({ place, address, length, check: reader.bytes(4), data: [] });
      this.#packets = 0;
      this.#blockStart = 0;
      answer(0, 0x84);
    } else if (command === END) answer(0, 0x86);
  }

  #takeImage(packet: Uint8Array, answer: (...bytes: number[]) => void): void {
    const segment = this.segments.at(-1);
    if (!segment) return;
    const { data, length } = segment;
    data.push(...packet);
    this.#packets += 1;
    const isWhole = data.length >= length;
    if (!isWhole && this.#packets < this.#packetsOfBlock) return;
    this.#packets = 0;
    const given = this.answers.get(this.#blocks);
    if (given) {
      this.answers.delete(this.#blocks);
      data.length = this.#blockStart;
      answer(...given);
      return;
    }
    this.#blocks += 1;
    this.#blockStart = data.length;
    if (!isWhole) answer(0, 0x87);
    else if (!this.#isRight(segment)) answer(0, 0xee);
    else if (this.segments.length < this.#count) answer(0, 0x85);
    else {
      answer(0, 0x83);
      const image = Uint8Array.from(this.segments.flatMap((each) => each.data));
      install(this.#controller, image, readImage(image).version);
    }
  }

  #isRight({ data, length, check }: KeptSegment): boolean {
    if (data.length !== length) return false;
    const bytes = Uint8Array.from(data);
    if (this.#key) return bytes.slice(-4).every((byte, index) => byte === check[index]);
    return checksumOf(bytes, 0) === new ByteReader(check).u32(true);
  }
}

function aes(
  make: typeof createCipheriv | typeof createDecipheriv,
  key: Uint8Array,
  block: ArrayLike<number>,
): Buffer<ArrayBuffer> {
  const cipher = make('aes-128-ecb', key, null).setAutoPadding(false);
  return Buffer.concat([cipher.update(Uint8Array.from(block)), cipher.final()]);
}
