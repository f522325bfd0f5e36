/*
 * Checks what becomes of a change that may not have reached the light: it is read back, sent once
 * more, or undone in the record and told through onMissed. Nearly all tests connect a controller
 * to a virtual light, lose or refuse packets on the way, let fake time pass, and then compare what
 * the record shows with what the light really has. One test drives SentChanges alone, with a
 * mocked read, to count how often it asks. The last ones mix many random taps with random losses.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  sceneStrip,
  sennikLight,
  tarnelStrip,
  voskerMatrix,
} from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import type { SimulatedSocket } from '../../../virtual/SimulatedNetwork';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { DiyLfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { pendingChanges, READ_AFTER_MS, SentChanges } from './SentChanges';
import { dice, type FindOptions, home, soon } from './sessionFixture';

beforeEach(() => {
  // Readings and repeats wait on timers, so each test decides exactly how much time passes between
  // a tap and its check.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function connected(
  virtual: VirtualController = tarnelStrip(),
  over: FindOptions['over'] = ['lan'],
) {
  // Counts how often the user would be told that a change was lost; a loss that is repaired must
  // leave it at zero.
  const onMissed = vi.fn();
  const house = home();
  const controller = await house.find(virtual, { over, events: { onMissed } });
  await soon(controller.connect());
  // Both look up port 1 anew on each call, so they give the present state. What real() returns
  // belongs to the virtual light itself: some tests write into it to change the light without any
  // command.
  const shown = () => controller.device.config.ports.get(1) as LightsConfigData;
  const real = () => virtual.config.ports.get(1) as LightsConfigData;
  return { ...house, controller, operations: controller.operations, onMissed, shown, real };
}

/** Loses the next packets on their way to the light. */
function loseNext(virtual: VirtualController, count: number, code: number): void {
  let left = count;
  // The countdown stands last, so only packets that match the code and the length use it up. With
  // a count of 2, the command and its first repeat are lost, and the third such packet passes.
  virtual.loses = (packet) => packet[7] === code && packet.length > 13 && left-- > 0;
}

const HOUR_MS = 3_600_000;

/**
 * Command codes as they appear in the packets. The tests on the local network compare them with
 * byte 7, the one for renaming over the radio with byte 1.
 */
const RENAME = 3;
const TURN_ON_OFF = 80;
const SET_SOLID_COLOR = 82;
const SAVE_OWN_COLORS = 99;

it('sends once more what the light has missed, and after that undoes and tells it', async () => {
  const strip = tarnelStrip();
  const { operations, onMissed, shown, real } = await connected(strip);
  loseNext(strip, 1, TURN_ON_OFF);
  await soon(operations.turnOnOff(false));
  // Too early for the repair: that the light is still on proves that the command was really lost.
  await vi.advanceTimersByTimeAsync(10);
  expect(real().isLightOn).toBe(true);
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  expect([real().isLightOn, shown().isLightOn]).toEqual([false, false]);
  expect(onMissed).not.toHaveBeenCalled();

  // Two losses take the command and its repeat. The record then falls back to off, which the light
  // still has, and the user is told once.
  loseNext(strip, 2, TURN_ON_OFF);
  await soon(operations.turnOnOff(true));
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  expect([real().isLightOn, shown().isLightOn]).toEqual([false, false]);
  expect(onMissed).toHaveBeenCalledTimes(1);
});

it.each([
  ['a strip, which answers each command', tarnelStrip],
  ['a lamp, which answers none', sennikLight],
])('a command that the radio has handed over, and %s has dropped, comes again', async (_, make) => {
  const lamp = make();
  const { operations, onMissed, shown, real } = await connected(lamp, ['bluetooth']);
  let left = 1;
  // Set only after connecting, so the first packet to be dropped belongs to the command, whatever
  // its code.
  lamp.loses = () => left-- > 0;
  // The promise settles although the light has dropped the packet, so a command that ends well is
  // no proof that it was carried out.
  await soon(operations.turnOnOff(false));
  expect(real().isLightOn).toBe(true);
  await vi.advanceTimersByTimeAsync(3000);
  expect([real().isLightOn, shown().isLightOn]).toEqual([false, false]);
  expect(onMissed).not.toHaveBeenCalled();
});

