/*
 * Pins down the exact bytes that the three codecs write and what their readers make of incoming
 * packets. Commands are compared as whole packets, header included, and replies are fed in one by
 * one, so that an answer given too early fails as well. The LAN and Bluetooth LE codecs keep no
 * state and are shared, while the relay codec counts its commands and is made anew for each use.
 */
import { describe, expect, it } from 'vitest';
import { lanMagic } from '../protocol';
import { TavikException } from './DeviceExceptions';
import {
  BleCodec,
  GroupRelayCodec,
  LanCodec,
  newPacketKey,
  type PacketCodec,
  splitIntoPackets,
} from './PacketCodec';

const MASK = 0x03;
const lan = new LanCodec(1024, MASK);
/**
 * Six header bytes leave 14 of the 20 for arguments, so a fifteenth opens a second packet.
 */
const ble = new BleCodec(20, MASK);
/**
 * The leader's 0x1105 is wider than its one byte in the packet, where only the low 0x05 arrives.
 */
const relay = () => new GroupRelayCodec({ group: 0x01020304, leader: 0x1105, subDevice: 17 }, MASK);
const count = (length: number) => Array.from({ length }, (_, index) => index + 1);
const lists = (packets: readonly Uint8Array[]) => packets.map((packet) => [...packet]);

describe('a command becomes packets', () => {
  // With key 0x5a the header carries 0x5a ^ 0x03 = 0x59, and the argument 1 becomes 0x5b; key 0
  // leaves both as they are. Both relay packets hold the same counter, which moves on once per
  // command and not per packet.
  it.each<[string, PacketCodec, number, number[], number[][]]>([
    ['one datagram', lan, 0, [1, 2], [[...lanMagic, 80, 0, 0, 0, 0, 2, 1, 2]]],
    ['a masked datagram', lan, 0x5a, [1], [[...lanMagic, 80, 0x59, 0, 0, 0, 1, 0x5b]]],
    ['an empty packet', ble, 0, [], [[0x53, 80, 0, 1, 0, 0]]],
    ['a full packet', ble, 0, count(14), [[0x53, 80, 0, 1, 0, 14, ...count(14)]]],
    [
      'two packets',
      ble,
      0,
      count(15),
      [
        [0x53, 80, 0, 2, 0, 14, ...count(14)],
        [0x53, 80, 0, 2, 1, 1, 15],
      ],
    ],
    ['a masked packet', ble, 0x5a, [0], [[0x53, 80, 0x59, 1, 0, 1, 0x5a]]],
    [
      'packets for a sub-device',
      relay(),
      0,
      count(18),
      [
        [0x50, 1, 2, 3, 4, 5, 17, 0, 80, 0, 2, 0, 17, ...count(17)],
        [0x50, 1, 2, 3, 4, 5, 17, 0, 80, 0, 2, 1, 1, 18],
      ],
    ],
  ])('%s', (_, codec, key, args, packets) => {
    expect(lists(codec.encode(80, key, args))).toEqual(packets);
  });

  it('counts what goes through a leader, from 255 back to 0', () => {
    const codec = relay();
    // Byte 7 comes after the marker, four group bytes, the leader and the sub-device. It takes 257
    // commands to see the step from 255 to 0.
    const counters = Array.from({ length: 257 }, () => codec.encode(80, 0, [])[0]?.[7]);
    expect(counters.slice(0, 2)).toEqual([0, 1]);
    expect(counters.slice(255)).toEqual([255, 0]);
  });

  it('never uses a key that would look like none', () => {
    const keys = new Set(Array.from({ length: 5000 }, () => newPacketKey(7)));
    expect(keys.has(0) || keys.has(7)).toBe(false);
    // From 1 to 255 without 7 there are 254 keys; 5000 draws miss one in fewer than one of a
    // million runs.
    expect(keys.size).toBe(254);
  });

  it('cuts streamed data', () => {
    expect(splitIntoPackets(Uint8Array.from(count(7)), 3).map(({ length }) => length)).toEqual([
      3, 3, 1,
    ]);
  });
});

/** What comes of each packet in turn. */
function read(codec: PacketCodec, packets: readonly number[][]) {
  const reader = codec.readReply(80);
  // An empty reply is still an object and becomes [], which keeps it apart from undefined.
  return packets.map((packet) => {
    const reply = reader.take(Uint8Array.from(packet));
    return reply && [...reply];
  });
}

const nothing = undefined;

describe('packets become a reply', () => {
  // Each row ends with one outcome per packet. A declared length of 4 takes only the 4 out of [4,
  // 5, 6], and a chunk that comes twice replaces its part without counting again.
  it.each<[string, PacketCodec, number[][], (number[] | undefined)[]]>([
    ['whole', lan, [[...lanMagic, 80, 0, 0, 0, 0, 2, 8, 9]], [[8, 9]]],
    ['empty', lan, [[...lanMagic, 80, 0, 0, 0, 0, 0]], [[]]],
    [
      'continued without header, with too much at the end',
      lan,
      [[...lanMagic, 80, 0, 0, 0, 0, 4, 1, 2], [3], [4, 5, 6]],
      [nothing, nothing, [1, 2, 3, 4]],
    ],
    [
      'after foreign and short datagrams, and with another reply in between',
      lan,
      [
        [1, 2],
        [...lanMagic, 81, 0, 0, 0, 0, 0],
        [...lanMagic, 80, 0, 0, 0, 0, 2, 1],
        [...lanMagic, 5, 0, 0, 0, 0, 0],
        [2],
      ],
      [nothing, nothing, nothing, nothing, [1, 2]],
    ],
    [
      'sent again from the start',
      lan,
      [[...lanMagic, 80, 0, 0, 0, 0, 2, 1], [...lanMagic, 80, 0, 0, 0, 0, 2, 1], [2]],
      [nothing, nothing, [1, 2]],
    ],
    [
      'out of order, some twice',
      ble,
      [
        [0x53, 80, 0, 3, 2, 1, 9],
        [0x53, 80, 0, 3, 2, 1, 9],
        [0x53, 80, 0, 3, 0, 1, 7],
        [0x50, 80, 0, 3, 1, 1, 0],
        [0x53, 80, 0, 3],
        [0x53, 80, 0, 3, 1, 1, 8],
      ],
      [nothing, nothing, nothing, nothing, nothing, [7, 8, 9]],
    ],
    ['from a leader', relay(), [[0x50, 80, 0, 1, 0, 1, 5]], [[5]]],
  ])('%s', (_, codec, packets, replies) => {
    expect(read(codec, packets)).toEqual(replies);
  });

  it.each([
    [16, 'Invalid syntax'],
    [17, 'Unsupported operation: 80'],
    [18, 'Not found'],
    [64, 'Internal error'],
    [99, 'Unknown exception'],
  ])('status %i is a refusal', (status, message) => {
    const refusal = new TavikException(status, message);
    // The status is byte 8 here and byte 2 over Bluetooth LE. 99 has no text of its own and gets
    // the general one.
    expect(() => read(lan, [[...lanMagic, 80, status, 0, 0, 0, 0]])).toThrow(refusal);
    expect(() => read(ble, [[0x53, 80, status, 1, 0, 0]])).toThrow(refusal);
    expect(String(refusal)).toBe(`TavikException ${status} ${message}.`);
  });
});
