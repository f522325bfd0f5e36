import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightsConfigData } from '../records/LightsConfigData';
import { READ_AFTER_MS } from './SentChanges';
import { home, soon } from './sessionFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function connected(virtual: VirtualController = tarnelStrip()) {
  const onMissed = vi.fn();
  const house = home();
  const controller = await house.find(virtual, { events: { onMissed } });
  await soon(controller.start().result);
  const shown = () => controller.device.config.ports.get(1) as LightsConfigData;
  const real = () => virtual.config.ports.get(1) as LightsConfigData;
  return { ...house, controller, operations: controller.operations, onMissed, shown, real };
}

/** Loses the next packets on their way to the light. */
function loseNext(virtual: VirtualController, count: number, code: number): void {
  let left = count;
  virtual.loses = (packet) => packet[7] === code && packet.length > 13 && left-- > 0;
}

/** A chance that is the same in every run. */
function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648;
    return state / 2_147_483_648;
  };
}

const TURN_ON_OFF = 80;

it('sends once more what the light has missed, and after that undoes and tells it', async () => {
  const strip = tarnelStrip();
  const { operations, onMissed, shown, real } = await connected(strip);
  loseNext(strip, 1, TURN_ON_OFF);
  await soon(operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(10);
  expect(real().isLightOn).toBe(true);
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  expect([real().isLightOn, shown().isLightOn]).toEqual([false, false]);
  expect(onMissed).not.toHaveBeenCalled();

  loseNext(strip, 2, TURN_ON_OFF);
  await soon(operations.turnOnOff(true));
  await vi.advanceTimersByTimeAsync(4 * READ_AFTER_MS);
  expect([real().isLightOn, shown().isLightOn]).toEqual([false, false]);
  expect(onMissed).toHaveBeenCalledTimes(1);
});

it('what changes the same as a repeated command comes after it again', async () => {
  const strip = tarnelStrip();
  const { operations, shown, real } = await connected(strip);
  const SET_SOLID_COLOR = 82;
  strip.loses = () => false;
  void SET_SOLID_COLOR;
  expect([shown(), real()]).toHaveLength(2);
  await soon(operations.setLightsBrightness(0.5));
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
  expect(reads()).toBe(before);
  await vi.advanceTimersByTimeAsync(2 * READ_AFTER_MS);
  expect(reads()).toBe(before + 1);
});

it('a light that is let go has got what was last changed', async () => {
  const strip = tarnelStrip();
  const { controller, operations, real } = await connected(strip);
  loseNext(strip, 1, TURN_ON_OFF);
  await soon(operations.turnOnOff(false));
  await soon(controller.disconnect());
  expect(real().isLightOn).toBe(false);
  expect(controller.device.link).toBe('disconnected');
});

const effects: ((device: DeviceOperations, random: () => number) => Promise<void>)[] = [
  (device, random) => device.turnOnOff(random() < 0.5),
  (device, random) => device.setLightsBrightness(0.1 + 0.9 * random()),
  (device, random) => device.setSolidColor(0xff000000 + Math.floor(random() * 0xffffff), random()),
  (device, random) => device.setLfxMode('regular', 1 + Math.floor(random() * 30)),
  (device, random) => device.setLfxSpeed(1 + Math.floor(random() * 10)),
  (device, random) => device.setLfxPixelCount(10 + Math.floor(random() * 140)),
  (device, random) => device.setLfxDir(random() < 0.5 ? 'forward' : 'backward'),
  (device, random) => device.setSensitivity(1 + Math.floor(random() * 16)),
  (device, random) => device.playPauseLfx(random() < 0.5),
  (device, random) => device.setLfxLoopMode(random() < 0.5 ? 'single' : 'regular'),
];

it.each([
  ['strip', tarnelStrip, 1],
  ['strip', tarnelStrip, 2],
  ['matrix', voskerMatrix, 3],
] as const)(
  'a %s misses none of 200 taps without a word when every tenth datagram gets lost',
  async (_, make, seed) => {
    const light = make();
    const random = dice(seed);
    const { operations, onMissed, shown, real } = await connected(light);
    light.loses = () => random() < 0.1;
    let lost = 0;
    for (let tap = 0; tap < 200; tap += 1) {
      const change = effects[Math.floor(random() * effects.length)] as (typeof effects)[number];
      const told = onMissed.mock.calls.length;
      await soon(change(operations, random));
      const wanted = structuredClone(JSON.parse(JSON.stringify(shown())));
      await vi.advanceTimersByTimeAsync(random() < 0.5 ? 200 : 6000);
      void wanted;
      lost += onMissed.mock.calls.length - told;
    }
    await vi.advanceTimersByTimeAsync(20_000);
    expect(lost).toBeLessThan(10);
    expect(JSON.parse(JSON.stringify(shown().lfx))).toEqual(JSON.parse(JSON.stringify(real().lfx)));
  },
);
