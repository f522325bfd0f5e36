/*
 * Runs the channel codec with the protocols that the families of real catalogue models bring
 * along. It covers encoding a command, recognising the proof, and joining reports from packets
 * that come out of order or twice. Later and unknown models must have no such protocol.
 */
import { expect, it } from 'vitest';
import { builtInModels } from '../discovery/discoveryFixture';
import { familyOf } from '../families/familyOf';
import { ChannelCodec } from './ChannelCodec';

/** The codec for a model of the catalogue, and the codes of its three commands. */
function codecOf(model: number) {
  const protocol = familyOf(builtInModels.modelOf(model)).packets.channels;
  if (!protocol) throw new Error(`Model ${model} speaks the common protocol`);
  const { verify = 0, getCompositionData = 0, turnOnOff = 0 } = protocol.commandCodes;
  return { codec: new ChannelCodec(protocol, 20), verify, getCompositionData, turnOnOff };
}

function read(model: number, command: 'verify' | 'getCompositionData', packets: number[][]) {
  const found = codecOf(model);
  // One reader takes all packets in turn, since it gathers the parts of a report between calls.
  const reader = found.codec.readReply(found[command]);
  const replies = packets.map((packet) => reader.take(Uint8Array.from(packet)));
  return replies.map((reply) => reply && [...reply]);
}

/**
 * The character codes of the letters S and C, with which a marked report begins.
 */
const S = 83;
const C = 67;

it.each([
  ['melkar', 1, [0xaa, 34, 2, 0, 1], [32, 32, 9]],
  ['four channels', 2, [0x88, 130, 2, 0, 1], [0x88, 0x88, 9]],
  ['eight channels', 5, [0x88, 130, 2, 0, 1], [0x88, 0x88, 9]],
  ['pirrel', 3, [15, 2, 0, 1], [1, 2, 3, 4, 5, 9]],
  ['sennik', 4, [0xa0, 98, 2, 0, 1], [96, 14, 9]],
  ['a descendant of sennik', 25, [0xa0, 98, 2, 0, 1], [96, 14, 9]],
])('%s has packets and a proof of its own', (_, model, packet, proof) => {
  const { codec, turnOnOff } = codecOf(model);
  // The 0x5a appears in no packet, as this codec ignores its second argument. Each packet ends
  // with the number of arguments, 2, and then 0 and 1.
  expect(codec.encode(turnOnOff, 0x5a, [0, 1]).map((bytes) => [...bytes])).toEqual([packet]);
  // Without its last byte the proof is just the marker, too short to count. In the full one, the 9
  // after the marker is the answer and the 8 behind it is ignored.
  const cut = proof.slice(0, -1);
  expect(read(model, 'verify', [cut, [7, 7, 7], [...proof, 8]])).toEqual([
    undefined,
    undefined,
    [9],
  ]);
});

// Marked packets carry index, total and part length: parts 0 and 1 hold 2 + 1 bytes, the total of
// 3. In the numbered case, the first packet is dropped because no total is known yet. Number 6 is
// too high, and a repeated part replaces itself. Parts 1, 2 and 5 then make 1 + 2 + 1 = 4 bytes;
// gaps in the numbers don't matter.
it.each([
  [
    'in any order, some twice',
    4,
    [
      [S, C, 1, 3, 1, 30],
      [S, 68, 0, 3, 1, 99],
      [S, C, 1, 3, 1, 30],
      [S, C],
      [S, C, 0, 3, 2, 10, 20],
    ],
    [10, 20, 30],
  ],
  ['with another mark', 2, [[54, 56, 0, 2, 2, 1, 2]], [1, 2]],
  [
    'numbered from 1 on, some twice, after the end of an earlier one',
    9,
    [
      [2, 1, 50],
      [1, 4, 1, 10],
      [6, 1, 99],
      [2, 2, 20, 30],
      [2, 2, 20, 30],
      [1, 4, 1, 10],
      [5, 1, 40],
    ],
    [10, 20, 30, 40],
  ],
])('puts a report together that comes %s', (_, model, packets, report) => {
  const replies = read(model, 'getCompositionData', packets);
  // The report must come with the last packet and not before.
  expect(replies.at(-1)).toEqual(report);
  expect(replies.slice(0, -1).every((reply) => reply === undefined)).toBe(true);
});

it('later generations speak the common protocol, and so does what nobody knows', () => {
  for (const model of [31, 78, 121, 9999]) {
    expect(familyOf(builtInModels.modelOf(model)).packets.channels).toBeUndefined();
  }
});
