/*
 * Runs a whole host on real files in temporary folders; the network, the radio, the settings and
 * the keys around it are made up. `open` starts a host and `openPhone` gives the platform of one
 * phone; both are closed at the end of the test. A folder has one host at a time, so a test that
 * wants a second one to succeed has to close the first itself. Several tests change or damage the
 * files before a start, and then compare what the host tells in `problems` with what it still
 * finds.
 */
import { spawnSync } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, stat, symlink, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { LocalStore } from '../app/store/LocalStore';
import { wifiTable } from '../app/store/tables/devices';
import { temporaryFolder, testPlatform } from '../tests/testPlatform';
import { openPlatform } from './openPlatform';
import { UNFINISHED } from './writeWhole';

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
  const closings: (() => Promise<void>)[] = [() => opened.close()];
  const close = async () => {
    // The last one opened is closed first, so phones are done before their host gives the folder
    // back. `splice(0)` empties the list, so the call at the end of the test does nothing once the
    // test has closed by itself.
    for (const closing of closings.splice(0).reverse()) await closing();
  };
  onTestFinished(close);
  return {
    ...opened,
    close,
    // Unless told otherwise, a phone counts as one that comes back, and so receives data that lies
    // directly in the data folder instead of in one of a phone.
    async openPhone(id = 'phone', usedAppBefore = true) {
      const phone = await opened.phones.open(id, usedAppBefore);
      closings.push(phone.close);
      return phone.platform;
    },
  };
}

const openPhone = async (folder: string) => (await open(folder)).openPhone();

test('what the owner has set goes before the rest, and keys stay in the host', async () => {
  const folder = await temporaryFolder(onTestFinished);
  // Only the color is set here, so the city has to come through from the surroundings.
  const own = { settings: { color: 'blue' }, signingKeys: { cloud: 'own' } };
  // Some editors begin their files with a mark.
  await writeFile(join(folder, 'settings.json'), `\uFEFF${JSON.stringify(own)}`);
  const platform = await openPhone(folder);
  expect(platform.settings).toEqual({ city: 'Oslo', color: 'blue' });
  expect(platform.phone).toMatchObject({ appVersion: '1.2.3', buildNumber: 10203 });
  expect(platform.problems).toEqual([]);
  expect(await platform.keyStore.sign('cloud', new Uint8Array())).toBeDefined();
  // This looks for the letters anywhere, so a word such as "unknown" in the platform would fail it
  // as well as the key would.
  expect(JSON.stringify(platform)).not.toContain('own');
});

test('broken files are told and left out', async () => {
  const folder = await temporaryFolder(onTestFinished);
  await writeFile(join(folder, 'settings.json'), '{');
  await writeFile(join(folder, 'preferences.json'), '{');
  const platform = await openPhone(folder);
  // One for each broken file. The preferences lie in the folder itself, and reach this phone
  // because it counts as one that comes back.
  expect(platform.problems).toHaveLength(2);
  expect(platform.settings).toEqual({ city: 'Oslo', color: 'red' });
  expect(await platform.preferences.load()).toEqual({});
});

test('a data folder has one host at a time, and names of databases stay inside', async () => {
  const folder = await temporaryFolder(onTestFinished);
  await mkdir(join(folder, 'databases'));
  const first = await open(folder);
  const platform = await first.openPhone();
  await expect(open(folder)).rejects.toThrow('in use');
  // A way out of the folder, an empty name, a hidden file and a path with a folder in it.
  for (const name of ['../outside', '', '.hidden', 'a/b']) {
    await expect(platform.databases.open(name)).rejects.toThrow('no name');
  }
  // These eight are all that one phone may have open; the ninth is refused.
  for (let count = 0; count < 8; count += 1) await platform.databases.open(`${count}.db`);
  await expect(platform.databases.open('next.db')).rejects.toThrow('too many');
  const link = `${folder}-link`;
  await symlink(folder, link);
  onTestFinished(() => rm(link, { force: true }));
  // The claim makes its shortcut in the temporary folder. With another one, and by way of a link,
  // the second host must still find the first, which works because the socket lies in the data
  // folder itself.
  vi.stubEnv('TMPDIR', await temporaryFolder(onTestFinished));
  onTestFinished(() => void vi.unstubAllEnvs());
  await expect(open(link)).rejects.toThrow('in use');
  await first.close();

  // Nobody owns the folder at this moment, so the three have to settle it among themselves, and
  // the link must not make it look like two folders.
  const starts = await Promise.allSettled([open(folder), open(link), open(folder)]);
  expect(starts.filter(({ status }) => status === 'fulfilled')).toHaveLength(1);
});

