/*
 * Tries the app's mesh handling on virtual lights and remote controls, with fake timers so that
 * seconds of radio work pass at once. A test places lights in a house, opens one or more apps on
 * it and connects them. Then it compares two records that can drift apart: what a light holds in
 * its own memory, and what the app's manager has kept. Where a moment matters, the work is started
 * without awaiting it, time is advanced, something is broken or ended, and the outcome is awaited
 * last.
 */
import { observable, runInAction, when } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { meshRemoteControl, meshStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { CARRIED, JOINING } from '../../../virtual/wire/meshNumbers';
import { HouseWithMesh, type OpenApp } from '../../device/link/mesh/meshFixture';
import { type AddressRange, haveCommon } from '../../device/mesh/network/addressRanges';
import { halfwayNode, withAllUnsure, withLight } from '../../device/mesh/network/KeptNetwork';
import { type MeshNode, nodeOf, withNode } from '../../device/mesh/network/MeshNetWork';
import type { PhoneWithMesh } from '../../device/mesh/network/phonesFixture';
import { bareNode } from '../../device/mesh/provisioning/addNode';
import { soon } from '../../device/session/sessionFixture';
import { Mesh } from './Mesh';
import { end, start } from './startFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('a group is removed also while a member is away, which is named and leaves it later', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [near, away] = house.lights as [VirtualController, VirtualController];
  const controllers = [near, away].map((light) => app.find(light));
  for (const controller of controllers) await soon(controller.connect());
  const devices = controllers.map(({ device }) => device);
  const garden = { uuid: 'garden', deviceCodes: [near.code, away.code] };
  const mesh = new Mesh(app.manager, app.links, { groups: () => [garden] });
  // The mesh is built from the app's own manager and links, so the app can be pointed to it for
  // its groups only afterwards.
  app.groupsOf = (code) => mesh.groupsOf(code);
  expect(await soon(mesh.changeGroup('garden', devices))).toEqual([]);
  const address = app.manager.groupAddress('garden');
  // A function, as the memories must be read anew after each step.
  const heard = () => [near, away].map(({ memory }) => memory.mesh?.groups);
  expect(heard()).toEqual([[address], [address]]);

  await soon(app.find(away).disconnect());
  // The record must lose its ways to the device too, beyond the closed connection. The change is
  // wrapped in an action because the state is observed.
  runInAction(() => devices[1]?.reachable.clear());
  house.account.gone.add('garden');
  // The result lists the devices that were not told. The manager drops the address at once, while
  // the light that is away still holds it until it connects again below.
  expect(await soon(mesh.changeGroup('garden', devices))).toEqual([devices[1]]);
  expect(app.manager.groupAddress('garden')).toBeUndefined();
  expect(heard()).toEqual([[], [address]]);

  await soon(app.find(away).connect());
  expect(heard()).toEqual([[], []]);
});

it('a remote control gives addresses that nobody else has, also when the network has forgotten which are its own', async () => {
  const house = new HouseWithMesh(0);
  const remote = house.place(meshRemoteControl());
  const app = await house.open();
  const { manager } = app;
  const mesh = new Mesh(manager, app.links);
  await soon(app.find(remote).connect());
  const rangeOf = () => nodeOf(manager.network, remote.code)?.provisioner?.unicast;
  /** As it tells them when it has taken in some lights. */
  const tell = (count: number, { start, end }: AddressRange) => ({
    enabled: true,
    parameter: 0,
    duration: 90,
    lowAddress: start,
    highAddress: end,
    remaining: end - start + 1 - count,
  });
  // Without a report from the remote control, a range is given. A report that fits the range needs
  // no new one, hence undefined. For a range of 100 addresses, tell(2, range) reports 98
  // remaining.
  const first = (await mesh.allotAddresses(remote.code, undefined)) ?? expect.fail();
  expect(await mesh.allotAddresses(remote.code, tell(2, first))).toBeUndefined();

  const forget = () =>
    manager.change((kept) => {
      // The node itself stays in the network; just the record of the range that it gives addresses
      // from is taken away.
      const node = { ...(nodeOf(kept.network, remote.code) as MeshNode), provisioner: undefined };
      return { ...kept, network: withNode(kept.network, node) };
    });
  const addAt = (address: number) =>
    manager.change((kept) =>
      withLight(kept, bareNode({ uuid: `${address}`, address, deviceKey: new Uint8Array(16) })),
    );
  await forget();
  // The remote control reports two addresses as given, start and start + 1. A light at start + 1
  // therefore agrees with its report, and the old range is recorded as its own again.
  await addAt(first.start + 1);
  expect(await mesh.allotAddresses(remote.code, tell(2, first))).toBeUndefined();
  expect(rangeOf()).toEqual(first);

  // A phone has given the one that would be next.
  await forget();
  // By its report, start + 2 is still free to give, so keeping the old range would lead to the
  // same address twice. A range that shares nothing with it is due.
  await addAt(first.start + 2);
  const second = (await mesh.allotAddresses(remote.code, tell(2, first))) ?? expect.fail();
  expect(haveCommon(second, first)).toBe(false);
  // It hasn't heard of them.
  expect(await mesh.allotAddresses(remote.code, tell(2, first))).toEqual(second);
  // Once the report shows the second range, even with none of it used, nothing more is to be
  // given.
  expect(await mesh.allotAddresses(remote.code, tell(0, second))).toBeUndefined();
});

