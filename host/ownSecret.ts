import { createHash, randomBytes } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { expectMissing } from './expectMissing';
import { logProblem } from './logProblem';
import { keepFromOthers, putAside, writeWhole } from './writeWhole';

const LENGTH = 32;

const checkOf = (secret: Uint8Array) => createHash('sha256').update(secret).digest();

/**
 * Random bytes that are made when they are first needed, and kept in the file. Beside it lies a copy that can be
 * checked, since a wrong secret opens nothing. `tellLoss` hears where the damaged file is if both are broken.
 */
export async function ownSecret(
  file: string,
  tellLoss: (aside: string) => void,
): Promise<Uint8Array> {
  const copyFile = `${file}.copy`;
  const stored = await readFile(file).catch(expectMissing);
  const copy = await readFile(copyFile).catch(expectMissing);
  const copied = copy?.subarray(0, LENGTH);
  const isSound = copied !== undefined && checkOf(copied).equals(copy?.subarray(LENGTH) ?? copied);
  // Earlier versions made no copies.
  const found = isSound ? copied : stored?.length === LENGTH ? stored : undefined;
  const secret = found ?? randomBytes(LENGTH);

  if (stored?.equals(secret)) {
    await keepFromOthers(file);
  } else {
    const aside = stored && (await putAside(file));
    if (found) logProblem(`${file} was damaged, and is restored from its copy`);
    else if (aside) tellLoss(aside);
    await writeWhole(file, secret);
  }
  if (!isSound) {
    if (copy) await putAside(copyFile);
    // The app works without it, as on a full disk.
    await writeWhole(copyFile, Buffer.concat([secret, checkOf(secret)])).catch((error) =>
      logProblem(`${file} has no copy yet`, error),
    );
  }
  return secret;
}
