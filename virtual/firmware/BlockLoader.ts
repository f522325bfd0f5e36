/*
 * Plays the receiving end of a firmware update in blocks. Until the unlock sequence has come,
 * packets are just compared with it; later ones carry a command and a running number. ABOUT names
 * the coming image and is answered with the place to go on from, BLOCK opens a block, and MORE
 * brings the rest of it. Whole blocks gather in `kept` until the image has its full length, and
 * its digest then decides whether it is installed.
 */
import { createHash } from 'node:crypto';
import { ByteReader } from '../../app/base/ByteReader';
import { ByteWriter } from '../../app/base/ByteWriter';
import type { VirtualController } from '../controllers/VirtualController';
import { readImage } from './image';
import { install } from './install';
import type { RadioLoader, SayThrough } from './RadioLoader';

const SERVICE = '0000FF12-0000-1000-8000-00805F9B34FB';
const IN = '0000FF15-0000-1000-8000-00805F9B34FB';
const OUT = '0000FF14-0000-1000-8000-00805F9B34FB';

const ABOUT = 0x91;
const BLOCK = 0xa0;
const MORE = 0x20;
const TAKEN = 0x90;
const GO_ON = 0;
const WRONG = 3;
const DONE = 0xff;

/** Takes firmware in blocks, and goes on with the first that it hasn't got. */
export class BlockLoader implements RadioLoader {
  readonly characteristics = { [SERVICE]: [IN, OUT] };
  /** What it asks for. */
  blockLength = 4096;
  packetLength = 244;
  /** Where it wants to go on, when it is mistaken about that. */
  startsAt: number | undefined;
  /** Of the image that is coming, all whole blocks. */
  kept: number[] = [];
  readonly #controller: VirtualController;
  readonly #unlockSequence: string;
  #isUnlocked = false;
  #number = 0;
  #coming = '';
  #start = 0;
  #blockLeft = 0;
  #block: number[] = [];

  constructor(controller: VirtualController, unlockSequence: string) {
    this.#controller = controller;
    this.#unlockSequence = unlockSequence;
  }

  /**
   * `kept` and the name of the image stay, so that after a new link the upload can go on behind
   * the last whole block.
   */
  linkEnded(): void {
    this.#isUnlocked = false;
    this.#number = 0;
    this.#blockLeft = 0;
  }

  take(_: string, packet: Uint8Array, say: SayThrough): void {
    if (!this.#isUnlocked) {
      // The comparison is with lower-case hex digits, so the sequence must be given in them. No
      // answer is sent either way.
      this.#isUnlocked = Buffer.from(packet).toString('hex') === this.#unlockSequence;
      return;
    }
    const reader = new ByteReader(packet);
    const command = reader.u8();
    const number = reader.u8();
    const answer = (status: number) => say(OUT, Uint8Array.of(TAKEN, number, status));
    const isNext = number === this.#number && packet.length <= this.packetLength;
    // Follows the number that came, even a wrong one: if 7 comes instead of 5, that packet is
    // refused and 8 is expected next. After 255 comes 0.
    this.#number = (number + 1) & 0xff;
    if (command === ABOUT && isNext) {
      say(OUT, this.#about(number, reader));
      return;
    }
    if (command === BLOCK && isNext && this.#blockLeft === 0) {
      const start = reader.u32(true);
      this.#blockLeft = reader.u32(true);
      this.#block = [];
      if (start !== this.#start || this.#blockLeft > this.blockLength) answer(WRONG);
      // What was there before is overwritten from now on.
      this.#controller.waitsForFirmware = true;
    } else if (command !== MORE || !isNext || this.#blockLeft === 0) {
      answer(WRONG);
      return;
    }
    this.#takeData(reader.rest(), answer);
  }

  #about(number: number, reader: ByteReader): Uint8Array {
    reader.skip(2);
    const coming = Buffer.from(reader.rest()).toString('hex');
    // Blocks of another image must not be mixed with the new one.
    if (coming !== this.#coming) this.kept = [];
    this.#coming = coming;
    this.#start = this.startsAt ?? this.kept.length;
    return new ByteWriter()
      .bytes([ABOUT, number, 2])
      .u32(this.#start, true)
      .u32(this.blockLength, true)
      .u16(this.packetLength, true)
      .u8(1)
      .toBytes();
  }

  #takeData(data: Uint8Array, answer: (status: number) => void): void {
    this.#block.push(...data);
    this.#blockLeft -= data.length;
    // No answer before the block is complete; the sender learns of success once per block.
    if (this.#blockLeft > 0) return;
    this.kept.push(...this.#block);
    const { version, length } = readImage(this.kept);
    if (this.kept.length < length) {
      answer(GO_ON);
      return;
    }
    const image = Uint8Array.from(this.kept);
    const digest = createHash('md5').update(image).digest('hex');
    // The name of the image has to end with the first four bytes of its MD5 digest. If it doesn't,
    // all blocks are dropped and the upload starts over.
    const isWhole = this.#coming.endsWith(digest.slice(0, 8));
    answer(isWhole ? DONE : WRONG);
    if (isWhole) install(this.#controller, image, version);
    else this.kept = [];
  }
}