test('what all phones once shared goes to the one that comes back, and to no other', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const older = await open(folder);
  const before = await older.openPhone('any');
  const secret = await before.keyStore.encrypt('token');
  await before.preferences.set('token', secret);
  await before.files.write('log.txt', Uint8Array.of(7));
  await older.close();
  // Moves all that the phone has up into the data folder, where data lies that belongs to no phone
  // in particular.
  for (const name of await readdir(join(folder, 'phones/any'))) {
    await rename(join(folder, 'phones/any', name), join(folder, name));
  }
  await rm(join(folder, 'phones'), { recursive: true });
  // It was killed in the middle of setting them aside.
  await mkdir(join(folder, 'phones/earlier'), { recursive: true });
  // Now one part is set aside already and the rest is not. The next start has to add the rest
  // without losing this part.
  await rename(join(folder, 'files'), join(folder, 'phones/earlier/files'));

  const host = await open(folder);
  const stranger = await host.openPhone('stranger', false);
  expect(await stranger.preferences.load()).toEqual({});
  // What was set aside is listed like a phone, but has no name, since no page was ever kept for
  // it.
  expect(await host.phones.list()).toMatchObject([{ id: 'earlier', name: undefined }]);
  const owner = await host.openPhone('owner', true);
  expect(await owner.preferences.load()).toEqual({ token: secret });
  // The key moved along with the data, so the secret can still be read by its new owner. The
  // stranger has another key and gets nothing for the same secret.
  expect(await owner.keyStore.decrypt(secret)).toBe('token');
  expect(await owner.files.list('')).toEqual(['log.txt']);
  expect(await stranger.keyStore.decrypt(secret)).toBeUndefined();
  // It says that it comes back, too, but the data has been given away and goes to one phone only.
  expect(await (await host.openPhone('late', true)).preferences.load()).toEqual({});
  await host.close();

  // Somebody has shown the key to it, and keeps it.
  await rename(join(folder, 'phones/owner'), join(folder, 'phones/earlier'));
  const { phones, openPhone } = await open(folder);
  const earlier = await phones.open('earlier', false);
  // A kept page makes this the folder of a known phone. From here on it is no longer there for the
  // next one that comes back, though it is still called `earlier`.
  await earlier.keepLastPage({ id: 'page', name: 'iPhone' });
  expect(await (await openPhone('later', true)).preferences.load()).toEqual({});
  expect(await earlier.platform.preferences.load()).toEqual({ token: secret });
  await earlier.close();
});

test('the phones that have used the app are known by name', async () => {
  const { phones } = await open(await temporaryFolder(onTestFinished));
  expect(await phones.list()).toEqual([]);
  const phone = await phones.open('one', false);
  await phone.keepLastPage({ id: 'page', name: 'iPhone' });
  await phone.close();
  // Read by a phone that was opened anew, so the page must have been stored and not just
  // remembered by the closed one.
  expect((await phones.open('one', false)).lastPage).toBe('page');
  expect(await phones.list()).toMatchObject([{ id: 'one', name: 'iPhone' }]);
});

