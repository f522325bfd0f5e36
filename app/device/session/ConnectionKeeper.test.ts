/*
 * Checks that the keeper connects lights again, looks for them, lets them go and reports them
 * lost, against simulated networks and controllers. Time is faked, so seconds pass only where a
 * test advances them, and the amounts have to fit the keeper's own pauses and limits. The first
 * two tests use openPage, which finds a strip by a real scan and connects it. The others start
 * from home and give a locate that finds nobody, so a light can only come back over the ways
 * already known.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { SimulatedLan } from '../../../virtual/controllers/SimulatedLan';
import { SimulatedNetwork } from '../../../virtual/SimulatedNetwork';
import { discoveryOn } from '../discovery/discoveryFixture';
import { locateDevice } from '../discovery/locateDevice';
import { LanTransport } from '../link/transports/LanTransport';
import type { Device } from '../records/Device';
import { ConnectionKeeper } from './ConnectionKeeper';
import { DeviceControllers } from './DeviceControllers';
import { DeviceGroup } from './DeviceGroup';
import { home, registerPreferences, soon } from './sessionFixture';

beforeEach(() => {
  // Has to come before a keeper exists, whose patience and pauses run on timers.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** An open page with a strip that is connected. */
async function openPage() {
  registerPreferences();
  const network = new SimulatedNetwork();
  const phone = network.join('10.0.0.2');
  const lan = new SimulatedLan(network);
  const strip = await lan.plugIn(tarnelStrip());
  const locator = discoveryOn(phone);
  const controllers = new DeviceControllers({
    lan: ({ address, heartbeatCode }) => new LanTransport(phone, address, heartbeatCode),
  });
  const scan = locator.scanner.startScan('test');
  // The scan gets a second of fake time to hear the strip, before the first device seen is taken.
  await vi.advanceTimersByTimeAsync(1000);
  scan.stop();
  const controller = controllers.of(locator.manager.seen[0] as Device);
  await soon(controller.connect());
  const onReconnected = vi.fn();
  const keeper = new ConnectionKeeper(
    { kind: 'single', controller },
    { locate: (devices, limit) => locateDevice(locator, devices, limit), onReconnected },
  );
  const stop = keeper.watch();
  return { lan, strip, controller, keeper, onReconnected, stop };
}

it('after a restart of the router, with a new address, the light works on by itself', async () => {
  const { lan, strip, controller, keeper, onReconnected } = await openPage();
  await lan.unplug(strip);
  // The keeper starts to count only once the link is noticed as disconnected, and then waits 5
  // seconds before it calls a light missed. So the light isn't lost yet here, but is 20 seconds
  // later.
  await vi.advanceTimersByTimeAsync(66_000);
  expect(keeper.isLost).toBe(false);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(keeper.isLost).toBe(true);

  await lan.plugIn(strip, '10.0.0.77');
  // Leaves time for a further round, in which locate hears the strip at its new address.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(keeper.isLost).toBe(false);
  expect(onReconnected).toHaveBeenCalledTimes(1);
  // The same controller is used as before the restart: a page needs no new one for the new
  // address.
  await soon(controller.operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(10);
  expect(strip.isOn).toBe(false);
});

it('a closed page leaves the light alone', async () => {
  const { strip, controller, stop } = await openPage();
  // Stopping comes first. A keeper still watching would take the disconnected light for one to be
  // connected again.
  stop();
  await controller.disconnect();
  // Forgets what came while the page was open, so that the check below counts only what arrives
  // afterwards.
  strip.received.length = 0;
  await vi.advanceTimersByTimeAsync(200_000);
  expect(strip.received).toEqual([]);
});

it('a group that changes elsewhere while its page is open has those connected that it has now', async () => {
  const { find } = home();
  const names = ['Shelf', 'Desk', 'Window'];
  const all = await Promise.all(names.map((name) => find(tarnelStrip({ name }))));
  // The defaults are evaluated only for a missing element, and then fail the test. They also rid
  // the types of undefined.
  const [shelf = expect.fail(), desk = expect.fail(), newest = expect.fail()] = all;
  const { model } = shelf.device;
  const members = [shelf, desk];
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  const locate = async () => undefined;
  const keeper = new ConnectionKeeper({ kind: 'group', group }, { locate });
  // Registered at once, so that the keeper is stopped even if an expectation fails.
  onTestFinished(keeper.watch());
  await vi.advanceTimersByTimeAsync(2000);
  runInAction(() => {
    // The desk stays in both lists and keeps its way, as wayOf makes one per controller. Its link
    // is therefore left alone, while the shelf is disconnected and the newest is connected.
    group.members = [desk, newest];
  });
  await vi.advanceTimersByTimeAsync(2000);
  expect(all.map(({ device }) => device.isConnected)).toEqual([false, true, true]);
  expect(keeper.isLost).toBe(false);
  expect(desk.pace).toBeDefined();
  // Leaving the group takes the pace away, and joining it gives the one that the desk has.
  expect([shelf.pace, newest.pace]).toEqual([undefined, desk.pace]);
});

it('a mesh group is reached through another member when the one that led to it has left', async () => {
  const { find } = home();
  const all = await Promise.all(['Terrace', 'Hedge'].map((name) => find(tarnelStrip({ name }))));
  const [terrace = expect.fail(), hedge = expect.fail()] = all;
  const { model } = terrace.device;
  const group = new DeviceGroup({ kind: 'mesh', uuid: '', name: 'Garden', model, members: all });
  const keeper = new ConnectionKeeper({ kind: 'group', group }, { locate: async () => undefined });
  onTestFinished(keeper.watch());
  await vi.advanceTimersByTimeAsync(2000);
  // All members of a mesh form a single way, for which one connected light is enough.
  expect(all.map(({ device }) => device.isConnected)).toEqual([true, false]);
  runInAction(() => {
    // The new way begins before the old one is let go. Only the terrace is in no way any more, so
    // only it is disconnected.
    group.members = [hedge];
  });
  await vi.advanceTimersByTimeAsync(2000);
  expect(all.map(({ device }) => device.isConnected)).toEqual([false, true]);
  expect(keeper.isLost).toBe(false);
});

it('once the host is back, a light is connected over the network, where others have it, too', async () => {
  const { find, lan } = home();
  const strip = tarnelStrip();
  const controller = await find(strip, { over: ['bluetooth', 'lan'] });
  const { device } = controller;
  await soon(controller.connect());
  // Observable, because the keeper sleeps until this changes and wouldn't notice a plain variable.
  const isCutOff = observable.box(false);
  const locate = async () => undefined;
  const target = { kind: 'single', controller } as const;
  const stop = new ConnectionKeeper(target, { locate, isCutOff: () => isCutOff.get() }).watch();
  onTestFinished(stop);
  const restart = async () => {
    // Set before disconnecting, or the keeper would connect the light again at once. The check
    // after a second shows that it waits.
    runInAction(() => isCutOff.set(true));
    await controller.disconnect();
    await vi.advanceTimersByTimeAsync(1000);
    expect(device.link).toBe('disconnected');
    runInAction(() => isCutOff.set(false));
    await vi.advanceTimersByTimeAsync(9000);
  };
  await restart();
  // Both kinds can be had here, and the keeper asks for the network first.
  expect(device).toMatchObject({ link: 'ready', linkKind: 'lan' });
  // With the strip off the network, only Bluetooth is left for the second restart.
  await lan.unplug(strip);
  await restart();
  expect(device).toMatchObject({ link: 'ready', linkKind: 'bluetooth' });
});
