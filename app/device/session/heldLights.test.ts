/*
 * Checks how phones share what a light shows while one of them holds it by radio. Each simulated
 * phone has its own device record and runs shareHeldLights with stubbed channels to the others;
 * the first test joins two of them by passing what one tells to what the other hears. The clock is
 * real, so results are polled for.
 */
import { runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import { sceneStrip } from '../../../virtual/controllers/models';
import { Emitter } from '../../base/Emitter';
import { pause } from '../../base/waiting';
import type { HeldLight, OtherPhones } from '../../platform/OtherPhones';
import { lfxOfPort } from '../operations/lightsConfig';
import type { DeviceController } from './DeviceController';
import { shareHeldLights } from './heldLights';
import { TELL_EVERY_MS } from './newsOfPhones';
import { home } from './sessionFixture';

/** A phone that has the light in its list. */
function phone(controller: DeviceController) {
  const { device } = controller;
  const heard = new Emitter<HeldLight>();
  const others = { tellShown: vi.fn(), follow: vi.fn(), onShown: heard.on.bind(heard) };
  const parts = { manager: { stored: () => [device] }, controllers: { of: () => controller } };
  shareHeldLights(others as unknown as OtherPhones, parts);
  return { ...others, device, hear: (light: HeldLight) => heard.emit(light) };
}

test('a light that one phone has by radio shows on others as it is', async () => {
  const { find } = home();
  const strip = sceneStrip();
  const controller = await find(strip, { over: ['bluetooth'] });
  const anna = phone(controller);
  const ben = phone(await find(strip, { over: ['bluetooth'] }));
  // Held by another phone and not connected here: both are needed before this phone follows the
  // light's address.
  runInAction(() => {
    ben.device.heldBy = { phone: 'iPhone' };
  });
  const address = ben.device.addresses.get('bluetooth');
  expect(ben.follow.mock.lastCall).toEqual([[address]]);
  // Joined before the connection is made, so that no report gets lost.
  anna.tellShown.mockImplementation(ben.hear);

  await controller.connect({ isUnlocked: true });
  await controller.operations.turnOnOff(false);
  await controller.operations.setSolidColor(0xff102030, 1);
  await expect.poll(() => lfxOfPort(ben.device.config).solidColor).toBe(0xff102030);
  expect(ben.device.isLightOn).toBe(false);
  expect(ben.device.link).toBe('disconnected');
  // Ben only learned of the light and has no radio link to it, so reports aren't echoed back.
  expect(ben.tellShown).not.toHaveBeenCalled();

  // What isn't a report changes nothing.
  ben.hear({ address: address as string, report: Uint8Array.of(1, 255, 255) });
  runInAction(() => {
    ben.device.heldBy = undefined;
  });
  expect(ben.follow.mock.lastCall).toEqual([[]]);
  expect(ben.device.isLightOn).toBe(false);
});

test('what a mesh group is told shows on other phones, also of the light that leads this one into the mesh', async () => {
  const { find } = home();
  const controller = await find(sceneStrip(), { over: ['bluetooth'] });
  await controller.connect({ isUnlocked: true });
  // Without a link the light doesn't count as held here, and only the way into the mesh can make
  // the phone tell of it.
  await controller.disconnect();
  const { tellShown, device } = phone(controller);
  const leadSince = (since: number) =>
    runInAction(() => {
      device.wayIntoMeshSince = since;
    });
  // The report from the earlier connection is older than this moment, so it doesn't count as
  // known. With 0 below, the same report is newer than the entry into the mesh, and it is told.
  leadSince(performance.now());
  await pause(2 * TELL_EVERY_MS);
  // Another phone may have changed the light since.
  expect(tellShown).not.toHaveBeenCalled();
  leadSince(0);
  await expect.poll(() => tellShown.mock.calls.length).toBe(1);
});
