/*
 * Damages the file of a secret and its copy, and checks what `ownSecret` makes of the rest. While
 * one of the two is intact, the secret survives and the other is written anew. With both broken, a
 * new secret is made and the loss is told.
 */
import { readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { temporaryFolder } from '../tests/testPlatform';
import { ownSecret } from './ownSecret';

async function madeSecret() {
  const file = join(await temporaryFolder(onTestFinished), 'own.key');
  const lost: string[] = [];
  const read = () => ownSecret(file, (aside) => lost.push(aside));
  return { file, read, lost, secret: await read() };
}

/**
 * Changes the buffer in place and keeps its length, so only the checksum in the copy can reveal
 * it.
 */
const flipBit = (data: Buffer) => data.fill((data[5] ?? 0) ^ 8, 5, 6);

test.each([
  ['cut off', (data: Buffer) => data.subarray(0, 20)],
  ['empty', () => ''],
  ['wrong in one bit', flipBit],
  ['gone', undefined],
])('a secret stays the same when one of its files is %s', async (_, damage) => {
  const { file, read, lost, secret } = await madeSecret();
  // One file at a time: each round relies on the file that the round before had restored.
  for (const name of [file, `${file}.copy`]) {
    const whole = await readFile(name);
    // `flipBit` would otherwise change `whole`, which is compared below.
    if (damage) await writeFile(name, damage(Buffer.from(whole)));
    else await rm(name);
    expect(await read()).toEqual(secret);
    expect(await readFile(name)).toEqual(whole);
  }
  expect(lost).toEqual([]);
});

test('a secret that is lost is told, and what is left of it is kept', async () => {
  const { file, read, lost, secret } = await madeSecret();
  await writeFile(file, secret.subarray(0, 20));
  await writeFile(`${file}.copy`, 'broken');
  const made = await read();
  expect(made).not.toEqual(secret);
  expect(await read()).toEqual(made);
  expect(await readFile(lost[0] ?? '')).toEqual(secret.subarray(0, 20));
  // The new secret, its copy, and the two damaged files that were put aside.
  expect(await readdir(join(file, '..'))).toHaveLength(4);
});
