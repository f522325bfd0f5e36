import { expect, test } from 'vitest';
import { DeviceRepository } from '../store/DeviceRepository';
import { GroupRepository } from '../store/GroupRepository';
import { LocalStore } from '../store/LocalStore';
import { StoredLists } from '../store/StoredLists';
import { connectedApp, EMAIL, PASSWORD, signUp } from './cloudFixture';
import { HomeAccount } from './HomeAccount';
import { HomeApi } from './HomeApi';
import type { CloudDevice } from './homeRecords';

const shelf = { code: '514D0012A1B2C3D4E5F6', name: 'Shelf', model: 18 };
const desk = { code: '514D0012A1B2C3D4E5F7', name: 'Desk', model: 18 };

async function appWithHome() {
  const app = await connectedApp();
  const store = new LocalStore(app.platform.databases);
  const lists = new StoredLists((model) => model);
  const devices = new DeviceRepository(store, lists);
  const groups = new GroupRepository(store, lists);
  const pauses: number[] = [];
  const home = new HomeAccount(
    app.account,
    new HomeApi(app.client),
    devices,
    groups,
    async (ms) => void pauses.push(ms),
  );
  return { ...app, devices, groups, home, pauses };
}

test('the cloud tells which devices of the account it reaches', async () => {
  const { cloud, home, api } = await appWithHome();
  const known = { deviceCode: shelf.code, model: shelf.model, state: 1, on: true };
  cloud.addAccount(EMAIL, PASSWORD).devices[shelf.code] = known;
  await api.signIn(EMAIL, PASSWORD);
  const states: CloudDevice[] = [];
  home.onDeviceStates((devices) => states.push(...devices));
  await home.sync();
  expect(states).toMatchObject([{ deviceCode: shelf.code, state: 1, on: 1 }]);
});

test("a guest's devices and groups stay on the phone, and join the account at sign-in", async () => {
  const app = await appWithHome();
  const { cloud, home, devices, groups } = app;
  await app.account.signInAsGuest();
  await home.addDevice(shelf);
  await home.saveGroup({ name: 'All', model: 18, deviceCodes: [shelf.code] });
  await home.renameDevice(shelf.code, 'Bookshelf');
  await home.sync();
  expect(cloud.visits).toEqual([]);

  cloud.addAccount(EMAIL, PASSWORD).devices[desk.code] = { deviceCode: desk.code, name: 'Desk' };
  await app.api.signIn(EMAIL, PASSWORD);
  await home.sync();
  expect(devices.devices.map(({ name, unsynced }) => [name, unsynced])).toEqual([
    ['Bookshelf', false],
    ['Desk', false],
  ]);
  expect(groups.groups).toMatchObject([{ name: 'All', deviceCodes: [shelf.code] }]);
  expect(Object.keys(cloud.accounts.get(EMAIL)?.devices ?? {})).toHaveLength(2);
});

test('what the cloud could not be told holds on the phone and is told later', async () => {
  const app = await appWithHome();
  const { cloud, home, devices, groups } = app;
  await signUp(app);
  await home.addDevice(shelf);
  expect(devices.find(shelf.code)?.unsynced).toBe(false);

  cloud.trouble = { kind: 'gone' };
  await home.renameDevice(shelf.code, 'Bookshelf');
  await home.addDevice(desk);
  const group = await home.saveGroup({ name: 'All', model: 18, deviceCodes: [] });
  await home.saveOrder(
    new Map([
      [desk.code, 1],
      [shelf.code, 2],
    ]),
  );
  await home.sync();
  expect(devices.devices.map(({ name }) => name)).toEqual(['Bookshelf', 'Desk']);
  expect([...devices.devices, ...groups.groups].every(({ unsynced }) => unsynced)).toBe(true);

  cloud.trouble = undefined;
  await home.sync();
  const account = cloud.accounts.get(EMAIL);
  expect(account?.devices[shelf.code]).toMatchObject({ name: 'Bookshelf' });
  expect(account?.groups[group.uuid]).toMatchObject({ name: 'All' });
  expect(devices.devices.map(({ sorted }) => sorted)).toEqual([2, 1]);
  expect([...devices.devices, ...groups.groups].some(({ unsynced }) => unsynced)).toBe(false);
});

