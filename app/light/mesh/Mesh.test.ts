import { observable, runInAction, when } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { HouseWithMesh, type OpenApp } from '../../device/link/mesh/meshFixture';
import { PhoneWithMesh } from '../../device/mesh/network/phonesFixture';
import { soon } from '../../device/session/sessionFixture';
import { Mesh } from './Mesh';
import { settleLights } from './settleLights';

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
  const mesh = new Mesh(app.manager, app.links, () => false);
  expect(await soon(mesh.changeGroup('garden', { joining: devices, leaving: [] }))).toEqual([]);
  const address = app.manager.groupAddress('garden');
  const heard = () => [near, away].map(({ memory }) => memory.mesh?.groups);
  expect(heard()).toEqual([[address], [address]]);

  await soon(app.find(away).disconnect());
  runInAction(() => devices[1]?.reachable.clear());
  expect(await soon(mesh.removeGroup('garden', devices))).toEqual([devices[1]]);
  expect(app.manager.groupAddress('garden')).toBeUndefined();
  expect(heard()).toEqual([[], [address]]);

  app.groups.set(away.code, []);
  await soon(app.find(away).connect());
  expect(heard()).toEqual([[], []]);
});

it('a light whose user gives up adding it, at whatever moment, belongs to nobody, and can be added at once', async () => {
  const house = new HouseWithMesh(1);
  const [light] = house.lights as [VirtualController];
  house.account.gone.add(light.code);
  const joined: boolean[] = [];
  for (let givenUpMs = 0; givenUpMs < 4000; givenUpMs += 200) {
    const app = await house.open();
    const mesh = new Mesh(app.manager, app.links, () => false);
    const controller = app.find(light);
    const givingUp = new AbortController();
    const adding = controller.connect({ retries: 0 }, givingUp.signal).then(
      () => true,
      () => false,
    );
    await vi.advanceTimersByTimeAsync(givenUpMs);
    joined.push(light.memory.mesh !== undefined);
    givingUp.abort();
    if (await soon(adding)) break;
    const isTappedAgain = givenUpMs % 400 === 0;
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
  expect(new Set(joined)).toEqual(new Set([false, true]));
});

it('a light hears of its group although the app loses its host while it is told', async () => {
  const house = new HouseWithMesh(2);
  const app = await house.open();
  const devices = house.lights.map((light) => app.find(light).device);
  for (const light of house.lights) await soon(app.find(light).connect());
  const isCutOff = observable.box(false);
  const mesh = new Mesh(app.manager, app.links, () => isCutOff.get());
  const reach = vi.spyOn(app.links, 'reach').mockImplementationOnce(async () => {
    runInAction(() => isCutOff.set(true));
    throw new Error('The connection to the host was lost');
  });
  const changed = mesh.changeGroup('garden', { joining: devices, leaving: [] });
  await vi.advanceTimersByTimeAsync(1000);
  expect(reach).toHaveBeenCalledTimes(1);
  runInAction(() => isCutOff.set(false));
  expect(await soon(changed)).toEqual([]);
  const address = app.manager.groupAddress('garden');
  expect(house.lights.map(({ memory }) => memory.mesh?.groups)).toEqual([[address], [address]]);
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
  vi.spyOn(app.radio, 'connect').mockImplementationOnce(async () => {
    runInAction(() => isCutOff.set(true));
    throw new Error('The connection to the host was lost');
  });
  const mesh = new Mesh(app.manager, app.links, () => isCutOff.get());
  const removed = mesh.removeLights([controller.device]);
  await soon(when(() => isCutOff.get()));
  await vi.advanceTimersByTimeAsync(1000);
  runInAction(() => isCutOff.set(false));
  expect(await soon(removed)).toEqual([]);
  expect(light.memory.mesh).toBeUndefined();
  expect(mesh.addressOf(light.code)).toBeUndefined();
});

/** The app is closed, whatever it does: its phone, as it is left. */
function end({ phone, radio }: OpenApp): PhoneWithMesh {
  for (const light of radio.controllers) radio.peripheralOf(light)?.carryAway();
  const left = new PhoneWithMesh(phone.account);
  for (const [path, data] of phone.files) left.files.set(path, data);
  for (const [key, value] of phone.preferences) left.preferences.set(key, value);
  return left;
}

it.each(['joins', 'leaves'])(
  'a light that %s while the app ends is let go by the next start, and the user’s others stay',
  async (what) => {
    const wasInside = new Set<boolean>();
    for (let endedMs = 0; endedMs < 4000; endedMs += 250) {
      const house = new HouseWithMesh(2);
      const [light, other] = house.lights as [VirtualController, VirtualController];
      const start = async (phone?: PhoneWithMesh) => {
        const app = await house.open(phone);
        const mesh = new Mesh(app.manager, app.links, () => false);
        const seen = house.lights.map((each) => app.find(each).device);
        const isTold = async () => undefined;
        await settleLights({ devices: { seen }, mesh, isHomeKnown: () => true, isTold });
        return { app, mesh, device: app.find(light).device };
      };
      const first = await start();
      await soon(first.app.find(other).connect());
      if (what === 'leaves') await soon(first.app.find(light).connect());

      const { app, mesh, device } = await start(end(first.app));
      if (what === 'leaves') await mesh.expectToLeave([device]);
      house.account.gone.add(light.code);
      const work = what === 'leaves' ? mesh.removeLights([device]) : app.find(light).connect();
      work.catch(() => undefined);
      await vi.advanceTimersByTimeAsync(endedMs);
      const phone = end(app);
      wasInside.add(light.memory.mesh !== undefined);

      const { manager } = (await start(phone)).app;
      await vi.advanceTimersByTimeAsync(20_000);
      expect(light.memory.mesh, `ended after ${endedMs} ms`).toBeUndefined();
      expect(other.memory.mesh).toBeDefined();
      expect(manager.kept.unsettled).toEqual([]);
    }
    expect(wasInside).toEqual(new Set([true, false]));
  },
);
