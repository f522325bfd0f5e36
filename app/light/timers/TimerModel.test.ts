/*
 * Runs TimerModel, removeTimer and actionText against virtual controllers under a fake clock. Most
 * tests put timers into the virtual device, connect, edit through a model and then compare what
 * the device holds, since that alone shows what was really saved. Several change the device behind
 * the model's back, to check that saving and removing go by the timer itself and not just by its
 * id.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { melkarPair, tarnelStrip } from '../../../virtual/controllers/models';
import { passTime } from '../../../virtual/controllers/passTime';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import { showErrorToast } from '../../common/notice/toasts';
import { home, soon } from '../../device/session/sessionFixture';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { lightOf } from '../lightOf';
import { actionText } from './actionText';
import { removeTimer } from './removeTimer';
import { TimerModel } from './TimerModel';

vi.mock('../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));

beforeEach(() => {
  services.register(PlatformService, () => testPlatform());
  // The odd 40 seconds matter: a new timer has to start at the full minute, 21:15.
  vi.useFakeTimers({ now: new Date(2026, 2, 4, 21, 15, 40) });
});
afterEach(() => {
  vi.useRealTimers();
});

const [SUNDAY, MONDAY] = [64, 1];
const DAY = 24 * 3600;
/**
 * Ports with actions of their own, so that a test can tell whether saving keeps or drops them. The
 * time is in seconds since midnight.
 */
const ofPorts = {
  id: 3,
  time: 8 * 3600,
  repeat: [MONDAY],
  action: 0,
  enabled: true,
  portActions: [
    { portId: 1, action: 1 },
    { portId: 2, action: 0 },
  ],
};

/**
 * Time stands still under the fake clock, so the connection is awaited through soon.
 */
async function connected(virtual: VirtualController, way: 'lan' | 'bluetooth') {
  const controller = await home().find(virtual, { over: [way] });
  await soon(controller.connect());
  return { controller, light: lightOf({ kind: 'single', controller }) };
}

it('a timer on its way changes nothing until it is saved, and keeps what nobody has touched', async () => {
  const strip = tarnelStrip();
  strip.config.timingTasks = [ofPorts];
  const { light, controller } = await connected(strip, 'lan');
  const { config } = controller.device;
  const model = new TimerModel(light, config.timingTasks[0]);
  model.toggleDay(SUNDAY);
  model.setTime(9, 5);
  // The edits so far live in the model alone; the device record still equals the original.
  expect(config.timingTasks).toEqual([ofPorts]);
  expect(await soon(model.save())).toBe(true);
  // Port actions are still there, since only day and time were touched. 9:05 is 545 minutes, or
  // 32700 seconds.
  const edited = { ...ofPorts, repeat: [SUNDAY, MONDAY], time: (9 * 60 + 5) * 60 };
  expect(strip.config.timingTasks).toEqual([edited]);

  // An action for the whole light takes the place of those of its ports, so the list has to be
  // empty afterwards.
  model.setAction(1);
  await soon(model.save());
  expect(strip.config.timingTasks).toEqual([{ ...edited, action: 1, portActions: [] }]);
});

it('a new timer is for this minute, and there is room for five', async () => {
  const pair = melkarPair();
  const { light } = await connected(pair, 'bluetooth');
  const save = () => soon(new TimerModel(light).save());
  expect([await save(), await save(), await save(), await save(), await save()]).not.toContain(
    false,
  );
  expect(pair.config.timingTasks[4]).toMatchObject({
    id: 4,
    time: (21 * 60 + 15) * 60,
    repeat: [],
  });
  // The sixth is turned down with a message, and the five before it must not have caused one.
  expect(await save()).toBe(false);
  expect(showErrorToast).toHaveBeenCalledExactlyOnceWith('You can only add up to 5 timers!');
});

