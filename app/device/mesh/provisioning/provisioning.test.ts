import { hexToBytes as hex } from '@noble/ciphers/utils.js';
import { p256 } from '@noble/curves/nist.js';
import { expect, it } from 'vitest';
import { hexOf } from '../../../base/digits';
import { encryptData, proofOf, sessionKeys } from './ProvisioningSession';

it('a light joins as in the sample data of the Mesh Profile', () => {
  const deviceKey = hex(
    'f465e43ff23d3f1b9dc7dfc04da8758184dbc966204796eccf0d6cf5e16500cc0201d048bcbbd899eeefc424164e33c201c2b010ca6b4d43a8a155cad8ecb279',
  );
  const ownSecret = hex('06a516693c9aa31a6084545d0c5db641b48572b97203ddffb7ac73f7d0457663');
  const ownKey = p256.getPublicKey(ownSecret, false).subarray(1);
  const point = Uint8Array.of(4, ...deviceKey);
  const secret = p256.getSharedSecret(ownSecret, point, false).slice(1, 33);
  expect(hexOf(secret)).toBe('ab85843a2f6d883f62e5684b38e307335fe6e1945ecd19604105c6f23221eb69');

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
  expect(hexOf(encryptData(data, keys))).toBe(
    'd0bd7f4a89a2ff6222af59a90a60ad58acfe3123356f5cec2973e0ec50783b10c7',
  );
});
