/*
 * Runs phones against a virtual cloud and checks that their lists of lights and groups, and the
 * account's, end up alike. Each test builds its phones with the helper `phone`; handing the cloud
 * of one to the next gives two phones of one account. Changes go in through `home`, a sync
 * exchanges them, and the closures `lights` and `rooms` turn the repositories into short texts to
 * compare. The tests set the timing by hand: `trouble` makes requests fail, `holdBack` keeps an
 * answer waiting until the function it returned is called, and polling the cloud's visits shows
 * that a request is under way.
 */
import { expect, test, vi } from 'vitest';
import type { VirtualCloud } from '../../virtual/cloud/VirtualCloud';
import { tarnelStrip } from '../../virtual/controllers/models';
import { Preferences } from '../shell/preferences';
import { DeviceRepository } from '../store/DeviceRepository';
import { GroupRepository } from '../store/GroupRepository';
import { LocalStore } from '../store/LocalStore';
import { StoredLists } from '../store/StoredLists';
import { connectedApp, EMAIL, PASSWORD, signUp } from './cloudFixture';
import { HomeAccount } from './HomeAccount';
import { HomeApi } from './HomeApi';
import type { CloudDevice } from './homeRecords';

/**
 * The four codes differ in their last digit alone. What follows the first eight characters serves
 * as the mac where a test puts the light online: `slice(8)` gives A1B2C3D4E5F6 for this one.
 */
const shelf = { code: '514D0012A1B2C3D4E5F6', name: 'Shelf', model: 18 };
const desk = { code: '514D0012A1B2C3D4E5F7', name: 'Desk', model: 18 };
const lamp = { code: '514D0012A1B2C3D4E5F8', name: 'Lamp', model: 18 };
const stairs = { code: '514D0012A1B2C3D4E5F9', name: 'Stairs', model: 18 };

/**
 * Each call wires a client of its own, with its own repositories; two phones share something only
 * if the cloud of the first is passed in. The result spreads the connected app, so that a test can
 * reach the account, the api and the cloud beside the helpers added here.
 */
async function phone(cloud?: VirtualCloud) {
  const app = await connectedApp(cloud);
  const store = new LocalStore(app.platform.databases);
  const lists = new StoredLists(store, (model) => model);
  const devices = new DeviceRepository(store, lists);
  const groups = new GroupRepository(store, lists);
  const pauses: number[] = [];
  const onTold = vi.fn();
  const home = new HomeAccount({
    account: app.account,
    api: new HomeApi(app.client),
    devices,
    groups,
    lists,
    preferences: await Preferences.load(app.store),
    onTold,
    // Notes the length of a wait and returns at once. The binding test can so compare the waits,
    // 40 seconds in all, without spending them.
    pause: async (ms) => void pauses.push(ms),
  });
  // Nobody awaits this: after a sign-in or sign-out the lists may still be changing hands. Tests
  // therefore sync or poll before they rely on what was loaded.
  app.account.onEvent(() => void home.followUser());
  // Sorts a copy by `sorted`, since the repositories give no promise here about the order of their
  // rows, and sorting in place would change their own arrays.
  const inOrder = <Row extends { sorted: number }>(rows: readonly Row[]) =>
    rows.toSorted((one, other) => one.sorted - other.sorted);
  return {
    ...app,
    devices,
    groups,
    lists,
    home,
    onTold,
    pauses,
    signIn: () => app.api.signIn(EMAIL, PASSWORD),
    // A function, as are the two below, because the tests destructure the phone: a plain value
    // would stay what it was when the phone was built.
    isAllTold: () => !home.hasNews,
    lights: () => inOrder(devices.devices).map(({ name }) => name),
    // Members are looked up by code and shown by their present name; a code without a light on
    // this phone drops out. The names are sorted, so the order of members doesn't count. A group
    // of Shelf and Desk gives "Room: Desk,Shelf", one without known members "Room: " with nothing
    // behind it.
    rooms: () =>
      inOrder(groups.groups).map(
        ({ name, deviceCodes }) =>
          `${name}: ${deviceCodes.flatMap((code) => devices.find(code)?.name ?? []).sort()}`,
      ),
  };
}

type Phone = Awaited<ReturnType<typeof phone>>;

/**
 * Places count from 1: `order(lamp, shelf, desk)` gives Lamp 1, Shelf 2 and Desk 3.
 */
const order = (...lights: { code: string }[]) =>
  new Map(lights.map(({ code }, index) => [code, index + 1]));
/**
 * Saves the first group again with some fields replaced. The spread keeps its uuid, so this
 * changes the group and doesn't make another. Without a group nothing happens.
 */
const changeRoom = async ({ home, groups }: Phone, changes: object) => {
  const [room] = groups.groups;
  if (room) await home.saveGroup({ ...room, ...changes });
};

