/*
 * Checks how a motor's direction and level are read from two brightness values, and which values
 * are sent to drive it. A virtual strip supplies the state and records the commands, so the whole
 * way through the model and the light is covered.
 */
import { expect, onTestFinished, test } from 'vitest';
import { tarnelStrip } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { TabsModel } from '../../../light/frame/TabsModel';
import { lightOf } from '../../../light/lightOf';
import { Lifetime } from '../../../shell/Lifetime';
import { Preferences } from '../../../shell/preferences';
import { lastDrive, MotorModel } from './MotorModel';
import { motorTab } from './motorTab';

/**
 * The levels are put into the strip before the controller connects, so they are part of the first
 * state that the model sees.
 */
async function motorOf(levels: object) {
  const virtual = tarnelStrip({ model: 144, lightDriverType: 10 });
  const { lfx } = virtual.config.ports.get(1) ?? expect.fail();
  Object.assign(lfx, { modeType: 'solidColorW', modeId: 1 }, levels);
  const controller = await home().find(virtual);
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const tabs = new TabsModel(lightOf({ kind: 'single', controller }), [motorTab], lifetime);
  const preferences = new Preferences({ load: async () => ({}), set: async () => undefined });
  // Every model made here shares the same preferences, as pages do that are opened one after the
  // other.
  const open = () => new MotorModel(tabs, motorTab, lastDrive(tabs.light, preferences));
  return { virtual, controller, open, model: open() };
}

// The greater value gives the direction, and its step the level: steps begin at 150 and rise by
// 21, so 213 is level 4 and 255 level 6. In the last row only the remembered values are set, so
// the motor is off but still has a drive.
test.each([
  [{}, false, true, 1],
  [{ solidWhiteBri: 105, solidColdWhiteBri: 150 }, true, false, 1],
  [{ solidWhiteBri: 255, solidColdWhiteBri: 0 }, true, true, 6],
  [{ whiteBri: 213, coldWhiteBri: 42 }, false, true, 4],
])('a motor driven by %j', async (levels, isOn, isForward, level) => {
  const { model } = await motorOf(levels);
  expect([model.isOn, model.drive]).toEqual([isOn, { isForward, level }]);
});

test('a motor that was off goes on as before, also from a page that was opened since', async () => {
  const { model, open, virtual, controller } = await motorOf({});
  const sent = () => virtual.receivedOf('setSolidColorTemp').map(({ args }) => args);
  model.switchTo(true);
  await expect.poll(() => sent()).toEqual([[150, 105]]);
  // Levels end at 6, so 7 is dropped without a command, and the second one sent is 255, 0 for
  // level 6.
  model.setLevel(7);
  model.setLevel(6);
  await expect.poll(() => sent()).toHaveLength(2);
  model.setForward(false);
  await expect.poll(() => sent()).toHaveLength(3);
  // Switching off also keeps the last drive, here level 6 backward, stored as -6.
  model.switchTo(false);
  await expect.poll(() => sent()).toHaveLength(4);
  await controller.readConfiguration();
  // The new model takes the drive from the shared preferences, and so sends 0, 255 again.
  open().switchTo(true);
  await expect.poll(() => sent()).toHaveLength(5);
  expect(sent().slice(1)).toEqual([
    [255, 0],
    [0, 255],
    [0, 0],
    [0, 255],
  ]);
});
