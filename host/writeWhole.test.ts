/*
 * Checks in real files that cleaning up spares running writes, and that a refused change of
 * permissions is no failure.
 */
import { readdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { temporaryFolder } from '../tests/testPlatform';
import { keepFromOthers, removeUnfinished, UNFINISHED, writeWhole } from './writeWhole';

test('what a killed host has left is removed, but nothing that is being written', async () => {
  const folder = await temporaryFolder(onTestFinished);
  await writeFile(join(folder, `old${UNFINISHED}`), '');
  const names = Array.from({ length: 30 }, (_, index) => `file${index}`);
  let isWritten = false;
  // Each call notes its unfinished file before it returns, so the first removal below already
  // knows all 30.
  const written = Promise.all(names.map((name) => writeWhole(join(folder, name), name)));
  // Also set when a write fails; otherwise the loop would never end.
  const ended = written.finally(() => {
    isWritten = true;
  });
  while (!isWritten) await removeUnfinished(folder);
  await ended;
  expect((await readdir(folder)).toSorted()).toEqual(names.toSorted());
});

// Even the system's administrator may not change this one.
test.runIf(process.platform === 'linux')('what belongs to another user can be used', async () => {
  await keepFromOthers('/proc/self/status');
});
