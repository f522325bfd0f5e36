/*
 * Checks how a light is followed while its page is on top, and what happens to the members of a
 * group when its page is left. The first test hides and shows a page around a change made in the
 * virtual strip itself. The second leaves a group of which only one member is connected, and
 * compares what the virtual strips show with the links of their controllers.
 */
import { observable, runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { sceneStrip } from '../../../virtual/controllers/models';
import { type DeviceScanner, DeviceScannerService } from '../../device/discovery/DeviceScanner';
import type { DeviceController } from '../../device/session/DeviceController';
import { DeviceGroup } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { services } from '../../shell/services';
import { lightOf } from '../lightOf';
import { followWhileShown, letGo } from './holdConnection';

test('a light on the radio shows what others did to it while nobody looked', async () => {
  const startScan = () => ({ stop: () => undefined });
  services.register(DeviceScannerService, () => ({ startScan }) as unknown as DeviceScanner);
  const strip = sceneStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  const page = observable({ onTop: true });
  const stop = followWhileShown(light, page as OpenPage);
  const show = (onTop: boolean) =>
    runInAction(() => {
      page.onTop = onTop;
    });
  // The order matters: only when the page is shown again does followWhileShown ask a connected
  // light for its state.
  show(false);
  for (const port of strip.config.ports.values()) port.isLightOn = false;
  show(true);
  await expect.poll(() => light.isOn).toBe(false);
  stop();
});

test('who leaves a group at once has changed all of its lights, also those that weren’t connected yet', async () => {
  const { find } = home();
  const strips = [sceneStrip(), sceneStrip(), sceneStrip()];
  const members = await Promise.all(strips.map((strip) => find(strip, { over: ['bluetooth'] })));
  const [first] = members as [DeviceController];
  await first.connect();
  const { model } = first.device;
  // Only for a plain group does letGo look for members that missed a change.
  const group = new DeviceGroup({ kind: 'plain', uuid: 'room', name: 'Room', model, members });
  const light = lightOf({ kind: 'group', group });
  await light.change((device) => device.turnOnOff(false));
  await letGo(light);
  expect(strips.map(({ isOn }) => isOn)).toEqual([false, false, false]);
  // letGo disconnects the first member directly and visits the other two one by one to tell them
  // what they missed. No link may stay open after either way.
  expect(members.map(({ device }) => device.link)).toEqual(Array(3).fill('disconnected'));

  // Some minutes later, somebody only looks at the group.
  await first.connect();
  await light.change((device) => device.turnOnOff(true));
  const later = Date.now() + 5 * 60_000;
  vi.spyOn(Date, 'now').mockReturnValue(later);
  onTestFinished(() => void vi.restoreAllMocks());
  await letGo(light);
  expect(strips.map(({ isOn }) => isOn)).toEqual([true, false, false]);
});
