/*
 * Checks that a light which drops out during the wiring test gets its effect back when it connects
 * again, with the loop mode and play state it had. A virtual strip takes the place of a real light
 * and records the commands it receives. Both its own state and the controller's picture of it have
 * to agree in the end.
 */
import { expect, test } from 'vitest';
import { firstPort } from '../../../../virtual/controllers/commands/ports';
import { tarnelStrip } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { lightOf } from '../../lightOf';
import { ColorOrderModel } from './ColorOrderModel';
import { testChannels } from './testChannels';

test.each([
  ['goes on through its effects', 'regular', true],
  ['stands still', 'single', false],
] as const)(
  'a light that is away when the test ends %s again as soon as it is back',
  async (...[, lfxLoopMode, isPlaying]) => {
    const strip = tarnelStrip();
    const port = firstPort(strip);
    port.lfxLoopMode = lfxLoopMode;
    port.lfx.isPlaying = isPlaying;
    const controller = await home().find(strip, { over: ['bluetooth'] });
    await controller.connect();
    const model = new ColorOrderModel({ type: 'rgb', mayHaveSpare: false });
    const end = testChannels(lightOf({ kind: 'single', controller }), model);
    await expect.poll(() => strip.receivedOf('detectLedColorChannel')).toHaveLength(1);
    // The connection goes before the test ends, so the effect can't be restored at once and has to
    // wait for the next connection.
    await controller.disconnect();
    end();
    await controller.connect();
    await expect.poll(() => strip.receivedOf('setLfxMode')).toHaveLength(1);
    for (const { config } of [strip, controller.device]) {
      const shown = () => [config.ports.get(1)?.lfxLoopMode, config.ports.get(1)?.lfx.isPlaying];
      await expect.poll(shown).toEqual([lfxLoopMode, isPlaying]);
    }
  },
);
