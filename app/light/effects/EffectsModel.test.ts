import { expect, test } from 'vitest';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { openGroup } from '../groupFixture';

test('steps go round, and begin with what is shown while the light plays something else', async () => {
  const strip = tarnelStrip();
  const { lfx } = firstPort(strip);
  Object.assign(lfx, { modeType: 'recScene', modeId: 9 });
  const { effects } = await openGroup([strip]);
  const played = () => [lfx.modeType, lfx.modeId];
  expect(effects.place).toBe(1);
  await effects.step(1);
  await expect.poll(played).toEqual(['regular', 1]);
  await effects.step(-1);
  await expect.poll(played).toEqual(['regular', effects.effects.length]);
  await effects.step(1);
  await expect.poll(played).toEqual(['regular', 1]);
});