/** Both phones have Shelf, Desk and Lamp, and a room with the first two of them. */
test.each<{
  here: string;
  there: string;
  /**
   * Runs while the cloud is gone, so its change has to wait on the phone. `doThere` runs
   * afterwards with the cloud back, and its change reaches the account first.
   */
  doHere: (phone: Phone) => Promise<unknown>;
  doThere: (phone: Phone) => Promise<unknown>;
  /**
   * What both phones must show at the end, the lights and rooms by their place in the list.
   */
  lights: string[];
  rooms: string[];
}>([
  {
    here: 'renames a light',
    there: 'moves it',
    doHere: ({ home }) => home.renameDevice(lamp.code, 'Floor lamp'),
    // Name and place are merged apart from each other: the lamp keeps the name from one phone and
    // the first place from the other. The next case swaps the phones.
    doThere: ({ home }) => home.saveOrder(order(lamp, shelf, desk)),
    lights: ['Floor lamp', 'Shelf', 'Desk'],
    rooms: ['Room: Desk,Shelf'],
  },
  {
    here: 'moves a light',
    there: 'renames it',
    doHere: ({ home }) => home.saveOrder(order(lamp, shelf, desk)),
    doThere: ({ home }) => home.renameDevice(lamp.code, 'Floor lamp'),
    lights: ['Floor lamp', 'Shelf', 'Desk'],
    rooms: ['Room: Desk,Shelf'],
  },
  {
    here: 'adds a light',
    there: 'adds another, and removes one',
    // Both additions survive. Porch comes before Stairs, as the account has heard of it first, and
    // the lamp that was removed there isn't brought back by the phone that still had it.
    doHere: ({ home }) => home.addDevice(stairs),
    doThere: async ({ home }) => {
      await home.addDevice({ ...stairs, code: '514D0012A1B2C3D4E500', name: 'Porch' });
      await home.remove([lamp.code], []);
    },
    lights: ['Shelf', 'Desk', 'Porch', 'Stairs'],
    rooms: ['Room: Desk,Shelf'],
  },
  {
    here: 'adds a light on top',
    there: 'does nothing',
    doHere: async ({ home }) => {
      await home.addDevice(stairs);
      // The account doesn't know the new light yet when its place is chosen, so that place must be
      // told along with the light. Otherwise Stairs would end up last.
      await home.saveOrder(order(stairs, shelf, desk, lamp));
    },
    doThere: async () => undefined,
    lights: ['Stairs', 'Shelf', 'Desk', 'Lamp'],
    rooms: ['Room: Desk,Shelf'],
  },
  {
    here: 'adds a light between others',
    there: 'adds another',
    doHere: async ({ home }) => {
      await home.addDevice(stairs);
      // Stairs takes place 2 and pushes Desk and Lamp to 3 and 4. Porch, which this order knows
      // nothing of, has to come behind them and not in between.
      await home.saveOrder(order(shelf, stairs, desk, lamp));
    },
    doThere: ({ home }) =>
      home.addDevice({ ...stairs, code: '514D0012A1B2C3D4E500', name: 'Porch' }),
    lights: ['Shelf', 'Stairs', 'Desk', 'Lamp', 'Porch'],
    rooms: ['Room: Desk,Shelf'],
  },
  {
    here: 'renames a group',
    there: 'removes it',
    // A removal outweighs a change of name: the waiting name must not make the group anew.
    doHere: (each) => changeRoom(each, { name: 'Den' }),
    doThere: ({ home, groups }) =>
      home.remove(
        [],
        groups.groups.map(({ uuid }) => uuid),
      ),
    lights: ['Shelf', 'Desk', 'Lamp'],
    rooms: [],
  },
  {
    here: 'renames a light',
    there: 'removes it',
    // The same holds for a light, and the room loses it, too.
    doHere: ({ home }) => home.renameDevice(desk.code, 'Table'),
    doThere: ({ home }) => home.remove([desk.code], []),
    lights: ['Shelf', 'Lamp'],
    rooms: ['Room: Shelf'],
  },
  {
    here: 'moves a light to the end',
    there: 'removes it',
    // An order may name just some of the lights. The place 9 that waits for the lamp must not
    // bring it back once it is removed.
    doHere: ({ home }) => home.saveOrder(new Map([[lamp.code, 9]])),
    doThere: ({ home }) => home.remove([lamp.code], []),
    lights: ['Shelf', 'Desk'],
    rooms: ['Room: Desk,Shelf'],
  },
  {
    here: 'renames a group',
    there: 'takes a light into it',
    // The waiting change carries the whole row with the two old members, yet only the name differs
    // from what the account had. Taking the row as it is would throw the lamp out again.
    doHere: (each) => changeRoom(each, { name: 'Den' }),
    doThere: (each) => changeRoom(each, { deviceCodes: [shelf.code, desk.code, lamp.code] }),
    lights: ['Shelf', 'Desk', 'Lamp'],
    rooms: ['Den: Desk,Lamp,Shelf'],
  },
  {
    here: 'hears another name of a light',
    there: 'gives it a third',
    // Writes to the repository and goes past `home`, so this name isn't a wish of the user that
    // the account should hear. The name given on the other phone therefore wins.
    doHere: ({ devices }) => devices.update(lamp.code, { name: 'Floor la' }),
    doThere: ({ home }) => home.renameDevice(lamp.code, 'Floor lamp'),
    lights: ['Shelf', 'Desk', 'Floor lamp'],
    rooms: ['Room: Desk,Shelf'],
  },
  {
    here: 'makes a group',
    there: 'makes another',
    // Both groups stay; Left stands behind Right because the account gets it later.
    doHere: ({ home }) => home.saveGroup({ name: 'Left', model: 18, deviceCodes: [lamp.code] }),
    doThere: ({ home }) => home.saveGroup({ name: 'Right', model: 18, deviceCodes: [desk.code] }),
    lights: ['Shelf', 'Desk', 'Lamp'],
    rooms: ['Room: Desk,Shelf', 'Right: Desk', 'Left: Lamp'],
  },
  {
    here: 'changes the members of a group',
    there: 'renames one of them',
    // Desk leaves the room and Lamp joins it. The new name shows in the room as well, since a
    // group holds codes and no names.
    doHere: (each) => changeRoom(each, { deviceCodes: [shelf.code, lamp.code] }),
    doThere: ({ home }) => home.renameDevice(lamp.code, 'Floor lamp'),
    lights: ['Shelf', 'Desk', 'Floor lamp'],
    rooms: ['Room: Floor lamp,Shelf'],
  },
  {
    here: 'renames a light',
    there: 'removes the group that it is in',
    // The light outlives its group, and its waiting name still gets through.
    doHere: ({ home }) => home.renameDevice(shelf.code, 'Bookshelf'),
    doThere: ({ home, groups }) =>
      home.remove(
        [],
        groups.groups.map(({ uuid }) => uuid),
      ),
    lights: ['Bookshelf', 'Desk', 'Lamp'],
    rooms: [],
  },
  {
    here: 'renames the group',
    there: 'removes a light that is in it',
    // The waiting row still lists Desk. Its name is taken over, but the removed light doesn't
    // return as a member.
    doHere: (each) => changeRoom(each, { name: 'Den' }),
    doThere: ({ home }) => home.remove([desk.code], []),
    lights: ['Shelf', 'Lamp'],
    rooms: ['Den: Shelf'],
  },
  {
    here: 'takes another light into a group',
    there: 'removes those that were in it',
    // The other phone takes away both members it knows of, which would end the room. Lamp, taken
    // in offline, keeps it: of the three codes that wait, one still has a light.
    doHere: (each) => changeRoom(each, { deviceCodes: [shelf.code, desk.code, lamp.code] }),
    doThere: ({ home }) => home.remove([shelf.code, desk.code], []),
    lights: ['Lamp'],
    rooms: ['Room: Lamp'],
  },
])('one phone, offline, $here, the other $there: both hold', async (merge) => {
  const one = await phone();
  // Joins the cloud of the first phone, which is what makes the two meet in one account.
  const other = await phone(one.cloud);
  const { cloud } = one;
  cloud.addAccount(EMAIL, PASSWORD);
  await one.signIn();
  // One after the other, so that Shelf, Desk and Lamp get their places in this order.
  for (const light of [shelf, desk, lamp]) await one.home.addDevice(light);
  await one.home.saveGroup({ name: 'Room', model: 18, deviceCodes: [shelf.code, desk.code] });
  // Puts the starting state into the account before the other phone signs in and fetches it.
  await one.home.sync();
  await other.signIn();
  await other.home.sync();

  // The trouble holds for the cloud and so for both phones. That is why the two changes are made
  // in turn and not side by side.
  cloud.trouble = { kind: 'gone' };
  await merge.doHere(one);
  // Lets the offline phone try and fail before the cloud comes back. Its change could otherwise
  // reach the account ahead of the other's.
  await one.home.sync();
  cloud.trouble = undefined;
  await merge.doThere(other);
  // Three exchanges in this order: the other phone tells its change, the first one merges that
  // with its own and tells the result, and the other fetches it. Without the last one it would
  // still show the lists from before the merge.
  await other.home.sync();
  await one.home.sync();
  await other.home.sync();
  for (const { lights, rooms, isAllTold } of [one, other]) {
    expect(lights()).toEqual(merge.lights);
    expect(rooms()).toEqual(merge.rooms);
    // Equal lists aren't enough: a change still waiting here could be told again later and upset
    // what has been merged.
    expect(isAllTold()).toBe(true);
  }
});

