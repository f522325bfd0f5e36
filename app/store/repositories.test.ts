/*
 * Runs the repositories for devices, groups, light rows and Wi-Fi networks on real stores over
 * databases in memory or in a temporary folder. The devices and groups of one home share a store
 * and its StoredLists, so a change made through one is seen through the other. A second home over
 * the same databases starts with nothing loaded and so shows what was really stored. Several tests
 * start calls without waiting for each other, or replace methods of the database, to check the
 * order and number of writes.
 */
import { randomBytes } from 'node:crypto';
import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { autorun, observable, runInAction } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { DatabaseFolder } from '../../host/DatabaseFolder';
import { HostKeyStore } from '../../host/HostKeyStore';
import {
  MemoryDatabases,
  MemoryPreferences,
  temporaryFolder,
  testPlatform,
} from '../../tests/testPlatform';
import { pause } from '../base/waiting';
import type { SqlExecutor } from '../platform/Database';
import { PlatformService } from '../shell/platform';
import { Preferences, PreferencesService } from '../shell/preferences';
import { Services } from '../shell/services';
import { DeviceRepository, DeviceRepositoryService } from './DeviceRepository';
import { GroupRepository } from './GroupRepository';
import { LightRows } from './LightRows';
import { LocalStore } from './LocalStore';
import { StoredLists, type StoredThings } from './StoredLists';
import { storeModule } from './storeModule';
import { rowText } from './TableDefinition';
import { sceneTable } from './tables/channels';
import { deviceGroupLinkTable, deviceTable, groupTable, wifiTable } from './tables/devices';
import { WifiRepository } from './WifiRepository';

const STRIP = 18;
/**
 * This is 0x10001, the first model number that isSetModel takes for a set of several controllers.
 */
const CAR_SET = 65_537;
const LAMP_OF_CAR_SET = 200;
/**
 * Only the lamp is counted under another model: 200 gives 65537, while 18 stays 18.
 */
const rootModelOf = (model: number) => (model === LAMP_OF_CAR_SET ? CAR_SET : model);

/**
 * Give it the databases of an earlier home to play the next start of the app: the rows are the
 * same, but everything in memory is new.
 */
function openHome(databases = new MemoryDatabases()) {
  const store = new LocalStore(databases);
  const lists = new StoredLists(store, rootModelOf);
  const devices = new DeviceRepository(store, lists);
  const groups = new GroupRepository(store, lists);
  return { databases, store, lists, devices, groups };
}

/**
 * The code is made of 514d, the model 18 as 0012 and the twelve digits of a MAC address. Tests
 * save it in small letters and look it up as SHELF_CODE, so they also rely on saving to bring
 * codes into capitals.
 */
const shelf = { code: '514d0012a1b2c3d4e5f6', name: 'Shelf', model: STRIP };
const nothingNew = { isMoved: () => false, before: () => undefined };
const SHELF_CODE = '514D0012A1B2C3D4E5F6';
/**
 * Same model as the shelf, with a MAC address that differs in its last byte, so lightIdOf gives
 * the two lights different numbers.
 */
const OTHER_CODE = '514D0012A1B2C3D4E5FF';

test('what is stored holds over what the page remembers when its host was away', async () => {
  const { databases, devices } = openHome();
  await devices.save(shelf);
  await devices.save({ code: 'B', name: 'Desk', model: STRIP });
  const services = new Services();
  const platform = observable({ isCutOff: false });
  // Assigning into the observable keeps isCutOff visible to MobX. A new plain object made of both
  // would not tell anyone when the flag changes below.
  services.register(PlatformService, () => Object.assign(platform, testPlatform({ databases })));
  const settings = new MemoryPreferences({ lastSeen: 'Desk' });
  const preferences = await Preferences.load(settings);
  services.register(PreferencesService, () => preferences);
  await storeModule.setUp?.(services);
  const page = services.get(DeviceRepositoryService);
  const names = () => page.devices.map(({ name }) => name);
  await expect.poll(names).toEqual(['Shelf', 'Desk']);

  runInAction(() => {
    platform.isCutOff = true;
  });
  // These changes go through the first home and not through the page, which therefore still lists
  // B when the host is back.
  await devices.remove(['B']);
  await devices.save({ code: 'C', name: 'Lamp', model: STRIP });
  await settings.set('lastSeen', 'Shelf');
  runInAction(() => {
    platform.isCutOff = false;
  });
  // The update names a device that was removed in the meantime and must not bring it back. It is
  // also the only wait between the host's return and the comparison, so the page has to have read
  // the lists anew by the time it ends.
  await page.update('B', { name: 'Table' });
  expect(names()).toEqual(['Shelf', 'Lamp']);
  expect(preferences.get('lastSeen')).toBe('Shelf');
});

