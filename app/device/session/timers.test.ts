import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { LanFraming } from '../../../virtual/controllers/LanFraming';
import {
  carChannels,
  melkarPair,
  pirrelLight,
  sceneStrip,
  tarnelStrip,
} from '../../../virtual/controllers/models';
import { passTime } from '../../../virtual/controllers/passTime';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import type { NewTimer } from '../records/TimingConfig';
import { correctClock, isClockWrong } from './correctClock';
import { storedClockOffsets } from './DeviceNumbers';
import { READ_AFTER_MS } from './SentChanges';
import { home, soon } from './sessionFixture';

const HOUR = 3600;
const DAY = 24 * HOUR;
const SAVE_TIMER = 48;
const [SUNDAY, MONDAY, TUESDAY] = [64, 1, 2];
const SUNDAY_EVENING = new Date(2026, 0, 4, 22);

beforeEach(() => {
  // What a day brings depends on the hour at which it begins.
  vi.useFakeTimers({ now: SUNDAY_EVENING });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

const timerAt = (hour: number, changes: Partial<NewTimer> = {}): NewTimer => ({
  time: hour * HOUR,
  repeat: [],
  action: 1,
  enabled: true,
  portActions: [],
  ...changes,
});

async function connected(virtual: VirtualController, way: 'lan' | 'bluetooth' = 'lan') {
  const onMissed = vi.fn();
  const controller = await home().find(virtual, { over: [way], events: { onMissed } });
  await soon(controller.connect());
  const shown = () => controller.device.config.timingTasks;
  const isOfOneMind = async () => {
    await vi.advanceTimersByTimeAsync(10 * READ_AFTER_MS);
    expect(shown()).toEqual(virtual.config.timingTasks.toSorted((one, two) => one.id - two.id));
  };
  return { controller, operations: controller.operations, onMissed, shown, isOfOneMind };
}

it.each([
  ['a strip', () => tarnelStrip(), 'lan'],
  ['a scene strip', () => sceneStrip(), 'bluetooth'],
  ['a pair of lights', () => melkarPair(), 'bluetooth'],
  ['four channels', () => carChannels(), 'bluetooth'],
  ['a single light', () => pirrelLight(), 'bluetooth'],
] as const)('%s and its list agree on timers, also when it refuses once', async (_, make, way) => {
  const light = make();
  const { operations, onMissed, shown, isOfOneMind } = await connected(light, way);
  for (const hour of [6, 7, 8, 9, 10]) {
    expect(await soon(operations.keepTimingTask(timerAt(hour)))).toBeDefined();
    await isOfOneMind();
  }
  expect(await soon(operations.keepTimingTask(timerAt(11)))).toBeUndefined();
  expect(shown().map(({ id, time }) => [id, time / HOUR])).toEqual([
    [0, 6],
    [1, 7],
    [2, 8],
    [3, 9],
    [4, 10],
  ]);

  const [, second] = shown();
  if (!second) throw new Error('No timer');
  light.refuses.set('saveTimingTask', 3);
  await soon(operations.saveTimingTask({ ...second, time: 20 * HOUR, enabled: false }));
  light.refuses.clear();
  await isOfOneMind();
  expect(shown()[1]).toMatchObject({ id: 1, time: 20 * HOUR, enabled: false });
  expect(onMissed).not.toHaveBeenCalled();

  light.refuses.set('removeTimingTask', 3);
  await soon(operations.removeTimingTask(3));
  expect(shown()).toHaveLength(4);
  await isOfOneMind();
  expect(shown()).toHaveLength(5);
  expect(onMissed).toHaveBeenCalledTimes(1);
  light.refuses.clear();
  await soon(operations.removeTimingTask(3));
  await soon(operations.keepTimingTask(timerAt(23)));
  await isOfOneMind();
  expect(shown().find(({ id }) => id === 3)?.time).toBe(23 * HOUR);
});

it('a timer that gets lost is told, whatever is done with others at once', async () => {
  const strip = tarnelStrip();
  const { operations, onMissed, shown, isOfOneMind } = await connected(strip);
  for (const hour of [6, 7, 8]) await soon(operations.keepTimingTask(timerAt(hour)));
  await isOfOneMind();
  const [first, second] = shown();
  if (!first || !second) throw new Error('No timers');
  const framing = new LanFraming(strip.model);
  strip.loses = (packet) => {
    const { code, args } = framing.readCommand(packet) ?? {};
    return code === SAVE_TIMER && args?.[4] === first.id;
  };
  await Promise.all([
    soon(operations.saveTimingTask({ ...first, enabled: false })),
    soon(operations.saveTimingTask({ ...second, enabled: false })),
    soon(operations.removeTimingTask(2)),
  ]);
  await isOfOneMind();
  expect(shown().map(({ id, enabled }) => [id, enabled])).toEqual([
    [0, true],
    [1, false],
  ]);
  expect(onMissed).toHaveBeenCalledTimes(1);
});

it('a new timer takes no place that another phone has taken meanwhile', async () => {
  const strip = tarnelStrip();
  const { operations, shown } = await connected(strip);
  strip.config.timingTasks = [{ id: 0, ...timerAt(5) }];
  await soon(operations.keepTimingTask(timerAt(6)));
  expect(shown().map(({ id, time }) => [id, time / HOUR])).toEqual([
    [0, 5],
    [1, 6],
  ]);
});

const TIMER_ITEM = 4;

it.each([
  [
    'strip',
    () => tarnelStrip(),
    'lan',
    // Without its time.
    (report: number[]) => [...report, TIMER_ITEM, 0, 3, 0, 1, 1],
  ],
  [
    'pair of lights',
    () => melkarPair(),
    'bluetooth',
    (report: number[]) => [...report.slice(0, -2), 1, 0, 1, 2, 6],
  ],
] as const)('a new timer of a %s takes the place of none that can’t be read', async (...row) => {
  const [, make, way, withUnreadTimer] = row;
  const light = make();
  const { operations } = await connected(light, way);
  const report = light.report();
  vi.spyOn(light, 'report').mockReturnValue(withUnreadTimer(report));
  expect(await soon(operations.keepTimingTask(timerAt(6)))).toBe(1);
});

it('a light acts at the time, on the days, and once where no day is named', async () => {
  const strip = tarnelStrip();
  const { operations, shown, isOfOneMind } = await connected(strip);
  await soon(operations.keepTimingTask(timerAt(7, { action: 0, repeat: [SUNDAY, MONDAY] })));
  await soon(operations.keepTimingTask(timerAt(8)));
  const isOnAt = (hours: number) => {
    passTime(strip, hours * HOUR);
    return strip.isOn;
  };
  // From ten on Sunday evening on.
  expect([isOnAt(8.9), isOnAt(0.2), isOnAt(0.8), isOnAt(0.2)]).toEqual([true, false, false, true]);
  await isOfOneMind();
  expect(shown().map(({ enabled }) => enabled)).toEqual([true, false]);
  // Nothing happens until the next Sunday.
  passTime(strip, 5 * DAY);
  expect([strip.isOn, isOnAt(22.8), isOnAt(0.2)]).toEqual([true, true, false]);
});

it('switches single ports, and the scenes of a light with channels', async () => {
  const van = carChannels();
  const { operations } = await connected(van, 'bluetooth');
  const scene = new Map([...van.config.ports].map(([port, lights]) => [port, { ...lights }]));
  for (const lights of scene.values()) lights.lfx = { ...lights.lfx, speed: 3 };
  van.memory.looks.set(8, scene);
  await soon(operations.keepTimingTask(timerAt(1, { action: 8 })));
  await soon(operations.keepTimingTask(timerAt(2, { action: 9 })));
  passTime(van, DAY);
  expect(
    [...van.config.ports.values()].map(({ isLightOn, lfx }) => [isLightOn, lfx.speed]),
  ).toEqual(Array.from({ length: 4 }, () => [false, 3]));

  const strip = tarnelStrip();
  const { controller, shown, isOfOneMind } = await connected(strip);
  strip.config.timingTasks = [
    { id: 4, ...timerAt(3, { portActions: [{ portId: 1, action: 0 }] }) },
  ];
  await soon(controller.readConfiguration());
  const [timer] = shown();
  if (timer)
    await soon(controller.operations.saveTimingTask({ ...timer, action: 1, time: 4 * HOUR }));
  await isOfOneMind();
  passTime(strip, DAY);
  expect([strip.isOn, strip.config.timingTasks[0]?.action]).toEqual([false, 0]);
});

/** A new one remembers nothing. */
const replacePhone = () =>
  services.register(PreferencesService, () => new Preferences(new MemoryPreferences()));

it('timers keep to the clock on the wall after it has been put back', async () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  // The last evening of summer time.
  vi.setSystemTime(new Date(2026, 9, 24, 20));
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  replacePhone();
  const correct = () => soon(correctClock(controller, new AbortController().signal));
  await soon(controller.connect());
  await soon(controller.operations.keepTimingTask(timerAt(7, { action: 0, repeat: [TUESDAY] })));
  expect(isClockWrong(controller.device)).toBe(true);
  await correct();
  expect(isClockWrong(controller.device)).toBe(false);

  vi.setSystemTime(new Date(2026, 9, 26, 20));
  passTime(strip, 2 * DAY + HOUR);
  expect(strip.clock.secondsOfDay / HOUR).toBeCloseTo(21, 1);
  const framing = new LanFraming(strip.model);
  let lost = 0;
  strip.loses = (packet) => framing.readCommand(packet)?.code === SAVE_TIMER && lost++ === 0;
  expect(isClockWrong(controller.device)).toBe(true);
  await correct();
  expect(isClockWrong(controller.device)).toBe(false);
  expect(strip.clock.secondsOfDay / HOUR).toBeCloseTo(20, 1);
  passTime(strip, 10.9 * HOUR);
  expect(strip.isOn).toBe(true);
  passTime(strip, 0.2 * HOUR);
  expect(strip.isOn).toBe(false);

  // The next summer time begins.
  vi.setSystemTime(new Date(2027, 4, 10, 9));
  strip.clock.set(8 * HOUR, 0);
  const correcting = correct();
  const [timer] = strip.config.timingTasks;
  if (timer) await soon(controller.operations.saveTimingTask({ ...timer, time: 10 * HOUR }));
  await correcting;
  expect(strip.clock.secondsOfDay / HOUR).toBeCloseTo(9, 1);
  expect(strip.config.timingTasks[0]?.time, 'saved meanwhile').toBe(10 * HOUR);

  // A phone that has never met the light writes nothing to it.
  replacePhone();
  const saved = strip.receivedOf('saveTimingTask').length;
  await correct();
  expect(strip.receivedOf('saveTimingTask')).toHaveLength(saved);
  expect(isClockWrong(controller.device)).toBe(false);
});

it('a timer that is gone from the light doesn’t come back with the time of day', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await soon(controller.connect());
  await soon(controller.operations.keepTimingTask(timerAt(7, { action: 0, repeat: [TUESDAY] })));
  await soon(controller.readConfiguration());
  strip.config.timingTasks = [];
  storedClockOffsets.keep(controller.device.code, -1);
  await soon(correctClock(controller, new AbortController().signal));
  expect(strip.config.timingTasks).toEqual([]);
});
