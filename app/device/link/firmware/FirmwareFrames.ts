import { ByteWriter } from '../../../base/ByteWriter';
import { bytesText } from '../../command/bytesText';
import type { TransferProgress } from '../pieces';
import { answerTo, type LoaderLink, LoaderRefusalException } from './LoaderLink';

const FIRST_OF_BLOCK = 0xa0;
const FURTHER = 0x20;
const ACKNOWLEDGED = 0x90;
const MORE_WANTED = 0;
const ALL_TAKEN = 0xff;

/** The command and the frame's number. */
const FRAME_HEADER_LENGTH = 2;
/** Where the transfer begins and how long the block is, four bytes each. */
const BLOCK_HEADER_LENGTH = 8;

/** A frame must have room for both headers and something behind them. */
export const SMALLEST_FRAME = FRAME_HEADER_LENGTH + BLOCK_HEADER_LENGTH + 1;

/** What the controller has asked for. */
export interface FrameLimits {
  /** What comes before in the image is there already. */
  startAddress: number;
  /** The rest of the image is one block when absent. */
  blockLength?: number | undefined;
  /** Of a frame, its header included. */
  frameLength: number;
}

/**
 * Writes firmware to controllers that take it in numbered frames. They acknowledge blocks of frames, not each frame.
 * The end of a block with a single frame is waited for, too: without the controller's word, nobody knows whether it
 * has the image.
 */
export class FirmwareFrames {
  readonly #link: LoaderLink;
  #number = 0;

  constructor(link: LoaderLink) {
    this.#link = link;
  }

  async writeImage(
    image: Uint8Array,
    { startAddress, blockLength = Number.POSITIVE_INFINITY, frameLength }: FrameLimits,
    onProgress?: TransferProgress,
  ): Promise<void> {
    const total = image.length;
    let sent = startAddress;
    while (sent < total) {
      const blockEnd = Math.min(sent + blockLength, total);
      const header = new ByteWriter()
        .u32(startAddress, true)
        .u32(blockEnd - sent, true)
        .toBytes();
      let [command, before] = [FIRST_OF_BLOCK, header];
      while (sent < blockEnd) {
        const room = frameLength - FRAME_HEADER_LENGTH - before.length;
        const data = image.subarray(sent, Math.min(sent + room, blockEnd));
        sent += data.length;
        const frame = Uint8Array.of(...before, ...data);
        if (sent < blockEnd) await this.#write(command, frame);
        else checkAnswer(await this.ask(command, frame), sent < total ? MORE_WANTED : ALL_TAKEN);
        onProgress?.(sent, total);
        [command, before] = [FURTHER, new Uint8Array()];
      }
    }
  }

  /** Gives what the controller says to it. */
  ask(command: number, data: Uint8Array): Promise<Uint8Array> {
    return answerTo(this.#link, () => this.#write(command, data));
  }

  #write(command: number, data: Uint8Array): Promise<void> {
    const frame = Uint8Array.of(command, this.#number, ...data);
    this.#number = (this.#number + 1) & 0xff;
    return this.#link.send([frame]);
  }
}

function checkAnswer(answer: Uint8Array, expected: number): void {
  const [command, , status] = answer;
  if (answer.length !== 3 || command !== ACKNOWLEDGED || status !== expected) {
    throw new LoaderRefusalException(`Instead of an acknowledgement: ${bytesText(answer)}`);
  }
}
