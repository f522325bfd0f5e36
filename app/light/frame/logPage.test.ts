/*
 * Connects a virtual light, opens a page model with three tabs, and compares the log lines that
 * logPage writes after a tab change and a switch. The exact wording is checked, since tools read
 * it.
 */
import { expect, onTestFinished, test } from 'vitest';
import { sennikLight } from '../../../virtual/controllers/models';
import { setLogPrinter } from '../../base/log';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { effectsTab } from '../effects/effectsTab';
import { lightOf } from '../lightOf';
import { musicTab } from '../music/musicTab';
import { colorTab } from '../solid/colorTab';
import { logPage } from './logPage';
import { PowerSwitch } from './PowerSwitch';
import { TabsModel } from './TabsModel';

test('the log tells which tab somebody has gone to, what it shows, and that they switched the light', async () => {
  const controller = await home().find(sennikLight(), { over: ['bluetooth'] });
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const model = new TabsModel(light, [colorTab, effectsTab, musicTab], lifetime);
  const power = new PowerSwitch(light, lifetime);
  const lines: string[] = [];
  // Taking the lines out empties the list, so each call returns only what was logged since the one
  // before.
  const told = () => lines.splice(0).filter((line) => line.includes('/LightPage: '));
  // Has to be set before logPage runs, which describes the current tab at once.
  setLogPrinter((line) => lines.push(line));
  onTestFinished(() => setLogPrinter(() => undefined));

  logPage({ model, power }, lifetime);
  expect(told().join()).toContain('currentModePage: PageConfig{pageIndex: ');
  // Index 2 is the music tab, so the switch that follows logs the music page as shown.
  model.select(2);
  await power.switchTo(false);
  const lastOnes = told().map((line) => line.replace(/^.*LightPage: /, ''));
  expect(lastOnes).toEqual(
    expect.arrayContaining([
      'page changed: 2',
      'D -> category = musical => 2',
      expect.stringMatching(/pageIndex: 2, .*description: PageDescription\{name: music, /),
      '_musicPageKey: music, state: shown',
    ]),
  );
});
