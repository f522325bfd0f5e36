/*
 * Checks which lights a card draws, for a single controller, a car and a group. Virtual lights are
 * found and connected first, then changed through their controllers, and the card is read anew
 * after each step, since it derives what it shows from the devices. The search is an empty object,
 * as shownLights never asks it for anything.
 */
import { expect, test } from 'vitest';
import { carSet, melkarPair, whiteStrip } from '../../../virtual/controllers/models';
import { argb } from '../../base/color';
import { carLightZones } from '../../device/families/carZones';
import type { Device } from '../../device/records/Device';
import { DeviceGroup } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import { lightOf } from '../../light/lightOf';
import { HomeItem } from './HomeItem';
import type { HomeSearch } from './HomeSearch';

test('a card shows all channels that are lit', async () => {
  const pair = melkarPair();
  const controller = await home().find(pair, { over: ['bluetooth'] });
  const item = new HomeItem({ kind: 'single', controller }, {} as HomeSearch);
  const shown = () => item.shownLights.map(([port]) => port);
  // Before the connection neither settings nor look are known, so no device stands for the card
  // and the list is empty.
  expect(shown()).toEqual([]);
  await controller.connect();
  expect(shown()).toEqual([1, 2]);
  await controller.at({ ports: 1 }).turnOnOff(false);
  // Port 1 is filtered out because port 2 is still lit.
  expect(shown()).toEqual([2]);
});

test('the card of a car shows what all of its lamps were told together, until one is set alone', async () => {
  const leader = await home().find(carSet(), { over: ['bluetooth'] });
  await leader.connect();
  const item = new HomeItem({ kind: 'single', controller: leader }, {} as HomeSearch);
  const colors = () => item.shownLights.map(([, { lfx }]) => lfx.solidColor);
  const car = lightOf(item.target);
  const pink = argb(255, 0, 255);
  // Spreading the present effect keeps its other settings, so just the mode and the colour differ
  // from before.
  await car
    .part(carLightZones.all)
    .change((device) =>
      device.resetLfx({ ...car.state.lfx, modeType: 'solidColor', solidColor: pink }),
    );
  // Comparing sets ignores how many lamps there are, but fails if one of them has another colour.
  expect(new Set(colors())).toEqual(new Set([pink]));

  // One zone set alone ends the common look, so the colour that was sent to all must no longer
  // appear.
  await car.part(carLightZones.door).change((device) => device.setLfxMode('regular', 2));
  expect(colors()).not.toContain(pink);
});

test('the card of a group shows a member that is lit, not one that is off or away', async () => {
  const { find } = home();
  const members = [await find(whiteStrip()), await find(whiteStrip())] as const;
  for (const member of members) await member.connect();
  const [{ model }, second] = members.map(({ device }) => device) as [Device, Device];
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: '', model, members });
  const item = new HomeItem({ kind: 'group', group }, {} as HomeSearch);
  // Kept as the very object, since toBe below tells the two members' lights apart by identity and
  // not by equal values.
  const [, shown] = [...second.config.ports][0] ?? expect.fail();
  await members[0].operations.turnOnOff(false);
  // The first member is known but off, so the search for one that is online and lit goes on to the
  // second.
  expect(item.shownLights[0]?.[1]).toBe(shown);
  await members[0].operations.turnOnOff(true);
  // Both are lit now, and the first in the order of members wins.
  expect(item.shownLights[0]?.[1]).not.toBe(shown);
  await members[0].disconnect();
  // With no way left to reach it, the first member no longer counts as online, though its settings
  // say that it is lit.
  members[0].device.reachable.clear();
  expect(item.shownLights[0]?.[1]).toBe(shown);
});
