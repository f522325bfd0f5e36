/*
 * Checks the mesh layers from key derivation down to the packets of the proxy link. Fixed sample
 * values pin the exact bytes, and round trips with random data show that each reading function
 * undoes its writing counterpart. The sample network key yields one set of key material, which the
 * network packet tests share; nothing changes it, so the tests don't depend on their order.
 */
import { createCipheriv } from 'node:crypto';
import { hexToBytes, randomBytes } from '@noble/ciphers/utils.js';
import { expect, it } from 'vitest';
import { hexOf } from '../../../base/digits';
import { aesCcmDecrypt, aesCcmEncrypt } from '../aesCcm';
import {
  computeAid,
  derivedKey,
  deriveIdentityKey,
  deriveNetKeyMaterial,
  deriveNetworkId,
  meshSalt,
} from '../security';
import { decodeAccessPdu, encodeAccessPdu, encodeOpcode } from './access';
import {
  acknowledgmentPdu,
  calcTransportLayerSeqNumber,
  type LowerTransportAccessPdu,
  type LowerTransportPdu,
  readAcknowledgment,
  reassemble,
  segmentMessage,
  writeLowerTransportPdu,
} from './lowerTransport';
import { decodeNetworkPdu, encodeNetworkPdu } from './network';
import { ProxyPduReader, splitProxyPdu } from './proxy';
import { decryptMessage, encryptMessage } from './upperTransport';

const hex = hexToBytes;

/** The sample data that the Mesh Profile comes with. */
const sample = {
  networkKey: hex('7dd7364cd842ad18c17c2b820c84c3d6'),
  applicationKey: hex('63964771734fbd76e3b40519d1d94a48'),
  deviceKey: hex('9d6dd0e96eb25dc19a40ed9914f8f03f'),
  ivIndex: 0x12345678,
};

it('keys are derived as in the sample data', () => {
  expect(hexOf(meshSalt('test'))).toBe('b73cefbd641ef2ea598c2b6efb62f79c');
  const k1 = derivedKey(
    hex('3216d1509884b533248541792b877f98'),
    hex('2ba14ffa0df84a2831938d57d276cab4'),
    hex('5a09d60797eeb4478aada59db3352a0d'),
  );
  expect(hexOf(k1)).toBe('f6ed15a8934afbe7d83e8dcb57fcf5d7');
  expect(hexOf(deriveNetworkId(hex('f7a2a44f8e8a8029064f173ddc1e2b00')))).toBe('ff046958233db014');
  expect(computeAid(hex('3216d1509884b533248541792b877f98'))).toBe(0x38);

  // These results return further down: 0x68 is the first byte of the sample packets, since their
  // even index leaves the top bit clear, and 0x26 is the aid of the one-segment message.
  const { nid, encryptionKey, privacyKey } = deriveNetKeyMaterial(sample.networkKey);
  expect(nid).toBe(0x68);
  expect(hexOf(encryptionKey)).toBe('0953fa93e7caac9638f58820220a398e');
  expect(hexOf(privacyKey)).toBe('8b84eedec100067d670971dd2aa700cf');
  expect(hexOf(deriveNetworkId(sample.networkKey))).toBe('3ecaff672f673370');
  expect(hexOf(deriveIdentityKey(sample.networkKey))).toBe('84396c435ac48560b5965385253e210c');
  expect(computeAid(sample.applicationKey)).toBe(0x26);
});

it('texts of any length are encrypted as others do it', () => {
  // Lengths 0 to 69 take in the empty text, full blocks such as 16 and 64 bytes, and partly filled
  // last blocks.
  for (let length = 0; length < 70; length += 1) {
    const [text, key, nonce] = [randomBytes(length), randomBytes(16), randomBytes(13)];
    // Odd lengths get a code of 4 bytes and even ones 8, the two sizes that network packets use.
    const micSize = length % 2 ? 4 : 8;
    const cipher = createCipheriv('aes-128-ccm', key, nonce, { authTagLength: micSize });
    // Node gives the tag only after final, and it goes behind the text because aesCcmEncrypt puts
    // its code there too.
    const expected = Buffer.concat([cipher.update(text), cipher.final(), cipher.getAuthTag()]);
    const encrypted = aesCcmEncrypt(text, key, micSize, nonce);
    expect(hexOf(encrypted)).toBe(expected.toString('hex'));
    expect(aesCcmDecrypt(encrypted, key, micSize, nonce)).toEqual(text);
    // Flips a single bit. From length 1 on it lies in the text; for the empty text, index 0 is
    // already part of the code, so both kinds of damage are covered.
    encrypted[length >> 1] = (encrypted[length >> 1] as number) ^ 1;
    expect(() => aesCcmDecrypt(encrypted, key, micSize, nonce)).toThrow('Not genuine');
  }
});

