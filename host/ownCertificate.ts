import { X509Certificate } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { isIP } from 'node:net';
import { hostname, networkInterfaces } from 'node:os';
import { expectMissing } from './expectMissing';
import { keepFromOthers, writeWhole } from './writeWhole';

const DAY_MS = 86_400_000;
/** Phones of some makers take none that is valid for longer. */
const VALID_DAYS = 820;
/** A host may run on for months. Its open pages could not ask their users about one that has run out. */
const LEAST_DAYS = 90;

/**
 * A certificate and its key, one below the other: made when it is first needed, kept in the file,
 * and replaced before its time is over.
 */
export async function ownCertificate(file: string): Promise<string> {
  const stored = await readFile(file, 'utf8').catch(expectMissing);
  if (stored && isValid(stored)) {
    await keepFromOthers(file);
    return stored;
  }
  const made = await makeCertificate();
  await writeWhole(file, made);
  return made;
}

function isValid(stored: string): boolean {
  try {
    return Date.parse(new X509Certificate(stored).validTo) > Date.now() + LEAST_DAYS * DAY_MS;
  } catch {
    return false;
  }
}

async function makeCertificate(): Promise<string> {
  // Most starts need none.
  const { generate } = await import('selfsigned');
  const name = hostname();
  const { cert, private: key } = await generate([{ name: 'commonName', value: name }], {
    keyType: 'ec',
    algorithm: 'sha256',
    notAfterDate: new Date(Date.now() + VALID_DAYS * DAY_MS),
    extensions: [
      { name: 'extKeyUsage', serverAuth: true },
      {
        name: 'subjectAltName',
        altNames: [name, `${name}.local`, 'localhost', ...ownAddresses()].map(altName),
      },
    ],
  });
  return `${cert.trim()}\n${key.trim()}\n`;
}

const altName = (name: string) =>
  isIP(name) ? ({ type: 7, ip: name } as const) : ({ type: 2, value: name } as const);

const ownAddresses = () =>
  Object.values(networkInterfaces()).flatMap((found) =>
    (found ?? []).filter(({ family }) => family === 'IPv4').map(({ address }) => address),
  );
