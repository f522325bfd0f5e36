/*
 * Runs the key store on real key files in a temporary folder: a text comes back through a second
 * store opened on the same file, but not through one with a key of its own, and signatures must
 * equal Node's HMAC.
 */
import { createHmac } from 'node:crypto';
import { stat } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { temporaryFolder } from '../tests/testPlatform';
import { HostKeyStore } from './HostKeyStore';

test('a text is readable by the installation that encrypted it, and by no other', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const file = join(folder, 'installation.key');
  const cipher = await (await HostKeyStore.open(file, {})).encrypt('pässword');
  expect(cipher).not.toContain('ssword');
  expect((await stat(file)).mode & 0o777).toBe(0o600);

  const again = await HostKeyStore.open(file, {});
  expect(await again.decrypt(cipher)).toBe('pässword');
  expect(await again.encrypt('pässword')).not.toBe(cipher);
  const other = await HostKeyStore.open(join(folder, 'other.key'), {});
  // A foreign text, an empty one, one too short and one with a changed end give undefined and
  // don't throw.
  for (const text of [cipher, '', 'no cipher', `${cipher.slice(0, -4)}AAAA`]) {
    expect(await other.decrypt(text)).toBeUndefined();
  }
});

test('messages are signed with named keys only', async () => {
  const keys = new HostKeyStore(new Uint8Array(32), { cloud: 'secret' });
  const message = new TextEncoder().encode('body');
  const expected = createHmac('sha256', 'secret').update(message).digest();
  expect(await keys.sign('cloud', message)).toEqual(expected);
  // Each plain object inherits toString, so only a lookup of own keys passes.
  expect(await keys.sign('toString', message)).toBeUndefined();
});