it('a late answer to the tap before doesn’t count for one that the light has dropped', async () => {
  const strip = sceneStrip();
  const { operations, onMissed, shown, real } = await connected(strip, ['bluetooth']);
  strip.delayMs = 120;
  void operations.turnOnOff(false);
  // The light takes 120 ms, so at 100 ms the answer to the first tap is still due. It comes after
  // the second tap was sent, and must not pass for its answer.
  await vi.advanceTimersByTimeAsync(100);
  let left = 1;
  strip.loses = () => left-- > 0;
  void operations.turnOnOff(true);
  await vi.advanceTimersByTimeAsync(3000);
  expect([real().isLightOn, shown().isLightOn]).toEqual([true, true]);
  expect(onMissed).not.toHaveBeenCalled();
});

it('whoever goes on while an answer is lost waits behind one more question, not behind one for each tap', async () => {
  const strip = tarnelStrip();
  const { operations, shown } = await connected(strip);
  const asked = () => strip.receivedOf('getCompositionData').length;
  const before = asked();
  // Only switching gets through; the questions for a report are lost, so no reading can confirm
  // the taps.
  strip.loses = (packet) => packet[7] !== TURN_ON_OFF;
  for (const isOn of [false, true, false, true, false]) {
    await soon(operations.turnOnOff(isOn));
    // Just longer than the wait before a reading, so each of the five taps would be due a question
    // of its own. Only two may be asked in all.
    await vi.advanceTimersByTimeAsync(READ_AFTER_MS + 10);
  }
  strip.loses = () => false;
  await vi.advanceTimersByTimeAsync(10_000);
  expect([asked() - before, shown().isLightOn]).toEqual([2, false]);
});

it('what has failed may have arrived all the same: the light is read until it answers', async () => {
  const read = vi.fn().mockRejectedValueOnce(new Error('away')).mockResolvedValue(undefined);
  const changes = new SentChanges({ read, isRead: () => true, onMissed: vi.fn() });
  const send = () => Promise.reject(new Error('no answer'));
  // The failure is handed on to the caller, and still sets off readings, since a command without
  // an answer may have been carried out.
  const sent = changes.send({ change: pendingChanges.begin([]), topic: undefined, send });
  await expect(sent).rejects.toThrow('no answer');
  await vi.advanceTimersByTimeAsync(10_000);
  // The first reading fails and the second succeeds; none follows in the rest of the ten seconds.
  expect(read).toHaveBeenCalledTimes(2);

  // One behind a cloud that refuses is asked ever more rarely, until it answers.
  read.mockReset().mockRejectedValue(new Error('refused'));
  await expect(
    changes.send({ change: pendingChanges.begin([]), topic: undefined, send }),
  ).rejects.toThrow();
  await vi.advanceTimersByTimeAsync(40_000);
  expect(read).toHaveBeenCalledTimes(6);
  read.mockResolvedValue(undefined);
  // Once a reading succeeds, the asking ends: the whole hour adds only the seventh call.
  await vi.advanceTimersByTimeAsync(HOUR_MS);
  expect(read).toHaveBeenCalledTimes(7);
});

it('what a link that ends has taken along is told', async () => {
  const strip = sceneStrip();
  const { operations, onMissed, shown, radio } = await connected(strip, ['bluetooth']);
  strip.loses = () => true;
  // Not awaited, since the link is to end while the command is still without an answer.
  void operations.turnOnOff(false);
  await vi.advanceTimersByTimeAsync(300);
  radio.peripheralOf(strip)?.carryAway();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(shown().isLightOn).toBe(true);
  expect(onMissed).toHaveBeenCalledTimes(1);
});

