import { X509Certificate } from 'node:crypto';
import { stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { temporaryFolder } from '../tests/testPlatform';
import { ownCertificate } from './ownCertificate';

test('a certificate is made once, and its key is for its owner only', async () => {
  const file = join(await temporaryFolder(onTestFinished), 'certificate.pem');
  const made = await ownCertificate(file);
  expect((await stat(file)).mode & 0o777).toBe(0o600);
  expect(new X509Certificate(made).checkHost('localhost')).toBe('localhost');
  expect(await ownCertificate(file)).toBe(made);
  await writeFile(file, 'half a fi');
  expect(new X509Certificate(await ownCertificate(file)).validTo).not.toBe('');
});
