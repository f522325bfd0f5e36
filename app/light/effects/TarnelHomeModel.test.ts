/*
 * Checks against a virtual strip when the home model picks its page and when it stops following
 * the light.
 */
import { expect, onTestFinished, test } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { lightOf } from '../lightOf';
import { TarnelHomeModel } from './TarnelHomeModel';

test('a page opens as the light is, even if told late, and then stays until the user leaves it', async () => {
  const strip = tarnelStrip();
  const { lfx } = strip.config.ports.get(1) ?? expect.fail();
  lfx.modeType = 'solidColor';
  const controller = await home().find(strip);
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  // Built before the controller has started, so the page can't be settled yet.
  const model = new TarnelHomeModel(light, ['regular', 'solidColor'], lifetime);

  await controller.start().result;
  expect(model.kind).toBe('solidColor');
  lfx.modeType = 'regular';
  await controller.readConfiguration();
  expect(model.lights.lfx.modeType).toBe('regular');
  // The page was fixed once the state became known, so the later change reaches `lights` but not
  // `kind`.
  expect(model.kind).toBe('solidColor');
});