test('pages see added, changed and removed devices, and so does the next start', async () => {
  const { databases, devices, lists } = openHome();
  await lists.ensureLoaded();
  const seen: string[] = [];
  onTestFinished(autorun(() => void seen.push(devices.devices.map(({ name }) => name).join())));
  await devices.save(shelf);
  await devices.save({ code: 'B', name: 'Desk', model: STRIP, extras: { room: 'Study' } });
  await devices.update(SHELF_CODE, { name: 'Bookshelf' });
  await lists.saveOrder(new Map([[SHELF_CODE, 9]]));
  // The autorun runs once at the start with an empty list and once for each of the three changes
  // to names. The new order adds no entry, since the autorun doesn't read `sorted`, and the list
  // keeps its sequence although the shelf now has place 9.
  expect(seen).toEqual(['', 'Shelf', 'Shelf,Desk', 'Bookshelf,Desk']);

  const next = openHome(databases);
  await next.lists.ensureLoaded();
  expect(next.devices.devices).toEqual(devices.devices);
  expect(next.devices.find(SHELF_CODE)).toMatchObject({ name: 'Bookshelf', sorted: 9 });

  // Nobody has read the list before the first change.
  const hasty = openHome(databases);
  // Saving has to load the stored rows first. Otherwise Desk would be missing from the list, and
  // the shelf would count as new instead of being renamed.
  await hasty.devices.save({ ...shelf, name: 'Again' });
  expect(hasty.devices.devices.map(({ name }) => name)).toEqual(['Again', 'Desk']);
});

test('adding a device again changes its row and keeps its place and date', async () => {
  const { devices, store } = openHome();
  // The copy holds the values of the first save even if the second one changes the same object.
  const first = { ...(await devices.save({ ...shelf, createdDate: 5 })) };
  await devices.save({ code: 'B', name: 'Desk', model: STRIP });
  const again = await devices.save({ ...shelf, name: 'Renamed', uuid: 'AA:BB' });
  // The second save gives no createdDate, so 5 must come from the stored row, as must the number
  // and the place.
  expect(again).toEqual({ ...first, name: 'Renamed', uuid: 'AA:BB' });
  expect(await store.table(deviceTable).list()).toHaveLength(2);
});

test('positions count on in the list where the item stands', async () => {
  const { devices, groups } = openHome();
  const group = (model: number) => groups.save({ name: 'G', model, deviceCodes: [] });
  // Two counts run side by side. Devices and car sets share one and get 1, 2 and 3; ordinary
  // groups have the other and get 1 and 2. The lamp's -1 uses up no place, which is why Desk still
  // gets 3.
  expect((await devices.save(shelf)).sorted).toBe(1);
  expect((await group(STRIP)).sorted).toBe(1);
  // A car set stands among the devices, its lamps in no list at all.
  expect((await group(CAR_SET)).sorted).toBe(2);
  expect((await devices.save({ code: 'C', name: 'Lamp', model: LAMP_OF_CAR_SET })).sorted).toBe(-1);
  expect((await devices.save({ code: 'D', name: 'Desk', model: STRIP })).sorted).toBe(3);
  expect((await group(STRIP)).sorted).toBe(2);
});

test('what is added at once finds places of its own, and one row each', async () => {
  const { devices, groups, store } = openHome();
  const codes = ['A', 'B', 'A', 'C'];
  await Promise.all([
    ...codes.map((code) => devices.save({ code, name: code, model: STRIP })),
    ...codes.map((name) => groups.save({ name, model: CAR_SET, deviceCodes: [] })),
  ]);
  const places = [...devices.devices, ...groups.groups].map(({ sorted }) => sorted);
  // A is saved twice but is one device, so there are three devices. The four groups have no uuid
  // and stay separate even where names are equal. All seven stand in the same list, and a place
  // worked out before an earlier save was finished would show up twice.
  expect(places.toSorted((one, other) => one - other)).toEqual([1, 2, 3, 4, 5, 6, 7]);
  expect(await store.table(deviceTable).list()).toHaveLength(3);
});

