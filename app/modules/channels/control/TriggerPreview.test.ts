import { expect, test } from 'vitest';
import { carChannels } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { lightOf } from '../../../light/lightOf';
import { TriggerPreview } from './TriggerPreview';

test('channels that are away when a trigger is left show their own light again once they are back', async () => {
  const car = carChannels();
  const controller = await home().find(car, { over: ['bluetooth'] });
  await controller.connect();
  const trigger = lightOf({ kind: 'single', controller }).part({ trigger: 0 });
  const preview = new TriggerPreview(trigger);
  await expect.poll(() => car.memory.preview).toBeDefined();
  await controller.disconnect();
  preview.end();
  await controller.connect();
  await expect.poll(() => car.memory.preview).toBeUndefined();
});