it('a timer that was off goes off again once it is saved; one that is refused isn’t saved', async () => {
  const strip = tarnelStrip();
  strip.config.timingTasks = [{ ...ofPorts, enabled: false }];
  const { light, controller } = await connected(strip, 'bluetooth');
  const model = new TimerModel(light, controller.device.config.timingTasks[0]);
  model.setTime(10, 0);
  // The virtual strip answers this command with an error, so save has to give false and the old
  // timer has to stay.
  strip.refuses.set('saveTimingTask', REPLY_STATUS.internalError);
  expect(await soon(model.save())).toBe(false);
  expect(strip.config.timingTasks).toMatchObject([{ enabled: false, time: 8 * 3600 }]);
  // The other days are as many.
  const moved = new TimerModel(light, controller.device.config.timingTasks[0]);
  // Monday goes and Sunday comes, so there is one day before and after. A comparison by the number
  // of days alone would take the refused change for saved.
  moved.toggleDay(MONDAY);
  moved.toggleDay(SUNDAY);
  expect(await soon(moved.save())).toBe(false);
  strip.refuses.clear();
  // The model has kept its edit through the refusal, so saving again is enough.
  expect(await soon(model.save())).toBe(true);
  expect(strip.config.timingTasks).toMatchObject([{ enabled: true, time: 10 * 3600 }]);
});

it('a timer that goes off while it is saved was saved', async () => {
  const strip = tarnelStrip();
  const { light } = await connected(strip, 'lan');
  const saved = new TimerModel(light).save();
  // By now the save is under way. Then a day passes on the strip, and the timer, which has no days
  // to repeat on, goes off and is disabled. That difference must not count as a failed save.
  await vi.advanceTimersByTimeAsync(200);
  passTime(strip, DAY);
  expect(await soon(saved)).toBe(true);
  expect(strip.config.timingTasks).toMatchObject([{ enabled: false }]);
});

it('a timer that another phone has put in the place of the edited one stays', async () => {
  const strip = tarnelStrip();
  const other = { ...ofPorts, time: 22 * 3600, repeat: [SUNDAY] };
  strip.config.timingTasks = [ofPorts];
  const { light, controller } = await connected(strip, 'lan');
  const opened = controller.device.config.timingTasks[0] ?? expect.fail();
  const model = new TimerModel(light, opened);
  model.setTime(9, 5);
  // The other timer has the same id, 3, but another time and day. The edited one therefore has to
  // be added under a free id, 0, instead of overwriting it.
  strip.config.timingTasks = [other];
  expect(await soon(model.save())).toBe(true);
  expect(strip.config.timingTasks).toEqual([other, { ...ofPorts, id: 0, time: 545 * 60 }]);
  // From now on, that is the edited one.
  model.setTime(9, 10);
  expect(await soon(model.save())).toBe(true);
  // Still two timers: the second save changed the one with id 0 to 9:10, which is 550 minutes, and
  // added none.
  expect(strip.config.timingTasks.map(({ time }) => time / 60)).toEqual([22 * 60, 550]);
  // What was opened had id 3, where the other phone's timer is now, so nothing may be removed.
  await soon(removeTimer(light, opened));
  // Nor is one removed that has come to its place a moment ago.
  const [kept = expect.fail()] = controller.device.config.timingTasks;
  strip.config.timingTasks = [other, { ...kept, time: 60 }];
  await soon(removeTimer(light, kept));
  // Leaves time for a removal that comes late, which would otherwise go unnoticed.
  await vi.advanceTimersByTimeAsync(1000);
  expect(strip.config.timingTasks).toHaveLength(2);
});

it('says what a timer does, by the scenes and ports of the light', async () => {
  const { light: strip } = await connected(tarnelStrip(), 'lan');
  const { light: pair } = await connected(melkarPair(), 'bluetooth');
  const sceneName = (scene: number) => (scene === 4 ? 'Party' : undefined);
  const ofPair = (action: number) =>
    actionText({ action, portActions: [] }, { light: pair, sceneName });
  // Scenes count from 0 but are shown from 1, so action 8 reads as Scene 9; a scene with a name
  // shows that instead.
  expect([0, 4, 8, 9, 10, 11].map(ofPair)).toEqual([
    'Scene 1',
    'Scene [Party]',
    'Scene 9',
    'All Off',
    'All On',
    'Scenes Loop',
  ]);
  expect(actionText({ action: 1, portActions: [] }, { light: strip })).toBe('Light on');
  // The ports' own actions go before the timer's action, which is 0 here.
  expect(actionText(ofPorts, { light: strip })).toBe('Port 1: Light on, Port 2: Light off');
});