it('a remote control gets addresses that no phone gives, though the account hears of neither for long', async () => {
  const house = new HouseWithMesh(0);
  const remote = house.place(meshRemoteControl());
  const { account } = house;
  const app = await house.open();
  await app.manager.takeCloudCopy(account.meshCopy);
  await soon(app.find(remote).connect());
  await app.manager.share();
  const newest = await house.open();
  // The account falls silent after the first app has shared and before the newest phone takes its
  // copy. The first app takes no further copy after that, and still its range must miss the newest
  // phone's.
  account.isSilent = true;
  await newest.manager.takeCloudCopy(account.meshCopy);
  const mesh = new Mesh(app.manager, app.links);
  const range = (await mesh.allotAddresses(remote.code, undefined)) ?? expect.fail();
  for (const { manager } of [app, newest]) {
    expect(haveCommon(range, manager.phone.provisioner.unicast)).toBe(false);
  }
});

it.each([
  ['light', meshStrip],
  ['remote control', meshRemoteControl],
])(
  'a %s whose user gives up adding it, at whatever moment, belongs to nobody, and can be added at once',
  async (_, make) => {
    const house = new HouseWithMesh(0);
    const light = house.place(make());
    house.account.gone.add(light.code);
    const joined: boolean[] = [];
    // Tries 20 moments, from 0 to 3800 ms, in the same house but with a newly opened app for each.
    // Every round must therefore leave the light free for the next one.
    for (let givenUpMs = 0; givenUpMs < 4000; givenUpMs += 200) {
      const app = await house.open();
      const mesh = new Mesh(app.manager, app.links);
      const controller = app.find(light);
      const givingUp = new AbortController();
      // The outcome becomes true or false right away, so that a rejection while time is advanced
      // has a handler.
      const adding = controller.connect({ retries: 0 }, givingUp.signal).then(
        () => true,
        () => false,
      );
      await vi.advanceTimersByTimeAsync(givenUpMs);
      joined.push(light.memory.mesh !== undefined);
      givingUp.abort();
      // Adding was done before the user gave up, so there is nothing to let go of, and later
      // moments would come too late as well.
      if (await soon(adding)) break;
      const isTappedAgain = givenUpMs % 400 === 0;
      // Not awaited yet, as every second round adds the light again while it is still being let
      // go. Given up after 800 ms, it is tapped again 200 ms later.
      const letGo = mesh.letGo(controller.device);
      if (isTappedAgain) {
        await vi.advanceTimersByTimeAsync(givenUpMs / 4);
        await soon(controller.connect());
        expect(controller.device.link).toBe('ready');
        await soon(letGo);
        await soon(controller.readConfiguration());
        await soon(controller.disconnect());
        await soon(mesh.removeLights([controller.device]));
      }
      expect(await soon(letGo)).toBe(true);
      expect(light.memory.mesh, `given up after ${givenUpMs} ms`).toBeUndefined();
      expect(mesh.addressOf(light.code)).toBeUndefined();
    }
    // Makes sure that the moments fell on both sides of joining. If all fell on one side, the loop
    // would pass without having tried the other.
    expect(new Set(joined)).toEqual(new Set([false, true]));
  },
);