const material = deriveNetKeyMaterial(sample.networkKey);

it.each<[string, LowerTransportPdu, object, string]>([
  [
    'a request between lights',
    {
      kind: 'control',
      segment: undefined,
      opcode: 3,
      parameters: hex('4b50057e400000010000'),
    },
    { src: 0x1201, dst: 0xfffd, ttl: 0, seq: 1 },
    '68eca487516765b5e5bfdacbaf6cb7fb6bff871f035444ce83a670df',
  ],
  [
    'a message of one segment',
    {
      kind: 'access',
      segment: undefined,
      aid: 0x26,
      hasLongMic: false,
      payload: hex('5a8bde6d9106ea078a'),
    },
    { src: 0x1201, dst: 0xffff, ttl: 3, seq: 7 },
    '6848cba437860e5673728a627fb938535508e21a6baf57',
  ],
])('%s is encrypted as in the sample data', (_, pdu, place, expected) => {
  // The place comes last so that it overrides the zeros, which are there to give the message its
  // full type: the table declares the place merely as an object.
  const message = { pdu, ivIndex: sample.ivIndex, src: 0, dst: 0, ttl: 0, seq: 0, ...place };
  const encoded = encodeNetworkPdu(message, material);
  expect(hexOf(encoded)).toBe(expected);
  expect(decodeNetworkPdu(encoded, [material], sample.ivIndex)).toEqual(message);
});

it('a long message to one light is encrypted and cut as in the sample data', () => {
  // The low 13 bits of this sequence number are 0x09ab. Shifted left by 10 and joined with the
  // last segment number 1, they give 26ac01 in the first segment below; segment number 1 adds
  // 0x20, hence 26ac21 in the second.
  const place = { src: 3, dst: 0x1201, seq: 0x3129ab, ivIndex: sample.ivIndex };
  const key = { type: 'device' as const, key: sample.deviceKey };
  const message = hex('0056341263964771734fbd76e3b40519d1d94a48');
  // The 20 bytes grow by a code of 4 to 24, which fills exactly two segments of 12.
  const encrypted = encryptMessage(message, key, place);
  expect(hexOf(encrypted)).toBe('ee9dddfd2169326d23f3afdfcfdc18c52fdef772e0e17308');

  const segments = segmentMessage(encrypted, { seq: place.seq, aid: undefined });
  expect(segments.map((segment) => hexOf(writeLowerTransportPdu(segment)))).toEqual([
    '8026ac01ee9dddfd2169326d23f3afdf',
    '8026ac21cfdc18c52fdef772e0e17308',
  ]);
  // Each segment takes the next sequence number, here 0x3129ab and 0x3129ac, so no two packets
  // share a nonce.
  const packets = segments.map((pdu, index) =>
    encodeNetworkPdu({ ...place, pdu, ttl: 4, seq: place.seq + index }, material),
  );
  expect(packets.map(hexOf)).toEqual([
    '68cab5c5348a230afba8c63d4e686364979deaf4fd40961145939cda0e',
    '681615b5dd4a846cae0c032bf0746f44f1b8cc8ce5edc57e55beed49c0',
  ]);

  // Reversed, so that reassemble has to sort by segment number instead of relying on arrival.
  const received = packets
    .toReversed()
    .map((packet) => decodeNetworkPdu(packet, [material], sample.ivIndex)?.pdu);
  const joined = reassemble(received as LowerTransportAccessPdu[]);
  // The place still holds the sequence number of the first segment, the one that the whole message
  // was encrypted with.
  expect(decryptMessage(joined, key, place, false)).toEqual(message);
});

it('packets of other networks, broken ones and those of the last index are told apart', () => {
  // 0x1fff is the highest value that 13 bits hold. Shifted left by two it reads 7ffc, and the four
  // bytes behind it have a bit set for each of segments 0 and 1.
  const pdu = acknowledgmentPdu({ seqZero: 0x1fff, blockAck: 3 });
  expect(hexOf(pdu.parameters)).toBe('7ffc00000003');
  expect(readAcknowledgment(pdu)).toEqual({ seqZero: 0x1fff, blockAck: 3 });
  const place = { src: 1, dst: 16, ttl: 5, seq: 9, pdu };
  const encoded = encodeNetworkPdu({ ...place, ivIndex: 4 }, material);
  expect(decodeNetworkPdu(encoded, [material], 4)?.ivIndex).toBe(4);
  // The packet carries the lowest bit of index 4, which is 0. At index 5 that bit differs, so the
  // index before is tried, and fits.
  expect(decodeNetworkPdu(encoded, [material], 5)?.ivIndex).toBe(4);
  // At index 6 the bit matches again, so 6 itself is tried and the code doesn't fit.
  expect(decodeNetworkPdu(encoded, [material], 6)).toBeUndefined();
  // A foreign nid rules the key out before anything is decrypted.
  expect(decodeNetworkPdu(encoded, [{ ...material, nid: 1 }], 4)).toBeUndefined();
  // 12 bytes are fewer than the 14 that decoding needs to begin.
  expect(decodeNetworkPdu(encoded.subarray(0, 12), [material], 4)).toBeUndefined();
});

