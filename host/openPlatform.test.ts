import { mkdir, stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { temporaryFolder, testPlatform } from '../tests/testPlatform';
import { openPlatform } from './openPlatform';

async function open(dataFolder: string) {
  const { network, bluetooth } = testPlatform();
  const settings = { city: 'Oslo', color: 'red' };
  const surroundings = {
    network,
    bluetooth,
    settings,
    loaderKeys: {},
    signingKeys: { cloud: 'virtual' },
  };
  const opened = await openPlatform({ dataFolder, appVersion: '1.2.3', surroundings });
  onTestFinished(() => opened.close());
  return opened;
}

test('what the owner has set goes before the rest, and keys stay in the host', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const own = { settings: { color: 'blue' }, signingKeys: { cloud: 'own' } };
  await writeFile(join(folder, 'settings.json'), JSON.stringify(own));
  const { platform } = await open(folder);
  expect(platform.settings).toEqual({ city: 'Oslo', color: 'blue' });
  expect(platform.phone).toMatchObject({ appVersion: '1.2.3', buildNumber: 10203 });
  expect(platform.problems).toEqual([]);
  expect(await platform.keyStore.sign('cloud', new Uint8Array())).toBeDefined();
  expect(JSON.stringify(platform)).not.toContain('own');
});

test('broken files are told and left out', async () => {
  const folder = await temporaryFolder(onTestFinished);
  await writeFile(join(folder, 'settings.json'), '{');
  await writeFile(join(folder, 'preferences.json'), '{');
  const { platform } = await open(folder);
  expect(platform.problems).toHaveLength(2);
  expect(platform.settings).toEqual({ city: 'Oslo', color: 'red' });
  expect(await platform.preferences.load()).toEqual({});
});

test('a data folder has one host at a time, and names of databases stay inside', async () => {
  const folder = await temporaryFolder(onTestFinished);
  await mkdir(join(folder, 'databases'));
  const first = await open(folder);
  await expect(open(folder)).rejects.toThrow('in use');
  for (const name of ['../outside', '', '.hidden', 'a/b']) {
    await expect(first.platform.databases.open(name)).rejects.toThrow('no name');
  }
  await first.close();
  await open(folder);
});

test('what is stored is for its owner only, and a cloud has to be reached securely', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const own = { settings: { cloudAddress: 'http://cloud.example/api' } };
  const files = ['settings.json', 'preferences.json'];
  await writeFile(join(folder, 'settings.json'), JSON.stringify(own), { mode: 0o644 });
  await writeFile(join(folder, 'preferences.json'), '{}', { mode: 0o644 });
  const { platform } = await open(folder);
  const modes = () =>
    Promise.all(files.map(async (name) => (await stat(join(folder, name))).mode & 0o777));
  expect(await modes()).toEqual([0o600, 0o600]);
  await platform.preferences.set('token', 'secret');
  expect(await modes()).toEqual([0o600, 0o600]);
  expect(platform.settings.cloudAddress).toBeUndefined();
  expect(platform.problems).toEqual([expect.stringContaining('https://')]);
});
