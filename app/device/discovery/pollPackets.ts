/*
 * Builds the packet that asks controllers on the network to report, and turns a reply into a
 * sighting. A reply carries the same identity bytes as an advertisement, so the advertisement
 * reader decodes them, and the name follows with its length in front.
 */
import { ByteReader } from '../../base/ByteReader';
import { ByteWriter } from '../../base/ByteWriter';
import { MAKER_ID } from '../../store/deviceCode';
import { DISCOVERY_POLL, DISCOVERY_REPLY, discoveryMagic } from '../protocol';
import { readAdvertisement } from './advertisement';
import type { Sighting } from './Sighting';

/**
 * Behind the magic come a code of 2 bytes and a field of 4.
 */
const HEADER_LENGTH = discoveryMagic.length + 6;
const REPLY_PADDING = 5;
/** Model, status and hardware address, as in a short advertisement. */
const IDENTITY_LENGTH = 8;
const pollPayload = [0x02, 0xe0];

export const poll = new ByteWriter()
  .bytes(discoveryMagic)
  .u16(DISCOVERY_POLL, true)
  .u32(0)
  .bytes(pollPayload)
  .toBytes();

/** Reads a controller's answer to a poll; other datagrams, and broken ones, give nothing. */
export function readPollReply(data: Uint8Array, address: string): Sighting | undefined {
  const reader = new ByteReader(data);
  // The last 1 is the byte with the name's length. The name itself can only be checked once that
  // has been read.
  if (!reader.has(HEADER_LENGTH + REPLY_PADDING + IDENTITY_LENGTH + 1)) return undefined;
  const magic = reader.bytes(discoveryMagic.length);
  if (!discoveryMagic.every((byte, index) => byte === magic[index])) return undefined;
  if (reader.u16(true) !== DISCOVERY_REPLY) return undefined;
  reader.skip(4 + REPLY_PADDING);
  // The reply leaves out the maker's number, which is put in front here to give the record the
  // form that readAdvertisement is handed.
  const record = new ByteWriter().u16(MAKER_ID).bytes(reader.bytes(IDENTITY_LENGTH)).toBytes();
  const identity = readAdvertisement(record);
  const nameLength = reader.u8();
  if (!identity || !reader.has(nameLength)) return undefined;
  return {
    code: identity.code,
    model: identity.model,
    name: nameOf(reader.bytes(nameLength)),
    address,
    heardAt: performance.now(),
  };
}

/**
 * Without fatal, broken bytes would turn into replacement characters instead of throwing.
 */
const strictUtf8 = new TextDecoder('utf-8', { fatal: true });

function nameOf(bytes: Uint8Array): string {
  try {
    // Zeros go first, since trim doesn't count them as space: “Lamp ” with two zeros behind it
    // becomes “Lamp”.
    return strictUtf8.decode(bytes).replace(/\0+$/, '').trim();
  } catch {
    // followNames passes over exactly this word, so a change here has to be made there too.
    return 'Unknown';
  }
}