// Up to 15 bytes go whole. One more and the message is cut into parts of 12, so 16 already takes
// two packets, and 384 fills all 32.
it.each([
  [15, 1],
  [16, 2],
  [24, 2],
  [25, 3],
  [384, 32],
])('%i bytes take %i packets', (length, count) => {
  const message = randomBytes(length);
  const segments = segmentMessage(message, { seq: 0x2005, aid: 1 });
  expect(segments).toHaveLength(count);
  expect(reassemble(segments)).toEqual(message);
});

it('a message for which there are no numbers is refused', () => {
  // One byte more would need a 33rd segment, but the five bits for its number end at 31.
  expect(() => segmentMessage(randomBytes(385), { seq: 0, aid: 1 })).toThrow('384 at most');
});

it('the first number of a message is found from any of its segments', () => {
  // The low bits 3 are below 0x1ffe, so they have wrapped since the first segment: 0x2003 - 3 +
  // 0x1ffe - 0x2000 = 0x1ffe.
  expect(calcTransportLayerSeqNumber(0x2003, 0x1ffe)).toBe(0x1ffe);
  // The low bits 0x10 are not below 8, so nothing has wrapped: 0x2010 - 0x10 + 8 = 0x2008.
  expect(calcTransportLayerSeqNumber(0x2010, 0x0008)).toBe(0x2008);
});

// 0x803d still fits two bytes, but 0x8400 is past 0x83ff and takes three. In that form the last
// two bytes are swapped, so 514d is written as 4d51.
it.each([
  [0x02, '02'],
  [0x8201, '8201'],
  [0x803d, '803d'],
  [0xd1514d, 'd14d51'],
  [0x8400, 'c00084'],
])('opcode %i', (opcode, bytes) => {
  expect(hexOf(encodeOpcode(opcode))).toBe(bytes);
});

it('messages are read, and unreadable ones have no meaning', () => {
  for (const opcode of [0x02, 0x8201, 0xd1514d]) {
    const pdu = { opcode, parameters: Uint8Array.of(5) };
    expect(decodeAccessPdu(encodeAccessPdu(pdu))).toEqual(pdu);
  }
  // In turn: nothing at all, the reserved first byte, two bytes of an opcode that needs three, and
  // one byte of an opcode that needs two.
  for (const bytes of ['', '7f0102', 'c034', '80']) {
    expect(decodeAccessPdu(hex(bytes))).toEqual({ opcode: 0, parameters: new Uint8Array() });
  }
});

it('what is longer than a packet of the link is cut, and joined in spite of strays', () => {
  const data = randomBytes(29);
  const packets = splitProxyPdu({ type: 'network', data }, 20);
  // One byte of each packet is the header, so 29 bytes split into 19 and 10. The top two bits mark
  // the start (0x40) and the end (0xc0), and type 0 adds nothing.
  expect(packets.map((packet) => [packet.length, packet[0]])).toEqual([
    [20, 0x40],
    [11, 0xc0],
  ]);
  const [first, last] = packets as [Uint8Array, Uint8Array];
  // 19 bytes and the header just fill one packet of 20.
  expect(splitProxyPdu({ type: 'network', data: data.subarray(0, 19) }, 20)).toHaveLength(1);

  const reader = new ProxyPduReader();
  // An end without a start is dropped and leaves nothing behind.
  expect(reader.take(last)).toBeUndefined();
  expect(reader.take(first)).toBeUndefined();
  // 0x83 is a continuation of type 3. It doesn't belong to the message begun, which is kept and
  // completed by the next packet.
  expect(reader.take(Uint8Array.of(0x83, 1))).toBeUndefined();
  expect(reader.take(last)).toEqual({ type: 'network', data });
  // A header with no data behind it is refused, even though its type is known.
  expect(() => reader.take(Uint8Array.of(0))).toThrow('Invalid proxy pdu.');
});