test('a host gives its folder back when all is written that was asked of it', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const { openPhone, close } = await open(folder);
  const platform = await openPhone();
  // Nothing is awaited here, so that all of this is still under way when the host is told to
  // close.
  const asked = [
    platform.preferences.set('first', 1),
    platform.preferences.set('last', 2),
    platform.files.write('log.txt', new Uint8Array(1000)),
    ...Array.from({ length: 100 }, () => platform.files.remove('old')),
    platform.files.write('new/log.txt', new Uint8Array(10)),
  ];
  await close();
  // Listed before the promises are awaited. Anything written after the close, such as the folder
  // `new`, would make the second listing differ.
  const written = await readdir(folder, { recursive: true });
  await Promise.all(asked);
  expect(await readdir(folder, { recursive: true })).toEqual(written);
  expect(
    JSON.parse(await readFile(join(folder, 'phones/phone/preferences.json'), 'utf8')).last,
  ).toBe(2);
});

test('after its host was killed, a folder goes to one of all who want it, however long its path', async () => {
  // The name alone has 120 characters, more than the address of a socket can hold on common
  // systems.
  const folder = join(await temporaryFolder(onTestFinished), 'long'.repeat(30));
  // SIGKILL leaves no time to tidy up, so the socket stays behind as a file that nobody answers.
  // The program listens by a relative name from within the folder, because the full path would be
  // too long for it.
  const program = `require('net').createServer().listen('host.sock', () => process.kill(process.pid, 'SIGKILL'))`;
  await mkdir(folder);
  spawnSync(process.execPath, ['-e', program], { cwd: folder });
  // Stands for a write that the killed host did not finish; the next owner has to remove it.
  await writeFile(join(folder, `preferences.json.1${UNFINISHED}`), 'half');
  expect(await readdir(folder)).toContain('host.sock');
  const starts = await Promise.allSettled(Array.from({ length: 5 }, () => open(folder)));
  const winners = starts.flatMap((start) => (start.status === 'fulfilled' ? start.value : []));
  expect(winners).toHaveLength(1);
  expect((await readdir(folder)).filter((name) => name.endsWith(UNFINISHED))).toEqual([]);
  await expect(open(folder)).rejects.toThrow('in use');
  await winners[0]?.close();
  // The winner removed the dead host's socket when it took the folder, and its own when it was
  // closed.
  expect((await readdir(folder)).filter((name) => name.endsWith('.sock'))).toEqual([]);
});

test('what is stored is for its owner only, and a cloud has to be reached securely', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const own = { settings: { cloudAddress: 'http://cloud.example/api' } };
  const files = ['settings.json', 'phones/phone/preferences.json'];
  await writeFile(join(folder, 'settings.json'), JSON.stringify(own), { mode: 0o644 });
  // Lies in the data folder at first, and is the second of `files` once the phone has been opened.
  await writeFile(join(folder, 'preferences.json'), '{}', { mode: 0o644 });
  const platform = await openPhone(folder);
  const modes = () =>
    Promise.all(files.map(async (name) => (await stat(join(folder, name))).mode & 0o777));
  expect(await modes()).toEqual([0o600, 0o600]);
  await platform.preferences.set('token', 'secret');
  // Checked again after a change, since writing must not open the file to others.
  expect(await modes()).toEqual([0o600, 0o600]);
  expect(platform.settings.cloudAddress).toBeUndefined();
  expect(platform.problems).toEqual([expect.stringContaining('https://')]);
});

/**
 * The password is so long that two rows don't fit into one page of 4096 bytes. The 20 rows thus
 * spread over many pages, and damage to some of them spares the others.
 */
const network = { ssid: 'Home', password: 'x'.repeat(3000) };

/** Gives the path of the database that a closed host has left. */
async function storeNetworks(folder: string): Promise<string> {
  const { openPhone, close } = await open(folder);
  const platform = await openPhone();
  const table = new LocalStore(platform.databases).table(wifiTable);
  for (let count = 0; count < 20; count += 1) await table.insert(network);
  await close();
  return join(folder, 'phones/phone/databases/tav_data.db');
}

