/*
 * Checks the joining of a light in two ways. The first test feeds fixed keys and random values
 * through the key derivation and compares each result with published sample data. The others run a
 * whole `ProvisioningSession` against a virtual light in memory: `join` connects the two, and
 * `tamper` may replace what the light answers. `last` holds the phone's latest message, so that a
 * tampered answer can echo it.
 */
import { hexToBytes as hex } from '@noble/ciphers/utils.js';
import { p256 } from '@noble/curves/nist.js';
import { expect, it } from 'vitest';
import { Joining } from '../../../../virtual/mesh/joinNetwork';
import type { MeshMembership } from '../../../../virtual/mesh/MeshMembership';
import { hexOf } from '../../../base/digits';
import { Emitter } from '../../../base/Emitter';
import type { ProxyPdu } from '../layers/proxy';
import { encryptData, ProvisioningSession, proofOf, sessionKeys } from './ProvisioningSession';

it('a light joins as in the sample data of the Mesh Profile', () => {
  const deviceKey = hex(
    'f465e43ff23d3f1b9dc7dfc04da8758184dbc966204796eccf0d6cf5e16500cc0201d048bcbbd899eeefc424164e33c201c2b010ca6b4d43a8a155cad8ecb279',
  );
  const ownSecret = hex('06a516693c9aa31a6084545d0c5db641b48572b97203ddffb7ac73f7d0457663');
  // The uncompressed form has 65 bytes: a leading 4, then x and y. The messages carry only the 64
  // bytes after it, so the 4 is cut off here and put back for the device's key below.
  const ownKey = p256.getPublicKey(ownSecret, false).subarray(1);
  const point = Uint8Array.of(4, ...deviceKey);
  // Only the x coordinate is the shared secret: bytes 1 to 32 of the uncompressed point.
  const secret = p256.getSharedSecret(ownSecret, point, false).slice(1, 33);
  expect(hexOf(secret)).toBe('ab85843a2f6d883f62e5684b38e307335fe6e1945ecd19604105c6f23221eb69');

  // Both sides compute their proofs over the same bytes in the same order: invitation,
  // capabilities and start without their type bytes, then the phone's key, then the light's. That
  // makes 1 + 11 + 5 + 64 + 64 = 145 bytes.
  const inputs = Uint8Array.from([
    ...hex('00'),
    ...hex('0100010000000000000000'),
    ...hex('0000000000'),
    ...ownKey,
    ...deviceKey,
  ]);
  const proof = proofOf({ secret, inputs, authValue: new Uint8Array(16) });
  const [ownRandom, deviceRandom] = [
    hex('8b19ac31d58b124c946209b5db1021b9'),
    hex('55a2a2bca04cd32ff6f346bd0a0c1a3a'),
  ] as const;
  expect(hexOf(proof(ownRandom))).toBe('b38a114dfdca1fe153bd2c1e0dc46ac2');
  expect(hexOf(proof(deviceRandom))).toBe('eeba521c196b52cc2e37aa40329f554e');

  const keys = sessionKeys(secret, inputs, ownRandom, deviceRandom);
  expect(hexOf(keys.sessionKey)).toBe('c80253af86b33dfa450bbdb2a191fea3');
  expect(hexOf(keys.nonce)).toBe('da7ddbe78b5f62b81d6847487e');
  expect(hexOf(keys.deviceKey)).toBe('0520adad5e0142aa3e325087b4ec16d8');
  const data = {
    networkKey: hex('efb2255e6422d330088e09bb015ed707'),
    keyIndex: 0x0567,
    ivIndex: 0x01020304,
    unicastAddress: 0x0b0c,
  };
  // 25 bytes of data (16 + 2 + 1 + 4 + 2) and a check value of 8 give 33.
  expect(hexOf(encryptData(data, keys))).toBe(
    'd0bd7f4a89a2ff6222af59a90a60ad58acfe3123356f5cec2973e0ec50783b10c7',
  );
});

const secret = new Uint8Array(16).fill(3);
const network = {
  networkKey: new Uint8Array(16).fill(1),
  keyIndex: 0,
  ivIndex: 0,
  unicastAddress: 16,
};

/** A light that joins, or somebody who pretends to be one: `tamper` changes what it says. */
async function join({ known = secret, tamper = (said: Uint8Array): Uint8Array => said } = {}) {
  const pdus = new Emitter<ProxyPdu>();
  let membership: MeshMembership | undefined;
  const light = new Joining({
    elementCount: 2,
    secret: known,
    say: (data) => pdus.emit({ type: 'provisioning', data: tamper(data) }),
    onJoined: (joined) => {
      membership = joined;
    },
  });
  const session = new ProvisioningSession({
    onProxyPdu: pdus.on.bind(pdus),
    sendProxyPdu: async ({ data }) => {
      // Set before the light takes the message, since its answer may come within that call and
      // `tamper` may read `last` then.
      last = data;
      light.take(data);
    },
  });
  // The order matters: the keys come out of `agree`, and `admit` needs them to encrypt the
  // network's data.
  const elementCount = await session.invite();
  const keys = await session.agree(secret);
  await session.admit(network, keys);
  return { elementCount, deviceKey: keys.deviceKey, membership };
}

/** What the phone has said last. */
let last: Uint8Array = new Uint8Array();
/**
 * The first byte of a message, by which the cases below pick the answer to replace.
 */
const [PUBLIC_KEY, CONFIRMATION, RANDOM, COMPLETE, FAILED] = [3, 5, 6, 8, 9];

it('both sides end with the same key, which nobody has said', async () => {
  const { elementCount, deviceKey, membership } = await join();
  expect(elementCount).toBe(2);
  expect(membership).toMatchObject({ address: 16, deviceKey: hexOf(deviceKey) });
});

// Each row gives the end of the test's name, what is changed in `join`, and a part of the expected
// error. Where the proof is repeated, confirmation and random value are both echoed, so that the
// two still match each other.
it.each<[string, Parameters<typeof join>[0], string]>([
  ['that doesn’t know the secret', { known: new Uint8Array(16) }, 'errorCode = 4'],
  [
    'that repeats the phone’s key',
    { tamper: (said) => (said[0] === PUBLIC_KEY ? last : said) },
    'errorCode = 2',
  ],
  [
    'that repeats what the phone proves itself with',
    { tamper: (said) => (said[0] === CONFIRMATION || said[0] === RANDOM ? last : said) },
    'errorCode = 4',
  ],
  [
    'that says too early that it has joined',
    { tamper: (said) => (said[0] === CONFIRMATION ? Uint8Array.of(COMPLETE as number) : said) },
    'errorCode = 3',
  ],
  [
    'that fails for reasons of its own',
    { tamper: (said) => (said[0] === RANDOM ? Uint8Array.of(FAILED as number, 42) : said) },
    'Unknown error!',
  ],
])('a light %s gets no key', async (_, options, reason) => {
  await expect(join(options)).rejects.toThrow(reason);
});
