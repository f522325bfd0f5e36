import { randomBytes } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { expectMissing } from './expectMissing';
import { keepFromOthers, writeWhole } from './writeWhole';

const LENGTH = 32;

/** Random bytes that are made when they are first needed, and kept in the file. */
export async function ownSecret(file: string): Promise<Uint8Array> {
  const stored = await readFile(file).catch(expectMissing);
  if (stored?.length === LENGTH) {
    await keepFromOthers(file);
    return stored;
  }
  const made = randomBytes(LENGTH);
  await writeWhole(file, made);
  return made;
}
