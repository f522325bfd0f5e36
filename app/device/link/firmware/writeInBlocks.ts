import { ByteReader } from '../../../base/ByteReader';
import { ByteWriter } from '../../../base/ByteWriter';
import { md5 } from '../../../base/md5';
import { pause } from '../../../base/waiting';
import { bytesText } from '../../command/bytesText';
import type { TransferProgress } from '../pieces';
import { FirmwareFrames, type FrameLimits, SMALLEST_FRAME } from './FirmwareFrames';
import { type LoaderLink, LoaderRefusalException } from './LoaderLink';

const UNLOCK_MS = 80;

const INFORMATION = 0x91;
const ABOUT_IMAGE = 2;
/** Version and digest of the image that is coming. */
const ABOUT_LENGTH = 6;
const DIGEST_BYTES = 4;
const ANSWER_LENGTH = 14;
const ALLOWED = 1;
const UNLIMITED = 0xffff_ffff;

export interface BlockImage {
  version: number;
  image: Uint8Array;
  /** Without it, the loader listens to nobody. */
  unlockSequence: Uint8Array;
  /** The most that the link carries in one write. */
  packetLength: number;
}

/** Writes those blocks of the image that the loader doesn't have yet: after a break, that is the rest. */
export async function writeInBlocks(
  link: LoaderLink,
  { version, image, unlockSequence, packetLength }: BlockImage,
  onProgress?: TransferProgress,
): Promise<void> {
  await link.send([unlockSequence]);
  await pause(UNLOCK_MS);
  const frames = new FirmwareFrames(link);
  const about = new ByteWriter()
    .u8(ABOUT_IMAGE)
    .u8(ABOUT_LENGTH)
    .u16(version, true)
    .bytes(md5(image).subarray(0, DIGEST_BYTES));
  const limits = readLimits(await frames.ask(INFORMATION, about.toBytes()));
  const frameLength = Math.min(limits.frameLength, packetLength);
  // A mistake here would go on for ever, or ruin what is in the controller's memory.
  if (
    frameLength < SMALLEST_FRAME ||
    limits.blockLength === 0 ||
    limits.startAddress > image.length
  ) {
    throw new LoaderRefusalException(
      `The loader asks for what can’t be: ${JSON.stringify(limits)}`,
    );
  }
  await frames.writeImage(image, { ...limits, frameLength }, onProgress);
}

function readLimits(answer: Uint8Array): FrameLimits {
  const [command, , about] = answer;
  if (answer.length !== ANSWER_LENGTH || command !== INFORMATION || about !== ABOUT_IMAGE) {
    throw new LoaderRefusalException(`The loader tells nothing of itself: ${bytesText(answer)}`);
  }
  const reader = new ByteReader(answer.subarray(3));
  const startAddress = reader.u32(true);
  const blockLength = reader.u32(true);
  const frameLength = reader.u16(true);
  if (reader.u8() !== ALLOWED) throw new LoaderRefusalException('The light wants no firmware now');
  return {
    startAddress,
    blockLength: blockLength === UNLIMITED ? undefined : blockLength,
    frameLength,
  };
}