it.each<[string, { asked?: string[]; crossed?: string[]; sleptMs?: number }, boolean]>([
  ['as another phone has changed it since', { asked: ['isLightOn'] }, true],
  [
    'as it was asked to be when another phone has changed something else',
    { asked: ['speed'] },
    false,
  ],
  ['as it was asked to be a moment after another phone', { crossed: ['isLightOn'] }, false],
  ['as it is when the phone has slept since', { sleptMs: 60_000 }, true],
])('leaves a light %s', async (_, { asked = [], crossed = [], sleptMs = 0 }, isLit) => {
  const strip = tarnelStrip();
  const { controller, operations, onMissed, shown, real } = await connected(strip);
  await soon(operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(100);
  // Written straight into the light, this looks the same as a command that never arrived. Only
  // what giveWay is told, or the time slept, decides whether the phone sends its change again or
  // accepts what it finds.
  real().isLightOn = true;
  controller.changes.giveWay({ asked, crossed });
  // Moves the clock ahead without running any timers, as for a phone whose timers stood still
  // while it slept.
  vi.setSystemTime(Date.now() + sleptMs);
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  expect([real().isLightOn, shown().isLightOn]).toEqual([isLit, isLit]);
  expect(onMissed).not.toHaveBeenCalled();
});

it('other phones hear of a change before the light does, and again when it is there', async () => {
  const strip = tarnelStrip();
  const heard: number[] = [];
  const onChanged = () => heard.push(strip.receivedOf('turnOnOff').length);
  const controller = await home().find(strip, { over: ['lan'], events: { onChanged } });
  await soon(controller.connect());
  // Forgets what connecting has set off, so that only the change itself is counted.
  heard.length = 0;
  await soon(controller.operations.turnOnOff(false));
  // Each entry is the number of switching commands that the strip had received at that moment:
  // none at the first call, one at the second.
  expect(heard).toEqual([0, 1]);
});

it('what a light refuses over the radio is undone and told, too', async () => {
  const strip = tarnelStrip();
  const { operations, onMissed, shown } = await connected(strip, ['bluetooth']);
  // Confirmed by the light, so this is the value that the record has to go back to when 7 is
  // refused.
  await soon(operations.setLfxSpeed(3));
  strip.refuses.set('setLfxSpeed', REPLY_STATUS.internalError);
  await soon(operations.setLfxSpeed(7));
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  expect(shown().lfx.speed).toBe(3);
  expect(onMissed).toHaveBeenCalledTimes(1);
});

it.each(['lan', 'bluetooth'] as const)('a name refused over %s fails, and stays', async (way) => {
  const strip = tarnelStrip({ name: 'Shelf' });
  const { operations, controller } = await connected(strip, [way]);
  await soon(operations.rename('Desk'));
  strip.refuses.set('rename', REPLY_STATUS.internalError);
  // Unlike a change of speed, a refused name fails for the caller. Both sides keep the name from
  // the renaming before.
  await expect(soon(operations.rename('Window'))).rejects.toThrow();
  expect([controller.device.name, strip.name]).toEqual(['Desk', 'Desk']);
});

it('a light that answers nothing to its new name has it, and stays connected', async () => {
  const strip = tarnelStrip({ name: 'Shelf' });
  const { operations, controller } = await connected(strip, ['bluetooth']);
  let packets = 0;
  // The first packet with this code gets through and renames the light; each later one is dropped.
  // Other packets pass and aren't counted.
  strip.loses = ([, code]) => code === RENAME && packets++ > 0;
  await soon(operations.rename('Desk'));
  expect([controller.device.name, strip.name]).toEqual(['Desk', 'Desk']);
  expect(controller.device.link).toBe('ready');
});

it.each(['lan', 'bluetooth'] as const)(
  'a light that is gone from %s has not got its new name',
  async (way) => {
    const strip = tarnelStrip({ name: 'Shelf' });
    const { operations, controller } = await connected(strip, [way]);
    // Nothing comes back at all, so here silence must not be taken for success, as it is when the
    // light is still there.
    strip.silent = true;
    await expect(soon(operations.rename('Desk'))).rejects.toThrow();
    expect([controller.device.name, strip.name]).toEqual(['Shelf', 'Shelf']);
  },
);

it('what changes the same as a repeated command comes after it again', async () => {
  const strip = tarnelStrip();
  const { operations, onMissed, shown, real } = await connected(strip);
  loseNext(strip, 1, SET_SOLID_COLOR);
  // The lost color command carries a brightness of its own, 0.2. Sent again by itself, it would
  // undo the 0.8 that came after it, so the brightness has to follow once more.
  await soon(operations.setSolidColor(0xff0000ff, 0.2));
  await soon(operations.setLightsBrightness(0.8));
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  for (const { lfx } of [shown(), real()]) {
    expect(lfx).toMatchObject({ solidColor: 0xff0000ff, brightness: 0.8 });
  }
  expect(onMissed).not.toHaveBeenCalled();
});

it('an own color that got lost comes with the style that was chosen right after it', async () => {
  const strip = tarnelStrip();
  const { operations, onMissed, shown, real } = await connected(strip);
  const colored = (color: number) =>
    ({ modeId: 1, segments: [{ pixelCount: 9, color }] }) as DiyLfx;
  await soon(operations.setLfxMode('diy', 1));
  await soon(operations.saveDiyLfx(colored(0xffff0000)));
  // Lets red and style 1 be confirmed first, so that the blue below is the only change that gets
  // lost.
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  loseNext(strip, 1, SAVE_OWN_COLORS);
  await soon(operations.saveDiyLfx(colored(0xff0000ff)));
  // The lost colors were saved with style 1. Their repeat must bring back blue without bringing
  // back that style.
  await soon(operations.setLfxMode('diy', 5));
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  for (const { lfx } of [shown(), real()]) {
    expect([lfx.modeId, lfx.diy.segments[0]?.color]).toEqual([5, 0xff0000ff]);
  }
  expect(onMissed).not.toHaveBeenCalled();
});

it('a favorite keeps its own colors and speed, whatever was changed just before it was chosen', async () => {
  const { operations, onMissed, shown, real } = await connected();
  const colored = (color: number): DiyLfx => ({
    modeId: 1,
    segments: [{ pixelCount: 9, position: undefined, color }],
  });
  await soon(operations.setLfxMode('diy', 1));
  await soon(operations.saveDiyLfx(colored(0xffff0000)));
  await soon(operations.setLfxSpeed(3));
  const favorite = await soon(operations.favoriteLfx({ modeType: 'diy', modeId: 1 }));
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  await soon(operations.saveDiyLfx(colored(0xff0000ff)));
  await soon(operations.setLfxSpeed(8));
  // Nothing is lost here. The favorite was kept with red and speed 3, so it rightly replaces the
  // blue and speed 8 just sent; these must not be taken for missed changes and sent again.
  await soon(operations.setLfxMode('favorite', favorite));
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  for (const { lfx } of [shown(), real()]) {
    expect([lfx.modeType, lfx.speed, lfx.diy.segments[0]?.color]).toEqual([
      'favorite',
      3,
      0xffff0000,
    ]);
  }
  expect(onMissed).not.toHaveBeenCalled();
});

it('of several changes that a light has missed, it ends with the last', async () => {
  const strip = tarnelStrip();
  const { operations, onMissed, shown, real } = await connected(strip);
  // Longer packets are all lost, so none of the three commands arrives. The repeats have to keep
  // their order: if the color came last, its 0.2 would stand instead of 0.8.
  strip.loses = (packet) => packet.length > 13;
  await soon(operations.setLightsBrightness(0.2));
  await soon(operations.setSolidColor(0xff0000ff, 0.2));
  await soon(operations.setLightsBrightness(0.8));
  strip.loses = () => false;
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  for (const { lfx } of [shown(), real()]) {
    expect(lfx).toMatchObject({ solidColor: 0xff0000ff, brightness: 0.8 });
  }
  expect(onMissed).not.toHaveBeenCalled();
});

it('reads a light once the finger rests, not with every value of a drag', async () => {
  const strip = tarnelStrip();
  const { operations } = await connected(strip);
  const reads = () => strip.receivedOf('getCompositionData').length;
  const before = reads();
  for (let step = 1; step <= 100; step += 1) {
    void operations.setLightsBrightness(step / 100);
    await vi.advanceTimersByTimeAsync(20);
  }
  // The drag lasts 100 × 20 ms, or two seconds, and each new value puts the reading off again.
  expect(reads()).toBe(before);
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  expect(reads()).toBe(before + 1);
});

it('a light that is let go has got what was last changed', async () => {
  const strip = tarnelStrip();
  const { controller, operations, real } = await connected(strip);
  loseNext(strip, 1, TURN_ON_OFF);
  await soon(operations.turnOnOff(false));
  // No time passes between the lost command and this call, so letting go has to find out about the
  // loss and repair it before the link is closed.
  await soon(controller.disconnect());
  expect(real().isLightOn).toBe(false);
  expect(controller.device.link).toBe('disconnected');
});

it('what a light has missed that can’t be had again is told, and never comes later', async () => {
  const strip = tarnelStrip();
  const { controller, operations, onMissed, shown, real } = await connected(strip);
  // It still shows that it is there, but does nothing any more.
  strip.loses = (packet) => packet.length > 13;
  await soon(operations.turnOnOff(false));
  // The user leaves its page, and opens it again at once.
  void controller.disconnect();
  await expect(soon(controller.connect())).rejects.toThrow();
  // The change is given up with the old connection: the record shows the light on again, and the
  // user has been told once.
  expect([shown().isLightOn, onMissed.mock.calls.length]).toEqual([true, 1]);

  strip.loses = () => false;
  await soon(controller.connect());
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  // Whoever was told that the change failed must not see the light go off by itself at a later
  // connection.
  expect(real().isLightOn).toBe(true);
});

it('a link that ends in the middle of a drag takes back nothing that the light has confirmed', async () => {
  const strip = tarnelStrip();
  // Starts away from the confirmed 9, so that a record that fell back too far would show 1.
  for (const { lfx } of strip.config.ports.values()) lfx.speed = 1;
  const { radio, operations, shown } = await connected(strip, ['bluetooth']);
  await soon(operations.setLfxSpeed(9));
  // These may fail when the radio goes off; without the catch, the unhandled rejections would fail
  // the run.
  for (const speed of [10, 9, 8]) operations.setLfxSpeed(speed).catch(() => undefined);
  radio.setPower(false);
  await vi.advanceTimersByTimeAsync(5000);
  expect(shown().lfx.speed).toBe(9);
});

it('what was on its way when the phone lost its host comes with the next connection, or is told', async () => {
  const strip = tarnelStrip();
  const { phone, controller, operations, onMissed, shown, real } = await connected(strip);
  // Bound before the spy takes its place, since the mock has to call the real method. The spy's
  // results give access to the sockets that are opened from now on.
  const openUdp = phone.openUdp.bind(phone);
  const open = vi.spyOn(phone, 'openUdp').mockImplementation(() => openUdp());
  /** The phone has slept: nothing leaves it, and a moment later it knows. */
  async function changeAsItWakes(isOn: boolean): Promise<void> {
    await soon(controller.disconnect());
    await soon(controller.connect());
    const socket = await (open.mock.results.at(-1)?.value as ReturnType<typeof openUdp>);
    // A promise that never settles: the command neither leaves the phone nor fails until the
    // machine is gone.
    vi.spyOn(socket, 'send').mockReturnValue(new Promise(() => undefined));
    const changed = operations.turnOnOff(isOn);
    // Lets the work that is already due run, so that the command reaches the socket before the
    // host goes away.
    await vi.advanceTimersByTimeAsync(0);
    (socket as SimulatedSocket).machineLeft();
    await soon(changed);
  }

  await changeAsItWakes(false);
  await soon(controller.connect());
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  expect([real().isLightOn, shown().isLightOn]).toEqual([false, false]);
  expect(onMissed).not.toHaveBeenCalled();

  // This time nobody connects again, so the change can't be made good: it is undone and told.
  await changeAsItWakes(true);
  await vi.advanceTimersByTimeAsync(5000);
  expect(shown().isLightOn).toBe(false);
  expect(onMissed).toHaveBeenCalledTimes(1);
});

type Tap = (device: DeviceOperations, random: () => number) => Promise<void>;

/**
 * Each tap draws its own values, within bounds that leave the light something to show: brightness
 * runs from 0.1 to just under 1, speed from 1 to 10, and the pixel count from 10 to 149.
 */
const taps: readonly Tap[] = [
  (device, random) => device.turnOnOff(random() < 0.5),
  (device, random) => device.setLightsBrightness(0.1 + 0.9 * random()),
  (device, random) => device.setSolidColor(0xff000000 + Math.floor(random() * 0xffffff), 0.5),
  (device, random) => device.setLfxMode('regular', 1 + Math.floor(random() * 30)),
  (device, random) => device.setLfxSpeed(1 + Math.floor(random() * 10)),
  (device, random) => device.setLfxPixelCount(10 + Math.floor(random() * 140)),
  (device, random) => device.setLfxDir(random() < 0.5 ? 'forward' : 'backward'),
  (device, random) => device.setSensitivity(1 + Math.floor(random() * 16)),
  (device, random) => device.playPauseLfx(random() < 0.5),
  (device, random) => device.setLfxLoopMode(random() < 0.5 ? 'single' : 'regular'),
];

/** Lights keep brightness in a byte, and have their own idea of the color with which effects begin. */
function roundly({ lfx: { color, ...lfx }, ...lights }: LightsConfigData): unknown {
  // Numbers up to 1 are cut to one decimal, so 0.42 and a stored 0.4196 both give 0.4, while a
  // speed of 7 stays as it is. The way through JSON also drops properties that are undefined.
  return JSON.parse(JSON.stringify({ ...lights, lfx }), (_, value) =>
    typeof value === 'number' && value <= 1 ? Number(value.toFixed(1)) : value,
  );
}

it.each([
  ['strip', 'slow', tarnelStrip, 4000],
  ['matrix', 'slow', voskerMatrix, 4000],
  ['strip', 'quick', tarnelStrip, 150],
] as const)(
  'a %s misses none of 200 %s taps without a word when every tenth datagram gets lost',
  async (_, __, make, pauseMs) => {
    const light = make();
    const random = dice(pauseMs);
    const { controller, operations, onMissed, shown, real } = await connected(light);
    // Set after connecting, so that losses begin with the taps. The same generator draws the taps,
    // their values and the losses.
    light.loses = () => random() < 0.1;
    for (let tap = 0; tap < 200; tap += 1) {
      const missed = onMissed.mock.calls.length;
      await soon((taps[Math.floor(random() * taps.length)] as Tap)(operations, random));
      const wanted = roundly(shown());
      await vi.advanceTimersByTimeAsync(pauseMs);
      const isTold = onMissed.mock.calls.length > missed;
      // Only the slow runs leave enough time to repair a loss before the next tap. A change that
      // was told may have been undone, so it is not compared. The tap's number is there to name
      // the tap in a failure.
      if (pauseMs > 1000 && !isTold) expect([tap, roundly(real())]).toMatchObject([tap, wanted]);
    }
    await vi.advanceTimersByTimeAsync(10_000);
    // If a command and its repeat are one datagram each, both get lost in about 0.1 × 0.1 of
    // cases, or some 2 of 200 taps.
    expect(onMissed.mock.calls.length).toBeLessThan(10);

    // What is shown is what there is.
    light.loses = () => false;
    const before = roundly(shown());
    // A full report without losses must change nothing in the record.
    await soon(controller.readConfiguration());
    expect(roundly(shown())).toEqual(before);
  },
);

it('what got lost is sent again after a drag, however long that takes', async () => {
  const { operations, real } = await connected(tarnelStrip());
  await soon(operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(100);
  real().isLightOn = true;
  // Twelve seconds of changes without a rest. The switching before them has to stay remembered all
  // that time, since the light has gone on again and can be read only once the drag ends.
  for (let step = 0; step < 120; step += 1) {
    void operations.setLfxSpeed(1 + (step % 10));
    await vi.advanceTimersByTimeAsync(100);
  }
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  expect(real().isLightOn).toBe(false);
});