it('of what joins anew, only lights may still be switched at their old address', async () => {
  const house = new HouseWithMesh(0);
  const members = [meshStrip(), meshRemoteControl()].map((member) => house.place(member));
  const app = await house.open();
  const mesh = new Mesh(app.manager, app.links);
  for (const controller of members.map((member) => app.find(member))) {
    await soon(controller.connect());
    await soon(controller.disconnect());
    await soon(mesh.removeLights([controller.device]));
    await soon(controller.connect());
  }
  // Deleting answers whether there was an entry: the strip had one, the remote control had none.
  expect(members.map(({ code }) => mesh.links.moved.delete(code))).toEqual([true, false]);
});

it('a light that one phone gives up adding stays where another phone is just adding it', async () => {
  const house = new HouseWithMesh(2);
  const [light, other] = house.lights as [VirtualController, VirtualController];
  const { app, mesh } = await start(house);
  house.account.gone.add(light.code);
  for (const each of [other, light]) await soon(app.find(each).connect());
  await soon(app.find(light).disconnect());
  const { device } = app.find(light);
  // With another phone as the holder, letting go counts as done but leaves the light in its mesh.
  // Once the holder is cleared, the same call makes the light forget it.
  runInAction(() => device.learnHolder({ phone: 'Ada’s phone' }));
  expect(await soon(mesh.letGo(device))).toBe(true);
  expect(light.memory.mesh).toBeDefined();
  runInAction(() => device.learnHolder(undefined));
  expect(await soon(mesh.letGo(device))).toBe(true);
  expect(light.memory.mesh).toBeUndefined();
});

it('a light hears of its group although the app loses its host while it is told', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const devices = house.lights.map((light) => app.find(light).device);
  for (const light of house.lights) await soon(app.find(light).connect());
  const isCutOff = observable.box(false);
  const garden = { uuid: 'garden', deviceCodes: devices.map(({ code }) => code) };
  const home = { isCutOff: () => isCutOff.get(), groups: () => [garden] };
  const mesh = new Mesh(app.manager, app.links, home);
  app.groupsOf = (code) => mesh.groupsOf(code);
  // Only the first call fails, and it cuts the app off in the same breath; later calls reach the
  // real method again.
  const reach = vi.spyOn(app.links, 'reach').mockImplementationOnce(async () => {
    runInAction(() => isCutOff.set(true));
    throw new Error('The connection to the host was lost');
  });
  const changed = mesh.changeGroup('garden', devices);
  await vi.advanceTimersByTimeAsync(1000);
  // After a second without the host there is still just one call: the work waits for the host
  // instead of using up its tries.
  expect(reach).toHaveBeenCalledTimes(1);
  runInAction(() => isCutOff.set(false));
  expect(await soon(changed)).toEqual([]);
  const address = app.manager.groupAddress('garden');
  expect(house.lights.map(({ memory }) => memory.mesh?.groups)).toEqual([[address], [address]]);
});

it('a light that misses the question which groups it hears is asked again', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const [near, far] = house.lights as [VirtualController, VirtualController];
  const group = 0xc001;
  app.groups.set(far.code, [group]);
  for (const light of [near, far]) await soon(app.find(light).connect());
  await soon(app.find(far).disconnect());
  expect(far.memory.mesh?.groups).toEqual([group]);

  // An older copy of the phone's data knows nothing of it.
  Object.assign(far.memory.mesh ?? {}, { groups: [] });
  // The light's memory was emptied by hand above, so the group can come back only by the light
  // being told again. Everything is lost for the first 5.5 seconds, and the connection must get
  // over that.
  await app.manager.change(withAllUnsure);
  house.mesh.loses = () => true;
  const connected = app.find(far, { isHeard: false }).connect();
  await vi.advanceTimersByTimeAsync(5500);
  house.mesh.loses = () => false;
  await soon(connected);
  expect(far.memory.mesh?.groups).toEqual([group]);
});

