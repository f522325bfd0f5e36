import { expect, onTestFinished, test } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { switchPower } from './switchPower';

test('a group is switched as a whole, also when only some of it is connected', async () => {
  const lights = [tarnelStrip({ name: 'Left' }), tarnelStrip({ name: 'Right' })];
  const { parts, model, lifetime } = await homeWith(...lights);
  onTestFinished(() => lifetime.end());
  const deviceCodes = lights.map(({ code }) => code);
  await parts.groupRepository.save({ uuid: 'both', name: 'Both', model: 78, deviceCodes });
  await expect.poll(() => model.lights.every(({ isOnline }) => isOnline)).toBe(true);
  const [group] = model.groups;
  if (group?.target.kind !== 'group') throw new Error('The group is not shown');
  await group.target.group.members[0]?.connect();

  await switchPower(model, group);
  await expect.poll(() => lights.map(({ isOn }) => isOn)).toEqual([false, false]);
});
