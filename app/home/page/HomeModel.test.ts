/*
 * Runs the home model against virtual lights, with real repositories, scanner and account parts
 * around it. A test typically opens a home, changes something from outside, such as a light's own
 * name, a stored record or the network, and then waits until the model shows it. Where intervals
 * matter, fake timers replace the waiting. The tests cover names, missing lights, pauses of the
 * radio search, the order of cards, syncing with the account, and removal.
 */
import { observable, runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { MemoryDatabases } from '../../../tests/testPlatform';
import { carLamp, meshStrip, tarnelStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import type { ScanObstacle } from '../../device/discovery/ScanObstacle';
import { renameDevice } from '../../light/settings/renameDevice';
import { LocalStore } from '../../store/LocalStore';
import { StoredLists } from '../../store/StoredLists';
import { HomeModel } from './HomeModel';
import { removeItems } from './removeItems';

/**
 * Gives a fresh home for each call and ends its lifetime with the test, so that nothing keeps
 * running into the next one. The added ask starts a scan and stops it at once, which makes the
 * lights tell about themselves again.
 */
async function open(...lights: readonly VirtualController[]) {
  const home = await homeWith(...lights);
  onTestFinished(() => home.lifetime.end());
  const ask = () => home.parts.scanner.startScan('test').stop();
  return { ...home, ask };
}

test('a name that a light was given elsewhere is taken over; its old one is not taken back', async () => {
  const shelf = tarnelStrip({ name: 'Shelf' });
  const { parts, model, ask } = await open(shelf);
  // Read through a function, because the name has to be looked up anew on each poll.
  const shownName = () => model.lights[0]?.name;
  await expect.poll(() => model.lights[0]?.isOnline).toBe(true);
  shelf.name = 'Shelf 2';
  ask();
  await expect.poll(() => shownName()).toBe('Shelf 2');
  shelf.name = 'Shelf';
  ask();
  // Going back to the earlier name must work too: a name counts as news because the light changed
  // it, not because it was never seen before.
  await expect.poll(() => shownName()).toBe('Shelf');
  expect(parts.deviceRepository.find(shelf.code)?.name).toBe('Shelf');

  const device = parts.manager.find(shelf.code);
  if (!device) throw new Error('The light is not known');
  const controller = parts.controllers.of(device);
  await controller.connect();
  // The spaces around the name are dropped before the light gets it, as the next expectation
  // shows.
  await renameDevice(controller, ' Desk ');
  await expect.poll(() => shelf.name).toBe('Desk');
  // It may take a moment until it calls itself so.
  shelf.name = 'Shelf';
  // Listens before asking, so that the answer can't slip by. Without waiting for it, the last
  // expectation would hold even if the old name were taken back a moment later.
  const heard = new Promise((resolve) => parts.scanner.onResult(resolve));
  ask();
  await heard;
  expect(shownName()).toBe('Desk');
});

test('a name that a light refuses gives way to what another phone has called it meanwhile', async () => {
  const shelf = tarnelStrip({ name: 'Shelf' });
  const { parts, model, lifetime } = await open(shelf);
  await expect.poll(() => model.lights[0]?.isOnline).toBe(true);
  const device = parts.manager.find(shelf.code) ?? expect.fail();
  const controller = parts.controllers.of(device);
  await controller.connect();
  // Nobody hears any more what the light calls itself.
  lifetime.end();
  await renameDevice(controller, 'Desk');
  shelf.refuses.set('rename', REPLY_STATUS.internalError);
  // Writes straight to the repository, past the light, as a change that comes from another phone
  // would.
  const callElsewhere = (name: string) => parts.deviceRepository.update(shelf.code, { name });

  // Here the other name is stored before the renaming begins, so the refusal must lead back to
  // Kitchen and not to Desk, the last name that the light accepted.
  await callElsewhere('Kitchen');
  await expect(renameDevice(controller, 'Window')).rejects.toThrow();
  expect(device.name).toBe('Kitchen');

  // Now the other name arrives while the renaming is under way. The expectation is attached before
  // anything is awaited, so that the rejection never goes unhandled.
  const refused = expect(renameDevice(controller, 'Window')).rejects.toThrow();
  await callElsewhere('Hall');
  await refused;
  expect(device.name).toBe('Hall');
});

test('a light that doesn’t hear its name is renamed also while it is away', async () => {
  const { parts, model } = await open(tarnelStrip({ model: 150 }));
  const [item] = model.lights;
  // Narrows the type as well: only a single target has a controller.
  if (item?.target.kind !== 'single') throw new Error('The light is not there');
  await renameDevice(item.target.controller, 'Loft');
  // The card and the stored record must agree, or the name would be lost at the next start.
  expect([item.name, parts.deviceRepository.devices[0]?.name]).toEqual(['Loft', 'Loft']);
});

test('a light counts as missing only after it was looked for, also while another is connected', async () => {
  const [shelf, desk] = [tarnelStrip(), tarnelStrip()];
  const { lan, model } = await open(shelf, desk);
  // Unplugged before any result is awaited, so the desk is a light that is stored but can't be
  // found.
  await lan.unplug(desk);
  const [first, second] = model.lights;
  expect([first?.isMissing, second?.isMissing]).toEqual([false, false]);
  let finish: () => void = () => undefined;
  // The promise stays open until finish is called, which holds back part of the search for as long
  // as the test wants.
  const connecting = model.withoutScan(
    () =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  await expect.poll(() => first?.isOnline).toBe(true);
  // The shelf has been found by now, but not every search that could find the desk has been made,
  // so its absence proves nothing yet.
  expect(second?.isMissing).toBe(false);
  finish();
  await connecting;
  // Once the connecting is over, the search that was held back is made up for, and the desk has
  // then been looked for in vain.
  await expect.poll(() => second?.isMissing).toBe(true);
  expect(first?.isMissing).toBe(false);
});

test('the radio searches again only when the last of several lights is connected', async () => {
  const { parts, model } = await open();
  const search = vi.spyOn(parts.scanner, 'startScan');
  // Collects one resolver for each connection, so that the test can end them one by one.
  const finish: (() => void)[] = [];
  const connect = () => new Promise<void>((resolve) => finish.push(resolve));
  // Both begin before either ends, so the pauses overlap.
  const connecting = [model.withoutScan(connect), model.withoutScan(connect)];
  finish[0]?.();
  await connecting[0];
  // One connection is still open, and a search now would disturb it.
  expect(search).not.toHaveBeenCalled();
  finish[1]?.();
  await connecting[1];
  // Just the radio is searched again, as the pause concerned nothing else.
  expect(search).toHaveBeenCalledWith('home', ['ble']);
});

test('a light that only the account reached is away once its user has signed out', async () => {
  const shelf = tarnelStrip();
  const { lan, parts } = await open(shelf);
  await lan.unplug(shelf);
  // Stands for word from the account that the light is online, which adds remote to the ways it
  // can be reached.
  parts.manager.takeCloudState({ deviceCode: shelf.code, state: 1 });
  const device = parts.manager.find(shelf.code);
  expect(device?.reachable.has('remote')).toBe(true);
  await parts.user.clearAccount();
  expect(device?.reachable.has('remote')).toBe(false);
});

test('a light isn’t let go while somebody opens it', async () => {
  const { parts, model } = await open(tarnelStrip());
  const [device] = parts.manager.stored();
  if (!device) throw new Error('The light is not stored');
  // Set by hand, so that the light looks connected without a real session. The disconnect below is
  // replaced for the same reason, and merely counted.
  device.linkKind = 'bluetooth';
  const disconnect = vi.spyOn(parts.controllers.of(device), 'disconnect').mockResolvedValue();
  // Has to come before the watch starts, or its timers would be real and the advances below
  // wouldn't move them.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  onTestFinished(model.radio.watch());
  // Opening takes 16 seconds, longer than the 15 that are enough to let an idle light go further
  // down.
  const opening = model.withoutScan(() => new Promise((resolve) => setTimeout(resolve, 16_000)));
  await vi.advanceTimersByTimeAsync(16_000);
  await opening;
  expect(disconnect).not.toHaveBeenCalled();
  // The wait counts from the end of the opening, so the light goes after another 15 seconds, and
  // just once.
  await vi.advanceTimersByTimeAsync(15_000);
  expect(disconnect).toHaveBeenCalledOnce();
});

test('phones that have put several lights in one place agree on their order', async () => {
  const lights = [tarnelStrip(), tarnelStrip()];
  // Each call is a phone of its own, with the same lights added in the order given.
  async function orderOn(...added: readonly VirtualController[]) {
    const { parts, model } = await open(...added);
    // Both lights get place 1, so the saved order can't decide between them and something that is
    // the same on all phones must.
    await parts.account.saveOrder(new Map(lights.map(({ code }) => [code, 1])));
    return model.lights.map(({ id }) => id);
  }
  // If ties were left in the order of adding, the reversed phone would give the opposite list.
  expect(await orderOn(...lights)).toEqual(await orderOn(...lights.toReversed()));
});

test('a lamp whose car hasn’t come from the account yet moves no other light', async () => {
  const [lamp, shelf] = [carLamp(), tarnelStrip()];
  const { model } = await open(lamp, shelf);
  // The lamp was added first but stands last, so the shelf keeps its place when the car takes the
  // lamp in.
  expect(model.lights.map(({ id }) => id)).toEqual([shelf.code, lamp.code]);
});

test('the account is asked as soon as the app has its host or a network again, and while the page stays open', async () => {
  const { parts, lifetime } = await open();
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const sync = vi.spyOn(parts.account, 'sync');
  // Observable boxes let the model react to a change at once, as it would to the app's real state.
  const isCutOff = observable.box(true);
  const obstacle = observable.box<ScanObstacle>();
  vi.spyOn(parts.scanner, 'obstacleTo').mockImplementation(() => obstacle.get());
  // A second model with the same parts, except that the test decides when the app is cut off from
  // its host.
  const model = new HomeModel({ ...parts, isCutOff: () => isCutOff.get() }, lifetime);
  const hide = model.show();
  expect(sync).not.toHaveBeenCalled();
  runInAction(() => isCutOff.set(false));
  expect(sync).toHaveBeenCalledOnce();
  // An obstacle that appears is no reason to ask, just one that goes away. That makes the second
  // call below.
  runInAction(() => obstacle.set('off'));
  expect(sync).toHaveBeenCalledOnce();
  runInAction(() => obstacle.set(undefined));
  expect(sync).toHaveBeenCalledTimes(2);

  // A tablet on the wall has no other way to hear of a light that a phone has added.
  await vi.advanceTimersByTimeAsync(3_600_000);
  // Counted after an hour with the page open, as the exact number depends on the interval and
  // doesn't matter here.
  const { length } = sync.mock.calls;
  expect(length).toBeGreaterThan(3);
  // The hour spent cut off must add nothing. Coming back adds the one call expected at the end,
  // and the hour after hide again none.
  runInAction(() => isCutOff.set(true));
  await vi.advanceTimersByTimeAsync(3_600_000);
  runInAction(() => isCutOff.set(false));
  hide();
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(sync).toHaveBeenCalledTimes(length + 1);
});

test('a set takes its lights along when it is removed, but none that another set has too', async () => {
  const lights = ['Hood', 'Doors', 'Roof'].map((name) => tarnelStrip({ name }));
  const [hood, doors, roof] = lights.map(({ code }) => code) as [string, string, string];
  const { parts, model } = await open(...lights);
  // Groups of this model are listed among the lights, one card for each set, and their members
  // have no cards of their own.
  const set = { model: 65_537 };
  await parts.groupRepository.save({ ...set, uuid: 'a', name: 'Car', deviceCodes: [hood, doors] });
  await parts.groupRepository.save({ ...set, uuid: 'b', name: 'Van', deviceCodes: [doors, roof] });
  expect(model.lights.map(({ name }) => name)).toEqual(['Car', 'Van']);

  await removeItems(parts, model.lights.slice(0, 1));
  expect(model.lights.map(({ name }) => name)).toEqual(['Van']);
  // The hood belonged to Car alone and goes with it. The doors are in Van too, so they stay.
  expect(parts.deviceRepository.devices.map(({ code }) => code)).toEqual([doors, roof]);
});

test('lights that can not be read are told, and asked for again', async () => {
  const { parts, lifetime } = await open();
  const databases = new MemoryDatabases();
  // The first opening fails and later ones reach the real database. The method is bound because it
  // is handed over without its object.
  const openFile = vi.fn(databases.open.bind(databases)).mockRejectedValueOnce(new Error('full'));
  const lists = new StoredLists(new LocalStore({ open: openFile }), (model) => model);
  const model = new HomeModel({ ...parts, lists }, lifetime);
  await expect(lists.ensureLoaded()).rejects.toThrow('full');
  // The failure has to reach the model as well as the caller, so that the page can tell of it.
  expect(model.hasFailed).toBe(true);
  await model.loadAgain();
  expect(model.hasFailed).toBe(false);
});

test('lights of one model in a mesh are a group by themselves, which can’t be removed', async () => {
  const { model } = await open(meshStrip(), meshStrip(), meshStrip({ model: 178 }));
  model.showTab('groups');
  // The third light is of another model and alone in it, so it makes no group.
  expect(model.groups.map(({ name, devices }) => [name, devices.length])).toEqual([['QM177K', 2]]);
  model.selection.begin(model.groups[0]?.id);
  // Beginning with the id of a built-in group still leaves nothing selected, and so nothing that
  // could be removed.
  expect(model.selected).toEqual([]);
});