// The number is how many rows have to survive at least. The first keeps 30 pages, the second
// overwrites the five pages from 25 up to 30, and the third leaves nothing to read.
test.each([
  ['cut off', 9, (data: Buffer) => data.subarray(0, 30 * 4096)],
  ['in its middle full of noise', 10, (data: Buffer) => data.fill(7, 25 * 4096, 30 * 4096)],
  ['full of noise', 0, (data: Buffer) => randomBytes(data.length)],
])('a database that is %s is put aside, and what is whole in it stays', async (_, kept, damage) => {
  const folder = await temporaryFolder(onTestFinished);
  const file = await storeNetworks(folder);
  // Without its copy, nothing can be saved, and the message must not speak of one.
  if (kept === 0) await rm(`${file}.copy`);
  await writeFile(file, damage(await readFile(file)));

  const platform = await openPhone(folder);
  const older = kept === 0 ? '' : ', with an older copy beside it';
  const told = new RegExp(`now tav_data.db.broken-\\d+${older}.$`);
  expect(platform.problems).toEqual([expect.stringMatching(told)]);
  const table = new LocalStore(platform.databases).table(wifiTable);
  const rows = await table.list();
  expect(rows.length).toBeGreaterThanOrEqual(kept);
  // Fewer rows are fine, but each has to be complete; half a password would show here.
  expect(rows).toEqual(rows.map(({ id }) => ({ id, ...network })));
  // What was saved has to be a working database, not just one that can be read.
  await table.insert(network);
  expect(await table.list()).toHaveLength(rows.length + 1);
});

test('a database that was emptied or left out is told, and is again as the app left it last', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const file = await storeNetworks(folder);
  // The folder was put back in part.
  await rm(file);
  const inPart = await open(folder);
  const { problems, databases } = await inPart.openPhone();
  expect(problems).toEqual([expect.stringMatching(/^What was stored is again as it was on /)]);
  expect(await new LocalStore(databases).table(wifiTable).list()).toHaveLength(20);
  await inPart.close();

  // The whole copy has to come first: the other two rounds overwrite it, and with it the last
  // place that has the 20 rows.
  for (const [copy, told] of [
    ['whole', 'What was stored is again as it was on'],
    ['', 'All of what was stored may be lost'],
    ['broken', 'All of what was stored may be lost'],
  ] as const) {
    await writeFile(file, '');
    // What was written last may still be in its log.
    await writeFile(`${file}-wal`, 'log');
    if (copy !== 'whole') await writeFile(`${file}.copy`, copy);
    const { openPhone, close } = await open(folder);
    const { problems, databases } = await openPhone();
    expect(problems).toEqual([expect.stringContaining(told)]);
    // Takes the new name out of the message, so that the message is checked against the disk. The
    // log has to move along under the same name, as it belongs to the old file.
    const [, aside = ''] = / (\S+\.broken-\d+)/.exec(problems[0] ?? '') ?? [];
    expect(await readFile(join(dirname(file), `${aside}-wal`), 'utf8')).toBe('log');
    const table = new LocalStore(databases).table(wifiTable);
    expect(await table.list()).toHaveLength(copy === 'whole' ? 20 : 0);
    await close();
  }
});

test('a database that only can not be opened now keeps its place', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const file = await storeNetworks(folder);
  // A folder where the log should be keeps the database from being opened, though the database
  // itself is whole. Putting it aside would lose good data, so the phone is refused instead.
  await mkdir(`${file}-wal`);
  const host = await open(folder);
  await expect(host.openPhone()).rejects.toThrow("can't be opened now");
  await host.close();
  await rm(`${file}-wal`, { recursive: true });
  // Becomes `tav_data copy.db`. It is no database, but it isn't the host's either, and so must not
  // be told as a problem.
  await writeFile(file.replace('.db', ' copy.db'), 'of its owner');
  const platform = await openPhone(folder);
  expect(platform.problems).toEqual([]);
  expect(await new LocalStore(platform.databases).table(wifiTable).list()).toHaveLength(20);
});