test('other phones of an account hear of what it has taken, and of nothing else', async () => {
  const { cloud, home, onTold, signIn } = await phone();
  cloud.addAccount(EMAIL, PASSWORD);
  // Added before anybody has signed in; the first deed below, a plain sync, is what brings it to
  // the account.
  await home.addDevice(lamp);
  await signIn();
  expect(onTold).not.toHaveBeenCalled();
  // Six deeds, each of which must be told exactly once, however many requests it takes.
  const deeds = [
    () => home.sync(),
    () => home.addDevice(shelf),
    () => home.renameDevice(shelf.code, 'Bookshelf'),
    () => home.saveOrder(order(shelf, lamp)),
    () => home.remove([shelf.code], []),
    // The home page asks the account for a moment before the page of the new light opens.
    async () => {
      const goOn = cloud.holdBack('/corvalo/user/resources');
      const sync = home.sync();
      // Waits until the request has arrived, so that the light is certainly added in the middle of
      // the exchange.
      await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
      await home.addDevice(stairs);
      cloud.troubleAt.clear();
      goOn();
      await sync;
    },
  ];
  for (const [index, deed] of deeds.entries()) {
    await deed();
    // Polls because the telling may come after the deed's own promise has settled. After the third
    // deed the count must be 3. The deed's source serves as the message when it isn't.
    await expect.poll(() => onTold.mock.calls.length, { message: String(deed) }).toBe(index + 1);
  }
  // Neither a sync without news nor changes that the cloud answers with status 500 may be told, so
  // the count stays at six.
  await home.sync();
  cloud.trouble = { kind: 'status', status: 500 };
  await home.addDevice(desk);
  await home.sync();
  expect(onTold).toHaveBeenCalledTimes(deeds.length);
});