test('a removed device takes everything along that was stored for it', async () => {
  const { devices, groups, store } = openHome();
  const kept = await devices.save({ code: 'B', name: 'Desk', model: STRIP });
  const gone = await devices.save(shelf);
  for (const { id } of [kept, gone]) {
    // These scenes are stored under the number of the device's row. removeDevices deletes by that
    // number as well as by the one from lightIdOf.
    await store.table(sceneTable).insert({ deviceId: id, index: 0, name: 'Evening' });
  }
  const group = await groups.save({ name: 'All', model: STRIP, deviceCodes: [SHELF_CODE, 'B'] });
  await devices.remove([SHELF_CODE]);
  expect(devices.devices.map(({ code }) => code)).toEqual(['B']);
  // The group object that was given by save is checked itself, without finding it again, so
  // removing a device must also change the groups already in memory.
  expect(group.deviceCodes).toEqual(['B']);
  expect((await store.table(sceneTable).list()).map(({ deviceId }) => deviceId)).toEqual([kept.id]);
  expect(await store.table(deviceGroupLinkTable).list()).toHaveLength(1);
});

/**
 * Tells putAway what stays in the lists: only what the account doesn't know yet. Things saved with
 * `unsynced: false` go.
 */
const keepNews = async ({ devices, groups }: StoredThings) => ({
  devices: devices.filter(({ unsynced }) => unsynced),
  groups: groups.filter(({ unsynced }) => unsynced),
});

test('what a light’s parts are called outlasts signing out and in, but not the light', async () => {
  const { devices, lists, store } = openHome();
  const rows = new LightRows(store, lists);
  const { id } = await devices.save({ ...shelf, unsynced: false });
  // An older version of the app named this one.
  await store.table(sceneTable).insert({ deviceId: id, index: 0, name: 'Evening' });
  const name = (index: number, text: string) =>
    rows.put(sceneTable, SHELF_CODE, { index }, { index, name: text });
  // Both calls are for index 3 and start together. They must end as one row with the later text,
  // so the second may not miss the row that the first is about to write.
  await Promise.all([name(3, 'Film'), name(3, 'Film night')]);
  // While the light is away, its scenes must be kept under lightIdOf of its code, as removeForNow
  // does it. Left under the number of the row, Evening would pass to the next light that gets this
  // number.
  await lists.putAway(keepNews);
  // The next light takes the number of the row that has gone.
  await devices.save({ ...shelf, code: OTHER_CODE });
  await devices.replaceByCloud({ rows: [shelf], isComplete: true }, nothingNew);
  // Changes the scene that was first stored under the old row number. The list below, which
  // expects a single row for index 0, shows that it was found and not doubled.
  await name(0, 'Late evening');
  const names = async (code: string) =>
    (await rows.list(sceneTable, code)).map((row) => [row.index, row.name]);
  const [evening] = await store.table(sceneTable).list({ index: 0 });
  // rowText takes its labels from the column names and not from the fields, so `index` appears as
  // sceneIndex.
  expect(evening && rowText(sceneTable, evening)).toMatch(
    /^{id: \d+, deviceId: \d+, sceneIndex: 0, name: Late evening}$/,
  );
  expect(await names(SHELF_CODE)).toEqual([
    [0, 'Late evening'],
    [3, 'Film night'],
  ]);
  expect(await names(OTHER_CODE)).toEqual([]);
  // The light has another row by now, so its scenes can only be found through the number made from
  // its code.
  await devices.remove([SHELF_CODE]);
  expect(await store.table(sceneTable).list()).toEqual([]);
});

