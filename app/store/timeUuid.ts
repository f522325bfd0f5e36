import { hexOf } from '../base/digits';

/** Between the start of the Gregorian calendar, from which the time in a UUID counts, and 1970. */
const EPOCH_OFFSET_MS = 12_219_292_800_000n;

/** A new time-based UUID (version 1). The node is random: the phone's address stays private. */
export function timeUuid(): string {
  const random = crypto.getRandomValues(new Uint8Array(10));
  const fraction = BigInt(((random[8] as number) << 8) | (random[9] as number)) % 10_000n;
  const time = (BigInt(Date.now()) + EPOCH_OFFSET_MS) * 10_000n + fraction;
  const digits = time.toString(16).padStart(15, '0');
  const clock = ((random[0] as number) & 0x3f) | 0x80;
  // The multicast bit tells a random node from a real network address.
  const node = [(random[2] as number) | 0x01, ...random.subarray(3, 8)];
  return [
    digits.slice(7),
    digits.slice(3, 7),
    `1${digits.slice(0, 3)}`,
    hexOf([clock, random[1] as number]),
    hexOf(node),
  ].join('-');
}
