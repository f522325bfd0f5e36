/*
 * Plays a change of tabs against a virtual lamp, to check that colorTab returns to the side the
 * light was on and sends that white without a further tap.
 */
import { expect, onTestFinished, test } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { pirrelLight } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { effectsTab } from '../effects/effectsTab';
import { TabsModel } from '../frame/TabsModel';
import { lightOf } from '../lightOf';
import { colorTab } from './colorTab';

test('whoever goes from white light to an effect and back has white light again', async () => {
  const lamp = pirrelLight({ model: 10 });
  Object.assign(firstPort(lamp).lfx, { modeType: 'solidColorW', whiteLightBrightness: 0.6 });
  const controller = await home().find(lamp, { over: ['bluetooth'] });
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const tabs = new TabsModel(
    lightOf({ kind: 'single', controller }),
    [effectsTab, colorTab],
    lifetime,
  );
  // Listening starts after the connection is made, so that only what the tabs cause is recorded.
  const told = listenTo(lamp);
  tabs.select(0);
  tabs.select(1);
  expect(tabs.listOn(colorTab)?.side).toBe('white');
  // The command arrives some time after the tab is selected, hence the polling. 153 is the
  // brightness from above, 0.6 of 255.
  await expect.poll(told).toEqual(expect.arrayContaining([['setSolidColorTemp', 153, 0]]));
  expect(firstPort(lamp).lfx.modeType).toBe('solidColorW');
});