test('what the parts of a group are called outlasts signing out and in, but not the group', async () => {
  const { groups, lists, store } = openHome();
  const rows = new LightRows(store, lists);
  const kept = { name: 'Vans', model: STRIP, deviceCodes: [] };
  const { uuid } = await groups.save({ ...kept, unsynced: false });
  const other = await groups.save(kept);
  await rows.put(sceneTable, uuid, { index: 0 }, { index: 0, name: 'Evening' });
  const names = async (owner: string) =>
    (await rows.list(sceneTable, owner)).map(({ name }) => name);
  await lists.putAway(keepNews);
  // The same uuid is enough to find the scene again: groupIdOf makes the owner's number from the
  // uuid alone, whatever number the new row has. The other group was never synced, so it stayed,
  // and it must not inherit the scene.
  await groups.save({ ...kept, uuid });
  expect([await names(uuid), await names(other.uuid)]).toEqual([['Evening'], []]);
  // This is the final removal, and unlike putting the lists away it takes the scenes along.
  await groups.remove([uuid]);
  expect(await store.table(sceneTable).list()).toEqual([]);
});

test('a group keeps its members through changes, reordering and the next start', async () => {
  const { databases, devices, groups, lists, store } = openHome();
  const { uuid } = await groups.save({ name: 'All', model: STRIP, deviceCodes: [] });
  const { id } = await devices.save(shelf);
  // As an older version of the app knew its members.
  await store.table(groupTable).update({ uuid }, { legacyDeviceIds: `${id}, x, 70` });
  // The row was changed behind the back of the lists, so they have to be read again before the
  // group shows its members.
  await lists.change(() => lists.read());
  await lists.saveOrder(new Map([[uuid, 4]]));
  expect(groups.find(uuid)?.deviceCodes).toEqual([SHELF_CODE]);
  // No device has the codes B and C, yet they are kept as members. The save gives no place, so the
  // 4 from saveOrder must last.
  await groups.save({ uuid, name: 'Some', model: STRIP, deviceCodes: ['B', 'C'] });

  const next = openHome(databases);
  await next.lists.ensureLoaded();
  expect(next.groups.groups).toMatchObject([
    { uuid, name: 'Some', sorted: 4, deviceCodes: ['B', 'C'] },
  ]);
  await next.groups.remove([uuid]);
  expect(await store.table(deviceGroupLinkTable).list()).toEqual([]);
});

test("the account's lists replace the stored ones, except for what it does not know yet", async () => {
  const { devices, groups } = openHome();
  const known = await devices.save({ ...shelf, uuid: 'AA:BB', unsynced: false });
  await devices.save({ code: 'OLD', name: 'Removed elsewhere', model: STRIP, unsynced: false });
  await devices.save({ code: 'NEW', name: 'Added meanwhile', model: STRIP });
  await devices.save({ code: 'TOLD', name: 'Told', model: STRIP });
  const rows = [
    { code: shelf.code, name: 'Renamed elsewhere' },
    { code: 'CLOUD', name: 'From the account', model: STRIP },
    { code: 'NEW', name: 'Older than the phone knows', model: STRIP },
    { code: 'TOLD', name: 'Told', model: STRIP },
  ];
  await devices.replaceByCloud({ rows, isComplete: true }, nothingNew);
  // OLD was synced and is missing from the complete list of the account, so it goes. NEW has a
  // change that the account lacks, so its own name holds.
  expect(devices.devices.map(({ name }) => name)).toEqual([
    'Renamed elsewhere',
    'Added meanwhile',
    'Told',
    'From the account',
  ]);
  // Only NEW still waits to be synced. TOLD waited too, but the account now has it with the same
  // values, which settles it.
  expect(devices.devices.map(({ unsynced }) => unsynced)).toEqual([false, true, false, false]);
  // The account's row for the shelf has neither uuid nor model; what it leaves out keeps its
  // stored value.
  expect(devices.find(SHELF_CODE)).toMatchObject({ id: known.id, uuid: 'AA:BB', model: STRIP });
  expect(devices.find('CLOUD')).toMatchObject({ sorted: 4, unsynced: false });

  await groups.save({ uuid: 'old', name: 'Old', model: STRIP, deviceCodes: [], unsynced: false });
  const hall = { uuid: 'cloud', name: 'Hall', model: STRIP, deviceCodes: ['B'], sorted: -1 };
  await groups.replaceByCloud({ rows: [hall], isComplete: true }, nothingNew);
  // The -1 from the account is not taken as a place. Old has gone, so Hall gets 1.
  expect(groups.groups).toMatchObject([{ uuid: 'cloud', deviceCodes: ['B'], sorted: 1 }]);
});

