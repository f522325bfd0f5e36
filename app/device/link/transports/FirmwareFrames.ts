import { ByteWriter } from '../../../base/ByteWriter';
import type { Listener, Unsubscribe } from '../../../base/events';
import { within } from '../../../base/waiting';
import { logDebug } from '../../../shell/log';
import {
  DeviceConnectionException,
  TavikException,
  TavikParseException,
} from '../../command/DeviceExceptions';
import { listText } from '../../command/listText';
import type { TransferProgress } from '../pieces';

const FIRST_OF_BLOCK = 0xa0;
const FURTHER = 0x20;
const ACKNOWLEDGED = 0x90;
const MORE_WANTED = 0;
const ALL_TAKEN = 0xff;

/** The command and the frame's number. */
const FRAME_HEADER_LENGTH = 2;
/** Where the transfer begins and how long the block is, four bytes each. */
const BLOCK_HEADER_LENGTH = 8;

const ANSWER_MS = 10_000;

/** A radio link to the update service of a controller. */
export interface FrameLink {
  write(frame: Uint8Array, waitForResponse: boolean): Promise<boolean>;
  onValue(listener: Listener<Uint8Array>): Unsubscribe;
}

/** What the controller has asked for. */
export interface FrameLimits {
  /** What comes before in the image is there already. */
  startAddress: number;
  /** The rest of the image is one block when absent. */
  blockLength?: number;
  /** Of a frame, its header included. */
  frameLength: number;
}

/**
 * Writes firmware for controllers that take it in numbered frames. They acknowledge a block of
 * frames, not each of them.
 */
export class FirmwareFrames {
  readonly #link: FrameLink;
  readonly #signal: AbortSignal | undefined;
  #number = 0;

  /** Nothing more is written once the signal is aborted. */
  constructor(link: FrameLink, signal?: AbortSignal) {
    this.#link = link;
    this.#signal = signal;
  }

  async writeImage(
    image: Uint8Array,
    { startAddress, blockLength = Number.POSITIVE_INFINITY, frameLength }: FrameLimits,
    onProgress?: TransferProgress,
  ): Promise<void> {
    const total = image.length;
    let sent = startAddress;
    const next = (length: number) => {
      const data = image.subarray(sent, sent + length);
      sent += data.length;
      return data;
    };
    while (sent < total) {
      const blockEnd = Math.min(sent + blockLength, total);
      const header = new ByteWriter().u32(startAddress, true).u32(blockEnd - sent, true);
      const first = next(
        Math.min(blockEnd - sent, frameLength - FRAME_HEADER_LENGTH - BLOCK_HEADER_LENGTH),
      );
      await this.write(FIRST_OF_BLOCK, header.bytes(first).toBytes());
      onProgress?.(sent, total);
      while (sent < blockEnd) {
        const data = next(Math.min(blockEnd - sent, frameLength - FRAME_HEADER_LENGTH));
        if (sent < blockEnd) await this.write(FURTHER, data);
        else checkAnswer(await this.ask(FURTHER, data), sent < total ? MORE_WANTED : ALL_TAKEN);
        onProgress?.(sent, total);
      }
    }
  }

  /** Gives what the controller says to it. */
  async ask(command: number, data: Uint8Array): Promise<Uint8Array> {
    let stopListening: Unsubscribe = () => undefined;
    const answer = new Promise<Uint8Array>((resolve) => {
      stopListening = this.#link.onValue(resolve);
    });
    try {
      await this.write(command, data);
      return await within(ANSWER_MS, answer);
    } finally {
      stopListening();
    }
  }

  async write(command: number, data: Uint8Array): Promise<void> {
    this.#signal?.throwIfAborted();
    const frame = Uint8Array.of(command, this.#number, ...data);
    this.#number = (this.#number + 1) & 0xff;
    if (!(await this.#link.write(frame, true))) {
      throw new DeviceConnectionException('The radio has not sent the frame');
    }
  }
}

function checkAnswer(answer: Uint8Array, expected: number): void {
  const [command, , status = -1] = answer;
  if (answer.length !== 3 || command !== ACKNOWLEDGED) {
    throw new TavikParseException(`No acknowledgement: ${listText(answer)}`);
  }
  if (status === expected) return;
  logDebug('FirmwareFrames', `block refused: ${status}`);
  throw new TavikException(status, 'The controller has not taken the firmware');
}
