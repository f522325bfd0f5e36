import { ByteWriter } from '../../../base/ByteWriter';
import { logDebug } from '../../../base/log';
import { TimeoutException } from '../../../base/waiting';
import { bytesText } from '../../command/bytesText';
import { splitIntoPackets } from '../../command/PacketCodec';
import { crc16 } from '../../protocol';
import type { TransferProgress } from '../pieces';
import type { Segment } from './hexImage';
import { answerTo, ask, type LoaderLink, LoaderRefusalException } from './LoaderLink';

const command = { count: 1, segment: 2, end: 4 };

/** What the loader says, always behind a zero byte but for the last one. */
const taken = { count: 0x81, image: 0x83, header: 0x84, segment: 0x85, block: 0x87 };
const AGAIN: readonly number[] = [0x68, 0x87];

const PACKETS_OF_BLOCK = 16;
/** A light with older firmware answers only after so many. */
const PACKETS_OF_LONG_BLOCK = 32;
const RESULT_MS = 15_000;
const REPEATS = 3;

/** In this range, a segment stays at the address that it names; all others stand one behind the other. */
const FIXED_FROM = 0x1100_0000;
const FIXED_TO = 0x1107_ffff;

/** Behind the data of a segment, the loader keeps what it needs to check it. */
const CHECK_LENGTH = { withKey: 4, withoutKey: 8 };
const CHECK_BYTES = 4;

export interface SegmentLink extends LoaderLink {
  sendImage(packets: readonly Uint8Array[]): Promise<void>;
}

export interface SegmentedImage {
  segments: readonly Segment[];
  /** The image carries its own checks, which only the key can make. */
  hasKey: boolean;
  /** The most that the link carries in one write. */
  packetLength: number;
}

/** Writes an image from its beginning. When it resolves, the loader has all of it. */
export async function writeSegments(
  link: SegmentLink,
  { segments, hasKey, packetLength }: SegmentedImage,
  onProgress?: TransferProgress,
): Promise<void> {
  const total = segments.reduce((sum, { data }) => sum + data.length, 0);
  const places = placesOf(segments, hasKey);
  const send = (data: Uint8Array) => sendBlock(link, data, packetLength);
  let blockLength = PACKETS_OF_BLOCK * packetLength;
  let sent = 0;

  expectTaken(await ask(link, Uint8Array.of(command.count, segments.length, 0)), taken.count);
  for (const [index, segment] of segments.entries()) {
    const { data } = segment;
    const header = headerOf(index, segment, places[index] as number, hasKey);
    expectTaken(await ask(link, header), taken.header);
    const isLast = index === segments.length - 1;
    for (let start = 0, end = 0; start < data.length; start = end) {
      end = Math.min(start + blockLength, data.length);
      let result = await send(data.subarray(start, end)).catch((error) => {
        if (sent > 0 || end === data.length || !(error instanceof TimeoutException)) throw error;
        // Silence at the first block: an older light, which waits for as many packets again.
        const middle = end;
        blockLength = PACKETS_OF_LONG_BLOCK * packetLength;
        end = Math.min(start + blockLength, data.length);
        return send(data.subarray(middle, end));
      });
      for (let left = REPEATS; left > 0 && isSame(result, AGAIN); left -= 1) {
        logDebug('writeSegments', `block write retry: ${left}`);
        result = await send(data.subarray(start, end));
      }
      const whole = isLast ? taken.image : taken.segment;
      expectTaken(result, end === data.length ? whole : taken.block);
      sent += end - start;
      onProgress?.(sent, total);
    }
  }
}

/** Lets the light start with what it has got. It does so, too, when the link ends. */
export async function endLoader(link: LoaderLink): Promise<void> {
  await ask(link, Uint8Array.of(command.end, 1)).catch((error) =>
    logDebug('writeSegments', `no farewell: ${error}`),
  );
}

/** Gives what the loader says of the block. */
function sendBlock(
  link: SegmentLink,
  block: Uint8Array,
  packetLength: number,
): Promise<Uint8Array> {
  const packets = splitIntoPackets(block, packetLength);
  return answerTo(link, () => link.sendImage(packets), RESULT_MS);
}

function placesOf(segments: readonly Segment[], hasKey: boolean): number[] {
  let free = 0;
  return segments.map(({ address, data }) => {
    if (address >= FIXED_FROM && address <= FIXED_TO) return address;
    const place = free;
    free += data.length + (hasKey ? CHECK_LENGTH.withKey : CHECK_LENGTH.withoutKey);
    return place;
  });
}

function headerOf(index: number, { address, data }: Segment, place: number, hasKey: boolean) {
  const header = new ByteWriter().u8(command.segment).u8(index);
  header.u32(place, true).u32(address, true).u32(data.length, true);
  if (hasKey) header.bytes(data.slice(-CHECK_BYTES));
  else header.u32(crc16(data, 0), true);
  return header.toBytes();
}

function expectTaken(answer: Uint8Array, code: number): void {
  if (isSame(answer, [0, code])) return;
  throw new LoaderRefusalException(`The loader wants no more: ${bytesText(answer)}`);
}

function isSame(answer: Uint8Array, bytes: readonly number[]): boolean {
  return answer.length === bytes.length && bytes.every((byte, index) => byte === answer[index]);
}