test("a place that the user gives while the account's lists are taken over holds", async () => {
  const { databases, devices, lists } = openHome();
  const rows = [await devices.save(shelf), await devices.save({ ...shelf, code: OTHER_CODE })];
  const account = {
    rows: rows.map(({ code, sorted }) => ({ code, sorted, name: 'Renamed elsewhere' })),
    isComplete: true,
  };
  let saved: Promise<void> | undefined;
  const isMoved = () => {
    const order = new Map([
      [OTHER_CODE, 1],
      [SHELF_CODE, 2],
    ]);
    // The microtask lets the new order start in the middle of the takeover, right after isMoved
    // has answered false for the old places. `??=` starts it just once, however often isMoved is
    // called.
    queueMicrotask(() => {
      saved ??= lists.saveOrder(order);
    });
    return false;
  };
  await devices.replaceByCloud(account, { ...nothingNew, isMoved });
  // Checked before the order is awaited: the list in memory must already show the user's place,
  // not the 1 that the account sent.
  expect(devices.find(SHELF_CODE)?.sorted).toBe(2);
  await saved;
  const next = openHome(databases);
  await next.lists.ensureLoaded();
  for (const home of [devices, next.devices]) {
    expect(home.find(SHELF_CODE)?.sorted).toBe(2);
    expect(home.find(OTHER_CODE)?.sorted).toBe(1);
  }
});

test('a group that is moved while it is renamed stays where it was put', async () => {
  const { databases, groups, lists } = openHome();
  const { uuid } = await groups.save({ name: 'All', model: STRIP, deviceCodes: [] });
  const renamed = groups.save({ uuid, name: 'Some', model: STRIP, deviceCodes: [] });
  // The renaming starts while the group is still at place 1. If it wrote back the place it began
  // with, the 4 would be lost, in memory or in the file.
  await Promise.all([renamed, lists.saveOrder(new Map([[uuid, 4]]))]);
  const next = openHome(databases);
  await next.lists.ensureLoaded();
  for (const home of [groups, next.groups]) {
    expect(home.find(uuid)).toMatchObject({ name: 'Some', sorted: 4 });
  }
});

test('a light whose adding got no answer is not added twice', async () => {
  const { databases, devices, lists } = openHome();
  await lists.ensureLoaded();
  // The replaced method only has an effect because the store gets this same database object when
  // it opens the file.
  const database = await databases.open('tav_data.db');
  const execute = database.execute.bind(database);
  database.execute = async (sql, values) => {
    // The statement is carried out before the error is thrown, so the row exists although the
    // caller is told that saving failed.
    await execute(sql, values);
    throw new Error('The connection was lost');
  };
  await expect(devices.save(shelf)).rejects.toThrow('lost');
  database.execute = execute;
  // The list in memory may not know the row from the failed attempt. Saving again has to find it
  // in the file, or the light would be there twice after the next start.
  await devices.save({ ...shelf, name: 'Again' });
  const next = openHome(databases);
  await next.lists.ensureLoaded();
  for (const home of [devices, next.devices]) {
    expect(home.devices.map(({ name }) => name)).toEqual(['Again']);
  }
});

test('a new order is kept, also when the lists are put away before its turn', async () => {
  const { devices, lists } = openHome();
  await devices.save(shelf);
  const renamed = devices.update(SHELF_CODE, { name: 'Bookshelf' });
  const saved = lists.saveOrder(new Map([[SHELF_CODE, 4]]));
  // All three are under way together. The renaming and the order were asked for first, so putting
  // the lists away must not drop either, even though neither has been awaited.
  await Promise.all([renamed, saved, lists.putAway(async (all) => all)]);
  await lists.ensureLoaded();
  expect(devices.find(SHELF_CODE)).toMatchObject({ name: 'Bookshelf', sorted: 4 });
});

