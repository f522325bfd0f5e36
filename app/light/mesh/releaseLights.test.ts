/*
 * Starts the whole app on a virtual radio, adds a strip to the mesh and then releases the
 * account's lights. One light can be told and one can't, so both outcomes of the release show in a
 * single run.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { meshStrip } from '../../../virtual/controllers/models';
import { VirtualMesh } from '../../../virtual/mesh/VirtualMesh';
import { VirtualRadio } from '../../../virtual/radio/VirtualRadio';
import { ReleaseLightsService } from '../../cloud/account/settings/releaseLights';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import { soon } from '../../device/session/sessionFixture';
import { services } from '../../shell/services';
import { modules } from '../../start/modules';
import { startUp } from '../../start/startUp';
import { connectLight } from '../connect/connectLight';

// What the app still had to do isn't done after the test.
beforeEach(() => {
  // With the clock faked, the long waits of start and connection pass without real time, and
  // timers still pending at the end don't fire into later tests.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

// The strip has to be stored at home and carry mesh data first: otherwise its missing data at the
// end would prove nothing.
it('a light of an account that is gone is free for others, and who can’t be told is named', async () => {
  const bluetooth = new VirtualRadio();
  const strip = meshStrip();
  bluetooth.place(strip, { mesh: new VirtualMesh(new Uint8Array(12)).equip(strip) });
  const settings = { meshSecret: '00'.repeat(12) };
  await soon(startUp(testPlatform({ bluetooth, settings }), modules, services));
  const manager = services.get(DeviceManagerService);
  services.get(DeviceScannerService).startScan('test', ['ble']);
  const device = await vi.waitUntil(() => manager.find(strip.code), 10_000);
  const controller = services.get(DeviceControllersService).of(device);
  const whenConnected = () => undefined;
  const added = connectLight({ kind: 'single', controller }, 'add', { whenConnected });
  expect(await soon(added)).toBe(true);
  await vi.waitUntil(() => manager.stored().includes(device), 10_000);
  expect(strip.memory.mesh).toBeDefined();

  // Another phone has added it, and this one doesn't know its place in the network yet.
  const code = `${strip.code.slice(0, -2)}EE`;
  // This code exists in the account alone. No controller on the radio answers to it, so the
  // release has to give its name back.
  await services
    .get(HomeAccountService)
    .addDevice({ code, name: 'Desk', model: device.model.identifier });

  const releaseLights = await services.get(ReleaseLightsService)();
  // The strip isn't in the list, since it was reached. Its own memory confirms that below.
  expect(await soon(releaseLights())).toEqual(['Desk']);
  expect(strip.memory.mesh).toBeUndefined();

  // Pages that are still open don't bring it back.
  await services.get(HomeAccountService).remove([strip.code], []);
  // Set by the reaction in openMesh that compares the stored devices before and after a change.
  expect(device.hasLeftHome).toBe(true);
});
