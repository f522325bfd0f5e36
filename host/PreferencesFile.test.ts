import { mkdir, readdir, readFile, symlink, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { temporaryFolder } from '../tests/testPlatform';
import { PreferencesFile } from './PreferencesFile';

const noProblem = (text: string) => expect.unreachable(text);

test('what was set is there after a restart', async () => {
  const path = join(await temporaryFolder(onTestFinished), 'preferences.json');
  const first = await PreferencesFile.open(path, noProblem);
  await Promise.all([
    ...Array.from({ length: 50 }, (_, index) => first.set('count', index)),
    first.set('names', ['a', 'b']),
    first.set('gone', true),
    first.set('gone', undefined),
  ]);
  const second = await PreferencesFile.open(path, noProblem);
  expect(await second.load()).toEqual({ count: 49, names: ['a', 'b'] });
});

test.each(['{"half": ', '[]', 'null'])('a broken file (%s) is put aside', async (content) => {
  const folder = await temporaryFolder(onTestFinished);
  const path = join(folder, 'preferences.json');
  await writeFile(path, content);
  const problems: string[] = [];
  const preferences = await PreferencesFile.open(path, (text) => problems.push(text));
  expect(problems).toHaveLength(1);
  expect(await preferences.load()).toEqual({});
  await preferences.set('new', 1);
  const aside = (await readdir(folder)).find((name) => name.includes('broken'));
  expect(await readFile(join(folder, aside ?? ''), 'utf8')).toBe(content);
});

test.each([
  ['opened', (path: string) => symlink(path, path)],
  ['read', (path: string) => mkdir(path)],
])('a file that can not be %s now keeps its place', async (_, hinder) => {
  const folder = await temporaryFolder(onTestFinished);
  const path = join(folder, 'preferences.json');
  await hinder(path);
  await expect(PreferencesFile.open(path, noProblem)).rejects.toThrow();
  expect(await readdir(folder)).toEqual(['preferences.json']);
});
