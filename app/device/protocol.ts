import { MAKER_ID } from '../store/deviceCode';

/**
 * Numbers that the app and its controllers must agree on. The virtual controllers have their own in
 * `virtual/wire/`, so that a slip shows; only the answer to a verification is worked out here for both.
 */

/** UDP port on which a controller takes commands. */
export const COMMAND_PORT = 8587;

/** UDP port on which controllers and apps find each other. */
export const DISCOVERY_PORT = 6454;

/** "TavNet": how every discovery datagram begins. */
export const discoveryMagic: readonly number[] = [0x54, 0x61, 0x76, 0x4e, 0x65, 0x74];

/** Asks all controllers to show up. */
export const DISCOVERY_POLL = 0x2000;

/** A controller's answer to a poll. */
export const DISCOVERY_REPLY = 0x2100;

/** "VORLIN" and a zero byte: how every packet on the local network begins. */
export const lanMagic: readonly number[] = [0x56, 0x4f, 0x52, 0x4c, 0x49, 0x4e, 0];

/** Magic, code, key or status, and four bytes of length. */
export const LAN_HEADER_LENGTH = lanMagic.length + 6;

/** First byte of a packet over Bluetooth LE. */
export const CHUNK_MARKER = 0x53;

/** First byte of a packet that a group's leader passes on to a sub-device or subgroup. */
export const RELAY_MARKER = 0x50;

/** Marker, code, key or status, packet count, packet index and payload length. */
export const CHUNK_HEADER_LENGTH = 6;

/** Largest packet that a group's leader passes on, headers included. */
export const RELAY_PACKET_LENGTH = 30;

/** Statuses with which a controller refuses a command; any other value but 0 is a failure too. */
export const replyStatus = {
  success: 0,
  invalidSyntax: 16,
  unsupported: 17,
  notFound: 18,
  internalError: 64,
} as const;

/** What an operation on a controller's password shows as its right to do so. */
export const authProof = { password: 1, code: 2 } as const;

/** What a verification code is asked for. */
export const verificationPurpose = { resetAuth: 1 } as const;

/** Ports are single bits, so that one byte addresses several of them. */
export const portBits: readonly number[] = [1, 2, 4, 8, 16, 32, 64, 128];

/** Addresses every sub-device that a leader has. */
export const ALL_SUB_DEVICES = 255;

/** The key under which a report's lights of a sub-device's port are kept. */
export function subDevicePort(address: number, port: number): number {
  return (address << 8) | port;
}

/** What a genuine controller answers to the three random bytes of a verification. */
export function verificationAnswer(challenge: ArrayLike<number>): number {
  const [first = 0, second = 0, third = 0] = Array.from(challenge);
  return ((first ^ (second << 1) ^ (third << 2)) + MAKER_ID) & 0xff;
}

/** Hides the keys of a recording in its header; the same three for app and node. */
export const recordingKeyMasks: readonly number[] = [0x54, 0x61, 0x76];

/** CRC-16/MODBUS over streamed data; `crc` continues an earlier block. */
export function crc16(bytes: Iterable<number>, crc = 0xffff): number {
  let value = crc;
  for (const byte of bytes) {
    value ^= byte;
    for (let bit = 0; bit < 8; bit += 1) {
      value = value & 1 ? (value >>> 1) ^ 0xa001 : value >>> 1;
    }
  }
  return value;
}

/** Bytes of one write over a radio as long as nothing else is agreed, with three of the radio's. */
export const SMALLEST_MTU = 23;
export const RADIO_HEADER_LENGTH = 3;