it('a light is told to forget the mesh although the app loses its host meanwhile', async () => {
  const house = new HouseWithMesh(1);
  const app = await house.open();
  const [light] = house.lights as [VirtualController];
  const controller = app.find(light);
  await soon(controller.connect());
  await soon(controller.disconnect());
  // Until then, the link is kept.
  await vi.advanceTimersByTimeAsync(10_000);
  const isCutOff = observable.box(false);
  // Cutting the app off from within the failing call places the loss in the middle of the removal.
  // The test then waits for that very moment and not for a guessed time.
  vi.spyOn(app.radio, 'connect').mockImplementationOnce(async () => {
    runInAction(() => isCutOff.set(true));
    throw new Error('The connection to the host was lost');
  });
  const mesh = new Mesh(app.manager, app.links, { isCutOff: () => isCutOff.get() });
  const removed = mesh.removeLights([controller.device]);
  await soon(when(() => isCutOff.get()));
  await vi.advanceTimersByTimeAsync(1000);
  runInAction(() => isCutOff.set(false));
  expect(await soon(removed)).toEqual([]);
  expect(light.memory.mesh).toBeUndefined();
  expect(mesh.addressOf(light.code)).toBeUndefined();
});

it('a light that two phones remove at once counts as told on both', async () => {
  const house = new HouseWithMesh(2);
  const [light] = house.lights as [VirtualController];
  const { app, mesh } = await start(house);
  for (const each of house.lights) await soon(app.find(each).connect());
  const removed = mesh.removeLights([app.find(light).device]);
  // Plays the other phone's part: the light forgets the mesh without this app having told it. The
  // empty list below means that nobody counts as left untold.
  house.mesh.nodeOf(light)?.forget();
  await vi.advanceTimersByTimeAsync(500);
  app.find(light);
  expect(await soon(removed)).toEqual([]);
});

it.each(['joins', 'leaves'])(
  'a light that %s while the app ends is let go by the next start, and the user’s others stay',
  async (what) => {
    const wasInside = new Set<boolean>();
    // Tries 16 moments, from 0 to 3750 ms. Each has a house of its own, so nothing is carried over
    // from a round that was cut short.
    for (let endedMs = 0; endedMs < 4000; endedMs += 250) {
      const house = new HouseWithMesh(2);
      const [light, other] = house.lights as [VirtualController, VirtualController];
      const first = await start(house);
      await soon(first.app.find(other).connect());
      if (what === 'leaves') await soon(first.app.find(light).connect());

      const { app, mesh } = await start(house, end(first.app));
      const { device } = app.find(light);
      // The intention is recorded before the account loses the light and before the removal
      // starts, so it is there at whatever moment the app ends.
      if (what === 'leaves') await mesh.expectToLeave([device]);
      house.account.gone.add(light.code);
      const work = what === 'leaves' ? mesh.removeLights([device]) : app.find(light).connect();
      // The app ends in the middle of this work, so nobody awaits it. Without a handler, its
      // rejection would fail the test run.
      work.catch(() => undefined);
      await vi.advanceTimersByTimeAsync(endedMs);
      const phone = end(app);
      wasInside.add(light.memory.mesh !== undefined);

      const { manager } = (await start(house, phone)).app;
      await vi.advanceTimersByTimeAsync(20_000);
      expect(light.memory.mesh, `ended after ${endedMs} ms`).toBeUndefined();
      expect(other.memory.mesh).toBeDefined();
      // Nothing may be left to settle, or later starts would go on dealing with the light.
      expect(manager.kept.halfway).toEqual([]);
    }
    expect(wasInside).toEqual(new Set([true, false]));
  },
);

it('a light that joins just when its user gives up is free soon, while the app goes on', async () => {
  const house = new HouseWithMesh(2);
  const [light, other] = house.lights as [VirtualController, VirtualController];
  const { app } = await start(house);
  await soon(app.find(other).connect());
  house.account.gone.add(light.code);
  const givingUp = new AbortController();
  const adding = app.find(light).connect({ retries: 0 }, givingUp.signal);
  adding.catch(() => undefined);
  // Steps of 10 ms stop right after the light has joined, so giving up falls just behind it.
  // Nobody calls letGo here: the running app has to free the light on its own.
  while (!light.memory.mesh) await vi.advanceTimersByTimeAsync(10);
  givingUp.abort();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(light.memory.mesh).toBeUndefined();
  expect(other.memory.mesh).toBeDefined();
});