test('an account is awaited until it tells what it has, and silent when it doesn’t', async () => {
  const { account, api, cloud, home, signIn } = await phone();
  cloud.addAccount(EMAIL, PASSWORD);
  await signIn();
  // Only the address that lists the account's things fails; signing in has already worked.
  cloud.troubleAt.set('/corvalo/user/resources', { kind: 'gone' });
  // Awaited means no outcome yet, silent that the attempt failed. The pair goes from awaited
  // through silent to neither once an answer has come.
  expect([home.isAwaited, home.isSilent]).toEqual([true, false]);
  await home.sync();
  expect([home.isAwaited, home.isSilent]).toEqual([false, true]);
  cloud.troubleAt.clear();
  await home.sync();
  expect([home.isAwaited, home.isSilent]).toEqual([false, false]);
  // Its devices have left the phone with the user.
  await account.clearAccount();
  await signIn();
  expect(home.isAwaited).toBe(true);

  // The answer belongs to the first user, but another one has signed in before it arrives. It must
  // not count as an answer for the second, who is still awaited.
  const answer = cloud.holdBack('/corvalo/user/resources');
  const synced = home.sync();
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  await api.signIn(cloud.addAccount('grace@example.com', PASSWORD).email, PASSWORD);
  answer();
  await synced;
  expect(home.isAwaited, 'an answer for the user before').toBe(true);
});

test('the cloud tells which devices of the account it reaches', async () => {
  const { cloud, home, signIn } = await phone();
  // The row has `on` as a boolean, and listeners get the number 1.
  const known = { deviceCode: shelf.code, model: shelf.model, state: 1, on: true };
  cloud.addAccount(EMAIL, PASSWORD).devices[shelf.code] = known;
  await signIn();
  const states: CloudDevice[] = [];
  // Has to listen before the sync, which is what hands the states out.
  home.onDeviceStates((devices) => states.push(...devices));
  await home.sync();
  expect(states).toMatchObject([{ deviceCode: shelf.code, state: 1, on: 1 }]);
});

test("a guest's lights and groups join the account at sign-in, in their order", async () => {
  const { account, cloud, home, devices, groups, signIn, lights, rooms } = await phone();
  await account.signInAsGuest();
  await home.addDevice(shelf);
  await home.addDevice(lamp);
  // An older version of the app didn't note that no account knows this one.
  await devices.save({ ...stairs, unsynced: false });
  await home.saveGroup({ name: 'All', model: 18, deviceCodes: [shelf.code, lamp.code] });
  await home.renameDevice(shelf.code, 'Bookshelf');
  // The order covers Stairs as well, which was saved straight into the repository as if already
  // synced. Trusting that mark at sign-in would lose it.
  await home.saveOrder(order(stairs, lamp, shelf));
  await home.sync();
  // A guest's sync must not make a single request.
  expect(cloud.visits).toEqual([]);

  // The account already has a light at place 1. It stays first, and the guest's lights follow in
  // their own order: Stairs, Lamp, Bookshelf.
  const known = { deviceCode: desk.code, name: 'Desk', sorted: 1 };
  cloud.addAccount(EMAIL, PASSWORD).devices[desk.code] = known;
  await signIn();
  await home.sync();
  expect(lights()).toEqual(['Desk', 'Stairs', 'Lamp', 'Bookshelf']);
  expect(rooms()).toEqual(['All: Bookshelf,Lamp']);
  // The account knew no more of it than its code and name.
  expect(devices.find(desk.code)).toMatchObject(desk);

  // A fresh phone has nothing but what the account tells, so equal lists prove that the guest's
  // things have arrived there.
  const next = await phone(cloud);
  await next.signIn();
  await next.home.sync();
  expect(next.lights()).toEqual(lights());
  expect(next.rooms()).toEqual(rooms());
  // The group must keep one identity on both phones; with a uuid of its own on each, later changes
  // would miss each other.
  expect(groups.groups[0]?.uuid).toBe(next.groups.groups[0]?.uuid);
});

test('a row that can not be read takes nothing away, and the others count', async () => {
  const { cloud, home, lights, signIn } = await phone();
  const account = cloud.addAccount(EMAIL, PASSWORD);
  await signIn();
  await home.addDevice(shelf);
  await home.sync();
  // The name is a number, so the row can't be read. Shelf keeps the name the phone knew and isn't
  // taken for removed.
  account.devices[shelf.code] = { deviceCode: shelf.code, name: 7 };
  // Without a code there is no light to add, whatever the name says.
  account.devices.nameless = { deviceCode: '', name: 'Of no light' };
  // Here just the lesser fields are of the wrong kind. They must not cost the light its place in
  // the list.
  account.devices[desk.code] = { deviceCode: desk.code, name: 'Desk', state: 'on', extras: [] };
  await home.sync();
  expect(lights()).toEqual(['Shelf', 'Desk']);
});

