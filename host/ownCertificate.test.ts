/*
 * Runs `ownCertificate` four times on one file: while it is missing, intact, damaged, and when its
 * time is nearly over. Only the second run returns what was stored.
 */
import { X509Certificate } from 'node:crypto';
import { stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { temporaryFolder } from '../tests/testPlatform';
import { ownCertificate } from './ownCertificate';

test('a certificate is made once, and its key is for its owner only', async () => {
  const file = join(await temporaryFolder(onTestFinished), 'certificate.pem');
  const made = await ownCertificate(file);
  expect((await stat(file)).mode & 0o777).toBe(0o600);
  expect(new X509Certificate(made).checkHost('localhost')).toBe('localhost');
  expect(await ownCertificate(file)).toBe(made);
  await writeFile(file, 'half a fi');
  const second = await ownCertificate(file);
  expect(new X509Certificate(second).validTo).not.toBe('');

  // The host may run on for months.
  vi.useFakeTimers({ now: Date.parse(new X509Certificate(second).validTo), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  // The clock stands 60 days before the end of the certificate. It is still valid, but for less
  // than the 90 days that `ownCertificate` demands, so it is replaced.
  vi.setSystemTime(Date.now() - 60 * 86_400_000);
  expect(await ownCertificate(file)).not.toBe(second);
});