/** For each change in a transaction, how many were on their way when it was answered. */
async function watchChanges(databases: MemoryDatabases): Promise<number[]> {
  const database = await databases.open('tav_data.db');
  const transaction = database.transaction.bind(database);
  let asked = 0;
  const askedBeforeAnswers: number[] = [];
  database.transaction = (work) =>
    transaction((executor) => {
      const execute: SqlExecutor['execute'] = async (sql, values) => {
        // Five changes sent together all raise the count before the first pause ends, which gives
        // 5, 5, 5, 5, 5. Sent one after another, they would give 1, 2, 3, 4, 5.
        asked += 1;
        await pause(0);
        askedBeforeAnswers.push(asked);
        return executor.execute(sql, values);
      };
      // Queries pass through uncounted, and so does whatever is executed outside a transaction.
      return work({ query: executor.query.bind(executor), execute });
    });
  // The array is still empty here and fills as transactions run, so callers keep it and look at it
  // later.
  return askedBeforeAnswers;
}

test('a new order is on its way at once: whoever drops a light may close the page right after', async () => {
  const { databases, devices, lists } = openHome();
  const codes = ['A', 'B', 'C', 'D', 'E'];
  for (const code of codes) await devices.save({ ...shelf, code });
  const askedBeforeAnswers = await watchChanges(databases);
  // The places run from 9 down to 5, so every light gets a new one and needs a write of its own.
  await lists.saveOrder(new Map(codes.map((code, index) => [code, 9 - index])));
  expect(askedBeforeAnswers).toEqual(codes.map(() => codes.length));
});

test('nobody waits long for the account: only what it changes is written, and all at once', async () => {
  const { databases, devices, groups } = openHome();
  const codes = ['A', 'B', 'C'];
  for (const code of codes) await devices.save({ ...shelf, code, unsynced: false });
  const all = { uuid: 'all', name: 'All', model: STRIP, deviceCodes: codes };
  await groups.save({ ...all, unsynced: false });
  const askedBeforeAnswers = await watchChanges(databases);
  const takeOver = async (changes: { name?: string }) => {
    const rows = codes.map((code, index) => ({ code, sorted: index + 1, ...changes }));
    await devices.replaceByCloud({ rows, isComplete: true }, nothingNew);
    // Taking the entries out leaves the log empty for the groups, while the count itself goes on.
    // The size of the set tells how many rounds of writing there were: three changes at once log
    // 3, 3, 3 and make 1, one after another they would make 3, and no change makes 0.
    const forDevices = new Set(askedBeforeAnswers.splice(0));
    const group = { ...all, sorted: 1, ...changes };
    await groups.replaceByCloud({ rows: [group], isComplete: true }, nothingNew);
    return [forDevices.size, new Set(askedBeforeAnswers.splice(0)).size];
  };
  // The places 1 to 3 and all other values equal what is stored, so nothing may be written.
  expect(await takeOver({})).toEqual([0, 0]);
  expect(await takeOver({ name: 'Renamed' })).toEqual([1, 1]);
  expect([...devices.devices, ...groups.groups].map(({ name }) => name)).toEqual(
    Array(4).fill('Renamed'),
  );
});

test('Wi-Fi passwords lie in the file encrypted, those of older versions once they are read', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const files = new DatabaseFolder(folder);
  const store = new LocalStore(files);
  const wifi = new WifiRepository(store, new HostKeyStore(randomBytes(32)));
  await wifi.save({ ssid: 'Home', password: 'first' });
  await wifi.save({ ssid: 'Home', password: 'secret one' });
  // Inserted past the repository, so the password lies in the table in plain form, as older
  // versions left it.
  await store.table(wifiTable).insert({ ssid: 'Old', password: 'secret two' });
  expect(await wifi.find('Home')).toEqual({ ssid: 'Home', password: 'secret one' });
  // This read also replaces the plain password by its protected form, which the search through the
  // file at the end depends on.
  expect(await wifi.find('Old')).toEqual({ ssid: 'Old', password: 'secret two' });
  expect(await wifi.find('Other')).toBeUndefined();
  const rows = await store.table(wifiTable).list();
  // Saving Home twice and converting Old must replace rows, not add any.
  expect(rows).toHaveLength(2);

  // A copied file brings no password along, and no gibberish in its place.
  const elsewhere = new WifiRepository(store, new HostKeyStore(randomBytes(32)));
  expect(await elsewhere.find('Home')).toEqual({ ssid: 'Home' });

  files.close();
  const [file = ''] = await readdir(folder);
  // With latin1 each byte becomes one character, so the search covers the whole file, whatever its
  // binary parts hold. Both passwords that were stored last contain the word.
  expect(await readFile(join(folder, file), 'latin1')).not.toContain('secret');
});
