import { ByteWriter } from '../../base/ByteWriter';
import { discoveryMagic } from '../../device/protocol';

/** Little-endian, behind the letters. */
const FRAME_CODE = 0x5000;

/** As much as one universe holds. */
export const BLOCK_LENGTH = 512;

const SEQUENCE_LENGTH = 255;

export interface FramePlace {
  /** Where the output's first block goes; the others follow. */
  universe: number;
  /** A number that all blocks of one frame have. */
  sequence: number;
}

/** Hides the colors of one frame: any number from 1 to 254. */
export const newFrameMask = (): number => 1 + Math.floor(Math.random() * 254);

/** The colors of one output, as a light in streaming mode takes them. */
export function frameDatagrams(
  colors: Uint8Array,
  { universe, sequence }: FramePlace,
  mask: number,
  /** What the light's packets are masked with. */
  maskByte: number,
): Uint8Array[] {
  const datagrams: Uint8Array[] = [];
  for (let start = 0; start < colors.length; start += BLOCK_LENGTH) {
    const block = colors.subarray(start, start + BLOCK_LENGTH);
    const address = universe + datagrams.length;
    const header = new ByteWriter()
      .bytes(discoveryMagic)
      .u16(FRAME_CODE, true)
      .u8(0)
      .u8(mask ^ maskByte)
      .u16(0)
      .u8(sequence % SEQUENCE_LENGTH)
      .u8(0)
      .lowByte(address)
      .u8((address >> 8) & 0x7f)
      .u16(block.length)
      .toBytes();
    const datagram = new Uint8Array(header.length + block.length);
    datagram.set(header);
    for (let index = 0; index < block.length; index += 1) {
      datagram[header.length + index] = (block[index] as number) ^ mask;
    }
    datagrams.push(datagram);
  }
  return datagrams;
}