test('what the account names twice is there once', async () => {
  const { cloud, home, lights, rooms, signIn } = await phone();
  const account = cloud.addAccount(EMAIL, PASSWORD);
  // The empty entry among the members is skipped, and the group is kept with Desk.
  const room = { groupCode: 'room', name: 'Study', model: 18, devices: [null, desk.code] };
  account.devices = {
    one: { deviceCode: desk.code },
    two: { deviceCode: desk.code, name: 'Desk' },
  };
  // The same group under two keys, like the light above it, must give one entry. Of the light's
  // two rows the one with a name decides.
  account.groups = { one: room, two: room };
  await signIn();
  await home.sync();
  expect(lights()).toEqual(['Desk']);
  expect(rooms()).toEqual(['Study: Desk']);
});

test('what changes during a slow exchange stays as it is', async () => {
  const one = await phone();
  const { cloud, home, lights, isAllTold } = one;
  await signUp(one);
  for (const light of [shelf, desk, stairs]) await home.addDevice(light);
  await home.sync();
  const goOn = cloud.holdBack('/corvalo/user/resources');
  const sync = home.sync();
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  // Not awaited yet, so that the other changes fall into the same exchange; it is awaited together
  // with the sync below.
  const removal = home.remove([stairs.code], []);
  await home.addDevice(lamp);
  await home.renameDevice(desk.code, 'Table');
  // Still names Stairs, whose removal is under way. Having a place must not keep the light.
  await home.saveOrder(order(desk, shelf, stairs, lamp));
  goOn();
  await Promise.all([sync, removal]);
  expect(lights()).toEqual(['Table', 'Shelf', 'Lamp']);
  await home.sync();
  // The held answer was asked for before the changes. A second sync shows that they have really
  // reached the account and weren't just kept on the phone.
  expect(lights()).toEqual(['Table', 'Shelf', 'Lamp']);
  expect(isAllTold()).toBe(true);
});

test('what the account never got is not lost by a change that it takes without a word', async () => {
  const one = await phone();
  const { cloud, home, lights, rooms } = one;
  await signUp(one);
  await home.sync();
  cloud.trouble = { kind: 'status', status: 500 };
  await home.addDevice(shelf);
  await home.saveGroup({ name: 'Room', model: 18, deviceCodes: [shelf.code] });
  // Waits for the last of the failing attempts before the kind of trouble changes. The additions
  // could otherwise meet the next kind.
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/group/add');
  // A success code without any payload. It may settle the change it answers, but the light and the
  // group were refused before, and the phone must go on knowing that the account lacks them.
  cloud.trouble = { kind: 'garbled', text: '{"code":0}' };
  await home.renameDevice(shelf.code, 'Bookshelf');
  await changeRoom(one, { name: 'Den' });
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  cloud.trouble = undefined;
  await home.sync();
  expect([...lights(), ...rooms()]).toEqual(['Bookshelf', 'Den: Bookshelf']);
  expect(one.isAllTold()).toBe(true);
});

test('a phone knows what others have removed, also while it was signed out', async () => {
  const one = await phone();
  const other = await phone(one.cloud);
  one.cloud.addAccount(EMAIL, PASSWORD);
  await one.signIn();
  for (const light of [shelf, desk, lamp]) await one.home.addDevice(light);
  for (const { home, signIn } of [one, other]) {
    await signIn();
    await home.sync();
  }
  const areRemoved = () =>
    [shelf, desk, lamp].map(({ code }) => one.home.wasRemovedElsewhere(code));
  await one.home.remove([shelf.code], []);
  await other.home.remove([desk.code], []);
  await one.home.sync();
  // Shelf was removed on this phone and so doesn't count as removed elsewhere; Desk does, until it
  // is added again below.
  expect(areRemoved()).toEqual([false, true, false]);
  await one.home.addDevice(desk);
  await one.account.clearAccount();
  expect(areRemoved()).toEqual([false, false, false]);
  // Happens while the first phone is signed out. To notice it at the next sync, that phone must
  // still know what the account had before.
  await other.home.remove([lamp.code], []);
  await one.signIn();
  await one.home.sync();
  expect(areRemoved()).toEqual([false, false, true]);
});

test('an answer that comes after signing out is nobody’s', async () => {
  const one = await phone();
  const { account, cloud, home, lights } = one;
  await signUp(one);
  await home.addDevice(shelf);
  const goOn = cloud.holdBack('/corvalo/user/resources');
  const sync = home.sync();
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  await account.clearAccount();
  // The answer lists Shelf, but its user has gone. If it were stored now, the guest who comes next
  // would find the light.
  goOn();
  await sync;
  await account.signInAsGuest();
  await home.addDevice(desk);
  expect(lights()).toEqual(['Desk']);
});

