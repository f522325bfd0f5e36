import { expect, onTestFinished, test } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { tarnelStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { switchPower } from './switchPower';

test('a group is switched as a whole, also when only some of it is connected', {
  timeout: 40_000,
}, async () => {
  const lights = [tarnelStrip({ name: 'Left' }), tarnelStrip({ name: 'Right' })];
  const { lan, parts, model, lifetime } = await homeWith(...lights);
  onTestFinished(() => lifetime.end());
  const deviceCodes = lights.map(({ code }) => code);
  await parts.groupRepository.save({ uuid: 'both', name: 'Both', model: 78, deviceCodes });
  await expect.poll(() => model.lights.every(({ isOnline }) => isOnline)).toBe(true);
  const [group] = model.groups;
  if (group?.target.kind !== 'group') throw new Error('The group is not shown');
  await group.target.group.members[0]?.connect();

  await switchPower(model, group);
  await expect.poll(() => lights.map(({ isOn }) => isOn)).toEqual([false, false]);

  // One that has gone while it was lit doesn't keep the other from being lit.
  const [left, right] = model.lights;
  if (right) await switchPower(model, right);
  await expect.poll(() => right?.isLightOn).toBe(true);
  await lan.unplug(lights[1] as VirtualController);
  await expect.poll(() => right?.isOnline, { timeout: 30_000 }).toBe(false);
  await switchPower(model, group);
  await expect.poll(() => left?.isLightOn).toBe(true);
});
