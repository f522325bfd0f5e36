/*
 * Writes images through FirmwareFrames to a small loader built here, which records what reaches
 * it. That loader reads a block's length from the block's first frame, counts the data down and
 * answers only when nothing is missing. The tests then compare data, block lengths, frame lengths
 * and frame numbers with what the limits call for, and make the loader refuse a block.
 */
import { expect, it, vi } from 'vitest';
import { FirmwareFrames, type FrameLimits } from './FirmwareFrames';

/** A controller that tells its limits and keeps what it gets. */
function loader(
  { startAddress, blockLength = Number.POSITIVE_INFINITY }: FrameLimits,
  size: number,
) {
  const frames: number[][] = [];
  const kept: number[] = [];
  const blocks: number[] = [];
  let missing = 0;
  // Set anew by nextPacket, so the writer has to listen before it sends the frame that ends a
  // block; otherwise the answer goes to a function that drops it.
  let tell: (answer: Uint8Array) => void = () => undefined;
  /** Of the answers to its blocks. */
  const refuses = vi.fn(() => false);
  const link = {
    async send([frame = new Uint8Array()]: readonly Uint8Array[]) {
      frames.push([...frame]);
      const isFirst = frame[0] === 0xa0;
      if (isFirst) {
        const header = new DataView(frame.buffer);
        expect(header.getUint32(2, true)).toBe(startAddress);
        missing = header.getUint32(6, true);
        expect(missing).toBeLessThanOrEqual(blockLength);
        blocks.push(missing);
      }
      const data = frame.subarray(isFirst ? 10 : 2);
      kept.push(...data);
      missing -= data.length;
      if (missing > 0) return;
      const isWhole = startAddress + kept.length === size;
      const status = refuses() ? 3 : isWhole ? 0xff : 0;
      tell(Uint8Array.of(0x90, frame[1] as number, status));
    },
    nextPacket: () =>
      new Promise<Uint8Array>((resolve) => {
        tell = resolve;
      }),
  };
  return { link, frames, kept, blocks, refuses };
}

const image = Uint8Array.from({ length: 1000 }, (_, index) => index * 7);

// In the second case a block of 400 begins with 244 - 10 = 234 bytes of data; the other 166 need a
// frame of 168, since later headers take only 2 bytes.
it.each<[string, FrameLimits, number[], number[]]>([
  ['one block', { startAddress: 0, frameLength: 244 }, [1000], [244, 244, 244, 244, 42]],
  [
    'blocks, from where it stopped',
    { startAddress: 300, blockLength: 400, frameLength: 244 },
    [400, 300],
    [244, 168, 244, 68],
  ],
  [
    'a last block of a single frame',
    { startAddress: 0, blockLength: 900, frameLength: 512 },
    [900, 100],
    [512, 400, 110],
  ],
])('an image goes out in %s', async (_, limits, blocks, lengths) => {
  const target = loader(limits, image.length);
  const onProgress = vi.fn();
  await new FirmwareFrames(target.link).writeImage(image, limits, onProgress);
  expect(target.kept).toEqual([...image.subarray(limits.startAddress)]);
  expect(target.blocks).toEqual(blocks);
  expect(target.frames.map(({ length }) => length)).toEqual(lengths);
  expect(target.frames.map(([, number]) => number)).toEqual(lengths.map((__, index) => index));
  expect(onProgress).toHaveBeenLastCalledWith(1000, 1000);
});

it('stops at a block that is refused', async () => {
  const limits = { startAddress: 0, blockLength: 100, frameLength: 60 };
  const target = loader(limits, image.length);
  target.refuses.mockReturnValueOnce(false).mockReturnValueOnce(true);
  const firmware = new FirmwareFrames(target.link);
  // Each block of 100 takes two frames, so the second block ends with frame number 3. 0x90 reads
  // as 144, and the last 3 is the status of the refusal.
  await expect(firmware.writeImage(image, limits)).rejects.toThrow('[144, 3, 3]');
  expect(target.kept).toHaveLength(200);
});
