/*
 * Each test opens a group of two virtual lights, stands in for the services that hold what a group
 * showed, and lets keepGroup decide whether that is brought back. keepGroup asks for both services
 * while it starts, so remember has to run before it. The checks read the virtual lamps or the
 * group's state afterwards, and the returned function is called when the test ends.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { sennikLight } from '../../../virtual/controllers/models';
import { BLUE } from '../../base/color';
import { pause } from '../../base/waiting';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { KeptLightingService } from '../../device/session/forgetfulLights';
import type { KeptLighting } from '../../device/session/KeptLighting';
import { toLightingRow } from '../../device/session/lightingRow';
import { services } from '../../shell/services';
import { type GroupRepository, GroupRepositoryService } from '../../store/GroupRepository';
import { effectsTab } from '../effects/effectsTab';
import { openGroup } from '../groupFixture';
import { solidTab } from '../solid/solidTab';
import { keepGroup } from './keepGroup';

/** The group's number, and what it showed when it was open the last time. */
function remember(list: KeptLighting['list']): void {
  // Only list and followPorts are there, as keepGroup uses nothing else of it. The inner function
  // stands for the unsubscribe that goes into the lifetime.
  const kept = { list, followPorts: () => () => undefined };
  services.register(KeptLightingService, () => async () => kept as unknown as KeptLighting);
  // Whatever uuid is asked for is found, so the group counts as stored and keepGroup doesn't stop
  // at its early return.
  const groups = { find: () => ({ id: 7 }) };
  services.register(GroupRepositoryService, () => groups as unknown as GroupRepository);
}

test('what a group showed the last time takes nothing back that was changed since it opened', async () => {
  const lamps = [sennikLight(), sennikLight()] as const;
  // The lamps differ, so they don't count as set alike, which alone would keep the old look away.
  firstPort(lamps[1]).lfx.speed = 2;
  const { light, members } = await openGroup(lamps, { over: ['bluetooth'] });
  remember(async () => {
    // The change happens while the rows are being loaded, after keepGroup has taken its first look
    // at the group. Its second look differs, so the default row returned below must not replace
    // the blue.
    await light.change((device) => device.setSolidColor(BLUE, 0.5));
    return new Map([[1, toLightingRow(defaultLightsConfig(), light.model)]]);
  });

  onTestFinished(keepGroup(light));
  await expect.poll(() => light.state.lfx.solidColor).toBe(BLUE);
  // What else was sent by now has arrived before this.
  for (const { operations } of members) await operations.setLfxSpeed(3);
  for (const { config } of lamps) expect(config.ports.get(1)?.lfx.solidColor).toBe(BLUE);
});

test('a group that goes on with an effect opens on its tab, whatever its lights have played since', async () => {
  const lamps = [sennikLight(), sennikLight()] as const;
  // Set before the group opens, so that the page starts on the solid tab and the later move to the
  // effects tab can be seen.
  for (const lamp of lamps) firstPort(lamp).lfx.modeType = 'solidColorW';
  firstPort(lamps[1]).lfx.speed = 2;
  const { light, tabs } = await openGroup(lamps, { over: ['bluetooth'] });
  const shownTab = () => tabs.tabs[tabs.selected];
  expect(shownTab()).toBe(solidTab);
  const lights = defaultLightsConfig();
  Object.assign(lights.lfx, { modeType: 'regular', modeId: 3 });
  remember(async () => new Map([[1, toLightingRow(lights, light.model)]]));

  onTestFinished(keepGroup(light, { onBegun: () => tabs.goToPlayed() }));
  await expect.poll(() => lamps.map((lamp) => firstPort(lamp).lfx.modeId)).toEqual([3, 3]);
  expect(shownTab()).toBe(effectsTab);
});

test('a group whose lights were all reset goes on with what it showed', async () => {
  const lamps = [sennikLight(), sennikLight()];
  const { light } = await openGroup(lamps, { over: ['bluetooth'] });
  const shown = defaultLightsConfig();
  Object.assign(shown.lfx, { modeType: 'regular', modeId: 3 });
  remember(async () => new Map([[1, toLightingRow(shown, light.model)]]));

  onTestFinished(keepGroup(light));
  await expect.poll(() => lamps.map((lamp) => firstPort(lamp).lfx.modeId)).toEqual([3, 3]);
});

test('a group that another phone has driven meanwhile stays as it is', async () => {
  const lamps = [sennikLight(), sennikLight()];
  // Both lamps have the same effect, 6, which reads as a choice for the whole group. The stored
  // row is then dropped, and onBegun isn't called.
  for (const lamp of lamps) firstPort(lamp).lfx.modeId = 6;
  const { light, members } = await openGroup(lamps, { over: ['bluetooth'] });
  remember(async () => new Map([[1, toLightingRow(defaultLightsConfig(), light.model)]]));

  const onBegun = vi.fn();
  onTestFinished(keepGroup(light, { onBegun }));
  // That nothing happens can't be polled for, so an unwanted change gets time to show.
  await pause(100);
  // What else was sent by now has arrived before this.
  for (const { operations } of members) await operations.setLfxSpeed(3);
  expect(lamps.map((lamp) => firstPort(lamp).lfx.modeId)).toEqual([6, 6]);
  expect(onBegun).not.toHaveBeenCalled();
});