test('what an account has not heard of waits for its user, and goes to nobody else', async () => {
  const one = await phone();
  const { account, api, cloud, groups, home, lights, rooms } = one;
  await signUp(one);
  await home.addDevice(shelf);
  await home.sync();
  // Makes three changes that the account can't hear of, then signs out. The lists must be empty at
  // once, though the changes wait for their user. It runs twice: first the same user returns, then
  // another one signs in.
  const signOutOffline = async () => {
    cloud.trouble = { kind: 'gone' };
    await home.renameDevice(shelf.code, 'Bookshelf');
    await home.addDevice(desk);
    await home.saveGroup({ name: 'Room', model: 18, deviceCodes: [shelf.code] });
    await account.clearAccount();
    expect([...lights(), ...rooms()]).toEqual([]);
    cloud.trouble = undefined;
  };
  await signOutOffline();
  await one.signIn();
  await home.sync();
  expect([...lights(), ...rooms()]).toEqual(['Bookshelf', 'Desk', 'Room: Bookshelf']);

  // Takes away what the first round has added, so that the second can make the same changes again.
  await home.remove([desk.code], [groups.groups[0]?.uuid ?? '']);
  await signOutOffline();
  const next = cloud.addAccount('grace@example.com', PASSWORD);
  await api.signIn(next.email, PASSWORD);
  await home.sync();
  expect([...lights(), ...rooms()]).toEqual([]);
  await account.clearAccount();
  await account.signInAsGuest();
  // The guest's lists load in the background. Checking earlier would find them empty just because
  // nothing had been loaded.
  await expect.poll(() => one.lists.loaded).toBe(true);
  expect([...lights(), ...rooms()]).toEqual([]);
  // Looks into the account itself: nothing of the first user's may have been sent there, even if
  // the phone showed nothing.
  expect([next.devices, next.groups]).toEqual([{}, {}]);

  // What a guest has added joins what waits.
  await home.addDevice({ ...desk, name: 'Table' });
  await home.addDevice(lamp);
  await one.signIn();
  await home.sync();
  // Desk waits from the sign-out and was added by the guest as Table. It appears once, under the
  // guest's name, and Lamp follows.
  expect([...lights(), ...rooms()]).toEqual(['Bookshelf', 'Table', 'Lamp', 'Room: Bookshelf']);
  expect(one.isAllTold()).toBe(true);
});

test('a light that is added stays, though the account still tells of it and has just lost it', async () => {
  const { cloud, home, isAllTold, lights, signIn } = await phone();
  const { devices } = cloud.addAccount(EMAIL, PASSWORD);
  devices[shelf.code] = { deviceCode: shelf.code, name: shelf.name };
  await signIn();
  // The held answer is to cross with two events: the account loses Shelf, and the user adds it
  // again.
  const answer = cloud.holdBack('/corvalo/user/resources');
  const synced = home.sync();
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  delete devices[shelf.code];
  await home.addDevice(shelf);
  cloud.troubleAt.clear();
  answer();
  await synced;
  await home.sync();
  // The account must have the light again as well. If the old answer passed for proof that it is
  // known, it would stay on the phone alone and not be told.
  expect([lights(), Object.keys(devices), isAllTold()]).toEqual([['Shelf'], [shelf.code], true]);
});

test('what is made before an account has ever answered is its user’s, too', async () => {
  const one = await phone();
  const { account, api, cloud, home, lights } = one;
  cloud.addAccount(EMAIL, PASSWORD);
  const next = cloud.addAccount('grace@example.com', PASSWORD);
  await one.signIn();
  // Set right after the sign-in, so the account hasn't given a single answer when the light is
  // added. Whose it is must come from the user and not from a finished sync.
  cloud.trouble = { kind: 'gone' };
  await home.addDevice(shelf);
  await home.sync();
  await account.clearAccount();
  cloud.trouble = undefined;
  await api.signIn(next.email, PASSWORD);
  await home.sync();
  expect([lights(), next.devices]).toEqual([[], {}]);
  await account.clearAccount();
  await one.signIn();
  await home.sync();
  expect(lights()).toEqual(['Shelf']);
});

test('so does a new order, also when the account has thrown its user out meanwhile', async () => {
  const one = await phone();
  const { account, cloud, home, lights } = one;
  await signUp(one);
  for (const light of [shelf, desk]) await home.addDevice(light);
  await home.sync();
  // This code is `accountInvalid`: the sign-out comes from the cloud's refusal and not from the
  // user, and the new order has to outlast it.
  cloud.trouble = { kind: 'garbled', text: '{"code":10004}' };
  await home.saveOrder(order(desk, shelf));
  await expect.poll(() => account.user).toBeUndefined();
  cloud.trouble = undefined;
  await one.signIn();
  await home.sync();
  expect(lights()).toEqual(['Desk', 'Shelf']);
});

test('new lights keep their order when their user signs out while the account takes them in', async () => {
  const one = await phone();
  const { account, cloud, home, groups, lights } = one;
  await signUp(one);
  await home.sync();
  cloud.trouble = { kind: 'gone' };
  await home.addDevice(shelf);
  await home.addDevice(desk);
  await home.sync();
  cloud.trouble = undefined;
  // The account lists them in an order of its own.
  Object.assign(cloud.accounts.get(EMAIL)?.devices ?? {}, {
    [desk.code]: { deviceCode: desk.code },
  });
  const takeGroups = groups.replaceByCloud.bind(groups);
  // Puts the sign-out into the middle of a sync, at the moment when the groups are to be stored.
  // The original then goes on with its work, as it would if the user had been that quick.
  groups.replaceByCloud = async (...list) => {
    await account.clearAccount();
    return takeGroups(...list);
  };
  await home.sync();
  // Without this the next sync would sign the user out again.
  groups.replaceByCloud = takeGroups;
  await one.signIn();
  await home.sync();
  // The account had a row for Desk before it heard of Shelf, yet the order in which the user added
  // them wins.
  expect(lights()).toEqual(['Shelf', 'Desk']);
});

