import { expect, onTestFinished, test } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { effectsTab } from '../effects/effectsTab';
import { lightOf } from '../lightOf';
import { solidTab } from '../solid/solidTab';
import { TabsModel } from './TabsModel';

test('a page opens as the light is, even if told late, and then stays until the user leaves it', async () => {
  const strip = tarnelStrip();
  const { lfx } = strip.config.ports.get(1) ?? expect.fail();
  lfx.modeType = 'solidColor';
  const controller = await home().find(strip);
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const model = new TabsModel(light, [effectsTab, solidTab], lifetime);

  await controller.connect();
  expect(model.tabs[model.selected]?.key).toBe('solid');
  lfx.modeType = 'regular';
  await controller.readConfiguration();
  expect(light.state.lfx.modeType).toBe('regular');
  expect(model.tabs[model.selected]?.key).toBe('solid');
});
