/**
 * What the virtual controllers know of the wire. The app has numbers of its own for the same
 * things: a wrong one on either side shows, since the two then no longer understand each other.
 */

/** Begins what a controller sends around for every radio to hear. */
export const MAKER_ID = 0x514d;

export const COMMAND_PORT = 8587;
export const DISCOVERY_PORT = 6454;

/** "TavNet" */
export const DISCOVERY_LETTERS: readonly number[] = [0x54, 0x61, 0x76, 0x4e, 0x65, 0x74];
/** Little-endian, behind the letters. */
export const DISCOVERY_POLL = 0x2000;
export const DISCOVERY_REPLY = 0x2100;

/** Colors for a controller that shows what it is sent; little-endian too. */
export const FRAME_DATA = 0x5000;

/** "Art-Net" and a zero byte: what lighting desks send begins so. */
export const DESK_LETTERS: readonly number[] = [0x41, 0x72, 0x74, 0x2d, 0x4e, 0x65, 0x74, 0];

/** "VORLIN" and a zero byte. */
export const LAN_LETTERS: readonly number[] = [0x56, 0x4f, 0x52, 0x4c, 0x49, 0x4e, 0];
/** Behind the letters: the code, the key or status, and four bytes of length. */
export const LAN_HEADER_LENGTH = 13;

export const CHUNK_MARKER = 0x53;
export const CHUNK_HEADER_LENGTH = 6;

/** First byte of a packet that the leader of a set passes on to its members. */
export const RELAY_MARKER = 0x50;
/** What stands before the code there: the set, its leader, the member, and a running number. */
export const RELAY_ADDRESS_LENGTH = 8;
/** In place of a single member. */
export const ALL_MEMBERS = 255;

/** Where the controllers of a car are, each with its address in the set. */
export const CAR_PLACES = {
  doorLF: 1,
  doorRF: 2,
  doorLR: 3,
  doorRR: 4,
  console: 5,
  chassis: 17,
  wirelessMic: 18,
} as const;
export type CarPlace = keyof typeof CAR_PLACES;

/** What several of them hear together. */
export const CAR_SUBGROUPS: ReadonlyMap<number, readonly CarPlace[]> = new Map([
  [224, ['doorLF', 'doorRF', 'doorLR', 'doorRR']],
  [225, ['chassis', 'wirelessMic']],
]);

/** The address of each lamp of a car and its outputs there; the last three are the whole car. */
export const CAR_LAMPS: readonly (readonly [address: number, ports: number])[] = [
  [5, 1],
  [5, 2],
  [224, 1],
  [224, 2],
  [225, 1],
  [225, 2],
  [255, 255],
  [255, 1],
  [255, 2],
];

/** How a command turned out. */
export const REPLY_STATUS = {
  success: 0,
  invalidSyntax: 16,
  unsupported: 17,
  notFound: 18,
  internalError: 64,
} as const;

/** Each port is a bit. */
export const PORT_BITS: readonly number[] = [1, 2, 4, 8, 16, 32, 64, 128];

const CRC_POLYNOMIAL = 0xa001;

export const ALL_PORTS = 255;

/** Guards recordings that arrive in many packets. */
export function checksumOf(data: Uint8Array, start = 0xffff): number {
  return data.reduce((sum, byte) => {
    let rest = sum ^ byte;
    for (let bit = 0; bit < 8; bit += 1) rest = (rest >> 1) ^ ((rest & 1) * CRC_POLYNOMIAL);
    return rest;
  }, start);
}