test('a controller is bound once the cloud has met it, and stored only then', async () => {
  const one = await phone();
  const { cloud, home, devices, pauses } = one;
  await signUp(one);
  // The cloud hasn't met the light, so binding asks again after each of eight waits of 5000 ms and
  // then gives up. Nothing may be stored by then.
  await expect(home.bindDevice(shelf)).rejects.toThrow('Not found');
  expect(pauses).toEqual(Array(8).fill(5000));
  expect(devices.devices).toEqual([]);

  cloud.online.set(shelf.code, tarnelStrip({ ...shelf, mac: shelf.code.slice(8) }));
  // The light is online now, so it is the signal alone that ends this attempt.
  const givenUp = home.bindDevice(shelf, { signal: AbortSignal.abort() });
  await expect(givenUp).rejects.toThrow('abort');
  // The way it was added reaches the account as `addedMode` 1.
  await home.bindDevice(shelf, { viaAccessPoint: true });
  expect(devices.find(shelf.code)?.unsynced).toBe(false);
  expect(cloud.accounts.get(EMAIL)?.devices[shelf.code]).toMatchObject({ addedMode: 1 });
  // The cloud was told no more than the code.
  await home.sync();
  expect(devices.find(shelf.code)).toMatchObject(shelf);

  // The name changes while the binding runs with the old one in hand. Storing the light as it was
  // passed in would undo the change.
  const binding = home.bindDevice(shelf);
  await home.renameDevice(shelf.code, 'Porch');
  await binding;
  expect(devices.find(shelf.code)?.name).toBe('Porch');

  // Its user doesn't wait for it, and thinks better of it.
  const bindingAgain = home.bindDevice(shelf);
  // The removal has the last word: the binding fails and leaves the light neither on the phone nor
  // in the account.
  await home.remove([shelf.code], []);
  await expect(bindingAgain).rejects.toThrow();
  expect([devices.devices, cloud.accounts.get(EMAIL)?.devices]).toEqual([[], {}]);

  const next = cloud.addAccount('grace@example.com', PASSWORD);
  // A copy of the entries, taken before the map is cleared, so that the light can come back online
  // once the user has changed.
  const met = [...cloud.online];
  cloud.online.clear();
  const goOn = cloud.holdBack('/corvalo/user/device/bind');
  const bindingForAda = home.bindDevice(shelf);
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/device/bind');
  await one.api.signIn(next.email, PASSWORD);
  for (const [code, light] of met) cloud.online.set(code, light);
  // The cloud could bind the light now, but another user is signed in. The binding must fail and
  // not give it to that account.
  goOn();
  await expect(bindingForAda).rejects.toThrow();
  expect([devices.devices, next.devices]).toEqual([[], {}]);
});

test('a light that the account has not heard of is bound as soon as it listens', async () => {
  const one = await phone();
  const { cloud, home } = one;
  await signUp(one);
  await home.addDevice(shelf);
  await home.addDevice(desk);
  await home.sync();
  // Asks a fresh phone each time, as it knows only what the account tells. The three values are:
  // the cloud reaches Shelf, the fresh phone takes it for bound, and so does this one.
  const isReached = async () => {
    const next = await phone(cloud);
    await next.signIn();
    const states = new Map<string, unknown>();
    next.home.onDeviceStates((rows) => {
      for (const { deviceCode, state } of rows) states.set(deviceCode, state);
    });
    await next.home.sync();
    return [states.get(shelf.code) === 1, next.home.isBound(shelf.code), home.isBound(shelf.code)];
  };
  expect(await isReached()).toEqual([false, false, false]);

  // It joins while the cloud is away, and its user closes the page.
  cloud.online.set(shelf.code, tarnelStrip({ ...shelf, mac: shelf.code.slice(8) }));
  cloud.trouble = { kind: 'gone' };
  await expect(home.bindDevice(shelf)).rejects.toThrow();
  await home.sync();
  cloud.trouble = undefined;
  // No second call to bind: the failed attempt was remembered, and the sync makes up for it.
  await home.sync();
  expect(await isReached()).toEqual([true, true, true]);

  // Added again, it still knows whose it is.
  await home.remove([shelf.code], []);
  await home.addDevice(shelf);
  // Adding the light again must not lose the binding; the account has to list it as bound after
  // the sync.
  await home.assureBound(shelf.code);
  await home.sync();
  expect(await isReached()).toEqual([true, true, true]);

  // Whom the cloud hasn't met yet waits, also for its user.
  await home.assureBound(desk.code);
  await home.sync();
  await one.account.clearAccount();
  await one.api.signIn(cloud.addAccount('grace@example.com', PASSWORD).email, PASSWORD);
  await home.sync();
  cloud.online.set(desk.code, tarnelStrip({ ...desk, mac: desk.code.slice(8) }));
  await one.signIn();
  await home.sync();
  expect(home.isBound(desk.code)).toBe(true);
});