test('with the user, the devices of the account leave the phone', async () => {
  const app = await appWithHome();
  await signUp(app);
  await app.home.addDevice(shelf);
  app.cloud.trouble = { kind: 'gone' };
  await app.home.addDevice(desk);
  await app.home.forget();
  expect(app.devices.devices.map(({ name }) => name)).toEqual(['Desk']);
});

test('a controller is bound once the cloud has met it, and stored only then', async () => {
  const app = await appWithHome();
  const { cloud, home, devices, pauses } = app;
  await signUp(app);
  const bind = '/corvalo/user/device/bind';
  cloud.troubleAt.set(bind, { kind: 'gone' });
  await expect(home.bindDevice(shelf)).rejects.toThrow('network');
  expect(pauses).toEqual(Array(8).fill(5000));
  expect(devices.devices).toEqual([]);

  const givenUp = home.bindDevice(shelf, { signal: AbortSignal.abort() });
  await expect(givenUp).rejects.toThrow('abort');
  cloud.troubleAt.clear();
  await home.bindDevice(shelf, { viaAccessPoint: true });
  expect(devices.find(shelf.code)?.unsynced).toBe(false);
  expect(cloud.accounts.get(EMAIL)?.devices[shelf.code]).toMatchObject({ addedMode: 1 });
  // The cloud was told no more than the code.
  await home.sync();
  expect(devices.find(shelf.code)).toMatchObject(shelf);
});

test('what an older app version stored for a guest joins the account, too', async () => {
  const app = await appWithHome();
  await app.account.signInAsGuest();
  await app.devices.save({ ...shelf, unsynced: false });
  await app.groups.save({ name: 'All', model: 18, deviceCodes: [shelf.code], unsynced: false });
  await app.home.sync();
  await signUp(app);
  await app.home.sync();
  expect(app.devices.devices).toMatchObject([shelf]);
  expect(app.groups.groups).toMatchObject([{ name: 'All' }]);
});

test('a device that is removed during a slow exchange does not come back with it', async () => {
  const app = await appWithHome();
  await signUp(app);
  await app.home.addDevice(shelf);
  const goOn = app.cloud.holdBack('/corvalo/user/resources');
  const sync = app.home.sync();
  await expect.poll(() => app.cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  await app.home.removeFromAccount([shelf.code], []);
  await app.devices.remove([shelf.code]);
  goOn();
  await sync;
  expect(app.devices.devices).toEqual([]);
});

test('what changes during a slow exchange stays as it is', async () => {
  const app = await appWithHome();
  const { cloud, home, devices } = app;
  await signUp(app);
  await home.addDevice(shelf);
  await home.addDevice(desk);
  const goOn = cloud.holdBack('/corvalo/user/resources');
  const sync = home.sync();
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  await home.addDevice({ ...shelf, code: '514D0012A1B2C3D4E5F8', name: 'Lamp' });
  await home.renameDevice(desk.code, 'Table');
  await home.saveOrder(new Map([shelf.code, desk.code].map((code, index) => [code, 2 - index])));
  goOn();
  await sync;
  expect(devices.devices.map(({ name, sorted }) => [name, sorted])).toEqual([
    ['Shelf', 2],
    ['Table', 1],
    ['Lamp', 3],
  ]);
});

test('a device that was set up anew starts without its old groups, whatever the cloud says', async () => {
  const app = await appWithHome();
  const { cloud, home, groups } = app;
  await signUp(app);
  await home.addDevice(shelf);
  await home.saveGroup({ name: 'All', model: 18, deviceCodes: [shelf.code] });
  cloud.troubleAt.set('/corvalo/user/device/remove', { kind: 'status', status: 500 });
  await home.addDevice(shelf, { anew: true });
  expect(groups.groups).toMatchObject([{ deviceCodes: [] }]);
  await expect(home.removeFromAccount([shelf.code], [])).rejects.toThrow();
});