/** The app ends at the moment when it tells a light to join, whether the light still hears it or not. */
async function endWhileJoining(app: OpenApp, light: VirtualController, isHeard: boolean) {
  const radio = app.radio.peripheralOf(light) ?? expect.fail();
  const left = new Promise<PhoneWithMesh>((resolve) => {
    // Asked about what is sent; true makes the sending fail. That happens just for the last
    // joining message, and only if the light isn't to hear it. The end is put off to a microtask
    // so that this answer is returned before the app is gone.
    radio.failsToSend = ([carried, message]) => {
      const isLast = carried === CARRIED.joining && message === JOINING.data;
      if (isLast) queueMicrotask(() => resolve(end(app)));
      return isLast && !isHeard;
    };
  });
  const work = app.find(light).connect();
  work.catch(() => undefined);
  const phone = await soon(left);
  // Proves that the app ended on the intended side of joining, without which the callers would
  // test something else.
  expect(light.memory.mesh !== undefined).toBe(isHeard);
  return phone;
}

it.each([true, false])(
  'a light is free although the app has ended before it knew whether it joined: %s',
  async (hasJoined) => {
    const house = new HouseWithMesh(2);
    const [light, other] = house.lights as [VirtualController, VirtualController];
    const { app } = await start(house);
    await soon(app.find(other).connect());
    house.account.gone.add(light.code);
    const phone = await endWhileJoining(app, light, hasJoined);

    // Starts again from the data that the ended app left on the phone. The light must come free in
    // both cases, while the other one, a settled member, stays.
    const next = await start(house, phone);
    await vi.advanceTimersByTimeAsync(20_000);
    expect(light.memory.mesh).toBeUndefined();
    expect(other.memory.mesh).toBeDefined();
    expect(next.app.manager.kept).toMatchObject({ halfway: [] });
  },
);

it.each([true, false])(
  'a light at home that was reset obeys although the app has ended before it knew whether it joined again: %s',
  async (hasJoined) => {
    const house = new HouseWithMesh(1);
    const [light] = house.lights as [VirtualController];
    const { app } = await start(house);
    await soon(app.find(light).connect());
    await soon(app.find(light).disconnect());
    await vi.advanceTimersByTimeAsync(10_000);
    // The light forgets the mesh by itself, as after a reset, while the app still counts it as a
    // member. The wait before it lets the old link go.
    house.mesh.nodeOf(light)?.forget();
    const phone = await endWhileJoining(app, light, hasJoined);

    const next = await start(house, phone);
    await vi.advanceTimersByTimeAsync(10_000);
    const controller = next.app.find(light);
    await soon(controller.connect());
    await soon(controller.operations.setLightsBrightness(0.3));
    // With one digit, the value may be off by less than 0.05.
    expect(light.config.ports.values().next().value?.lfx.brightness).toBeCloseTo(0.3, 1);
  },
);

it('a light that was joining when the app ended stays with the account’s other phone that adds it since', async () => {
  const house = new HouseWithMesh(2);
  const [light, other] = house.lights as [VirtualController, VirtualController];
  const { app } = await start(house);
  await soon(app.find(other).connect());
  house.account.gone.add(light.code);
  const phone = await endWhileJoining(app, light, true);
  // The phone shares before the other one starts, so the account's copy has the settled light but
  // not the one that was joining.
  await (await house.open(phone)).manager.share();
  expect(house.account.copy).toContain(other.code);
  expect(house.account.copy).not.toContain(light.code);

  // Opened without the first phone's data, so this is another phone of the same account.
  const second = await start(house);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(light.memory.mesh).toBeDefined();
  const controller = second.app.find(light);
  await soon(controller.connect());
  await second.app.manager.share();

  const { manager } = (await start(house, phone)).app;
  await vi.advanceTimersByTimeAsync(20_000);
  // The first phone has dropped its unfinished entry without freeing the light, which still obeys
  // the second phone below.
  expect(halfwayNode(manager.kept, light.code)).toBeUndefined();
  await soon(controller.operations.setLightsBrightness(0.3));
  expect(light.config.ports.values().next().value?.lfx.brightness).toBeCloseTo(0.3, 1);
});
