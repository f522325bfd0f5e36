import { expect, test } from 'vitest';
import { firstPort } from '../../../../virtual/controllers/commands/ports';
import { tarnelStrip } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { lightOf } from '../../lightOf';
import { ColorOrderModel } from './ColorOrderModel';
import { testChannels } from './testChannels';

test('a light that is away when the test ends shows its effect again as soon as it is back', async () => {
  const strip = tarnelStrip();
  firstPort(strip).lfxLoopMode = 'regular';
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await controller.connect();
  const model = new ColorOrderModel({ type: 'rgb', mayHaveSpare: false });
  const end = testChannels(lightOf({ kind: 'single', controller }), model);
  await expect.poll(() => strip.receivedOf('detectLedColorChannel')).toHaveLength(1);
  await controller.disconnect();
  end();
  await controller.connect();
  await expect.poll(() => strip.receivedOf('setLfxMode')).toHaveLength(1);
  // It goes on through its effects.
  await expect.poll(() => firstPort(strip).lfxLoopMode).toBe('regular');
  expect(controller.device.config.ports.get(1)?.lfxLoopMode).toBe('regular');
});
