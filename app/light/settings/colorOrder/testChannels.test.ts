import { expect, test } from 'vitest';
import { tarnelStrip } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { Lifetime } from '../../../shell/Lifetime';
import { lightOf } from '../../lightOf';
import { ColorOrderModel } from './ColorOrderModel';
import { testChannels } from './testChannels';

test('a light that is away when the test ends shows its effect again as soon as it is back', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await controller.connect();
  const lifetime = new Lifetime();
  const model = new ColorOrderModel({ type: 'rgb', mayHaveSpare: false });
  testChannels(lightOf({ kind: 'single', controller }), model, lifetime);
  await expect.poll(() => strip.receivedOf('detectLedColorChannel')).toHaveLength(1);
  await controller.disconnect();
  lifetime.end();
  await controller.connect();
  await expect.poll(() => strip.receivedOf('setLfxMode')).toHaveLength(1);
});