test('a group goes with its last member, in the account, too', async () => {
  const one = await phone();
  const { account, cloud, home, rooms } = one;
  // Used by the guest and later in the account, so that both go through the same steps.
  const furnish = async () => {
    for (const light of [shelf, desk]) await home.addDevice(light);
    await home.saveGroup({ name: 'Room', model: 18, deviceCodes: [shelf.code, desk.code] });
  };
  await account.signInAsGuest();
  await furnish();
  await home.remove([shelf.code], []);
  expect(rooms()).toEqual(['Room: Desk']);
  await home.remove([desk.code], []);
  expect(rooms()).toEqual([]);

  const known = cloud.addAccount(EMAIL, PASSWORD);
  // It may know no more of a group than its name.
  known.groups.den = { groupCode: 'den', name: 'Den' };
  await one.signIn();
  await furnish();
  await home.sync();
  cloud.troubleAt.set('/corvalo/user/group/delete', { kind: 'gone' });
  // Doesn't reject although the group can't be deleted in the account: the lights were what the
  // user asked to remove. The deletion of the emptied group waits for a later sync.
  await home.remove([shelf.code, desk.code], []);
  // This group has no members either, but it hasn't lost any, so it stays and can still be
  // renamed.
  await home.changeGroup('den', () => ({ name: 'Study' }));
  await home.sync();
  cloud.troubleAt.clear();
  await home.sync();
  expect(rooms()).toEqual(['Study: ']);
  expect(Object.values(known.groups).map(({ name }) => name)).toEqual(['Study']);

  await home.addDevice(desk);
  await home.sync();
  // The new group takes the light in while its removal is under way. It is left without members
  // when the removal ends, and has to go as well.
  const removed = home.remove([desk.code], []);
  await home.saveGroup({ name: 'Hall', model: 18, deviceCodes: [desk.code] });
  await removed;
  await home.sync();
  expect(rooms()).toEqual(['Study: ']);
  expect(Object.values(known.groups).map(({ name }) => name)).toEqual(['Study']);
});

test('what the account can’t be told to remove stays', async () => {
  const one = await phone();
  const { cloud, home } = one;
  await signUp(one);
  await home.addDevice(shelf);
  await home.sync();
  cloud.troubleAt.set('/corvalo/user/device/remove', { kind: 'gone' });
  // The light is removed on the phone only when the account has agreed; otherwise the two would
  // differ without the user knowing.
  await expect(home.remove([shelf.code], [])).rejects.toThrow();
  expect(one.lights()).toEqual(['Shelf']);

  const { uuid } = await home.saveGroup({ name: 'Car', model: 18, deviceCodes: [shelf.code] });
  await home.sync();
  cloud.troubleAt.clear();
  cloud.troubleAt.set('/corvalo/user/group/delete', { kind: 'gone' });
  // Groups are removed before lights. As the group fails, the light isn't touched either, though
  // its own address works.
  await expect(home.remove([shelf.code], [uuid])).rejects.toThrow();
  await home.sync();
  expect([one.lights(), one.rooms()]).toEqual([['Shelf'], ['Car: Shelf']]);

  cloud.troubleAt.clear();
  cloud.troubleAt.set('/corvalo/user/device/remove', { kind: 'gone' });
  // Now the group goes through and the light fails. The call rejects, but what is done stays done:
  // the group is gone and Shelf remains.
  await expect(home.remove([shelf.code], [uuid])).rejects.toThrow();
  expect([one.lights(), one.rooms()]).toEqual([['Shelf'], []]);

  cloud.troubleAt.clear();
  const answer = cloud.holdBack('/corvalo/user/resources');
  const synced = home.sync();
  await expect.poll(() => cloud.visits.at(-1)).toBe('/corvalo/user/resources');
  const givingUp = new AbortController();
  // The sync is still waiting for its answer when this removal is given up. It must end without
  // asking the account, so Shelf stays in both places.
  const removed = home.remove([shelf.code], [], givingUp.signal);
  givingUp.abort();
  answer();
  await expect(removed).rejects.toThrow();
  await synced;
  expect([one.lights(), Object.keys(cloud.accounts.get(EMAIL)?.devices ?? {})]).toEqual([
    ['Shelf'],
    [shelf.code],
  ]);
});

test('the mesh network of an account is shown to nobody else', async () => {
  const one = await phone();
  const { account, api, cloud, home } = one;
  await signUp(one);
  const known = cloud.accounts.get(EMAIL);
  if (known) known.meshNetwork = { net_keys: [] };
  await home.sync();
  expect(home.meshCopy?.network).toEqual({ net_keys: [] });
  await account.clearAccount();
  expect(home.meshCopy).toBeUndefined();
  cloud.addAccount('grace@example.com', PASSWORD);
  await api.signIn('grace@example.com', PASSWORD);
  // The second user is signed in, but no answer has come. The first user's copy must not show in
  // the meantime.
  expect(home.meshCopy).toBeUndefined();
  await home.sync();
  // There is a copy now, with no network in it. That tells an account without a mesh network from
  // one that hasn't been heard yet.
  expect(home.meshCopy).toMatchObject({ network: undefined });
});
