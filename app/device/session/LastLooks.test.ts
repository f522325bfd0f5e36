/*
 * Checks that the look and the drawn gradient kept by followLook come back after a reload. A
 * reload is played by loading the preferences again from the same MemoryPreferences and following
 * a second device record, so only what was written to that memory is carried over. Virtual
 * controllers answer at the other end, and fake timers let the delay before storing pass at once.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import {
  carSet,
  pirrelLight,
  sceneStrip,
  tarnelStrip,
  voskerMatrix,
} from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import { createDevice } from '../families/reports';
import type { Device } from '../records/Device';
import { followLook } from './LastLooks';
import { home, soon } from './sessionFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** As an app does that has just been started. */
async function followWith(memory: MemoryPreferences, device: Device): Promise<void> {
  const preferences = await Preferences.load(memory);
  services.register(PreferencesService, () => preferences);
  followLook(device);
}

const shownBy = ({ config }: Device) =>
  [...config.ports].map(([port, { lfx }]) => [port, lfx.modeType, lfx.solidColor]);

it.each<[string, () => VirtualController]>([
  ['strip', tarnelStrip],
  ['scene strip', sceneStrip],
  ['matrix', voskerMatrix],
  ['lamp', pirrelLight],
  ['car', () => carSet({ places: ['doorLF', 'chassis'] })],
])('a %s on the radio looks after a reload as it did before', async (_, make) => {
  const memory = new MemoryPreferences();
  const light = make();
  // Set on the virtual light before it is found, so the record can learn it only from the light's
  // report.
  Object.assign(firstPort(light).lfx, { modeType: 'solidColor', solidColor: 0xff00ff00 });
  const controller = await home().find(light, { over: ['bluetooth'] });
  const { device } = controller;
  await followWith(memory, device);
  await soon(controller.connect());
  // Longer than the 2000 ms that a look has to settle before it is stored.
  await vi.advanceTimersByTimeAsync(5000);

  const later = createDevice(device);
  await followWith(memory, later);
  expect(shownBy(later)).toEqual(shownBy(device));
  // The look is recalled though this record has never been connected, which is why its
  // configuration still counts as unknown.
  expect(later).toMatchObject({ isLookKnown: true, isConfigKnown: false });
});

it('a gradient that somebody has drawn is there after a reload, though the strip doesn’t tell it', async () => {
  const memory = new MemoryPreferences();
  const strip = tarnelStrip();
  const open = async () => {
    // On the local network no look is stored, so the gradient can come back only from its own
    // preference.
    const controller = await home().find(strip, { over: ['lan'] });
    await followWith(memory, controller.device);
    await soon(controller.connect());
    return controller;
  };
  const { operations } = await open();
  const drawn = [0xff0000ff, 0xff000000].map((color, index) => ({ position: 255 * index, color }));
  await soon(operations.setLfxGradient(drawn));
  await vi.advanceTimersByTimeAsync(5000);

  const { device } = await open();
  await vi.advanceTimersByTimeAsync(5000);
  expect(device.config.ports.get(1)?.lfx.diyGradientLfx.gradientColors).toEqual(drawn);
});

it('a look that can’t be read is left out', async () => {
  const light = tarnelStrip();
  const { device } = await home().find(light);
  // isLookKnown is set as the last step of recalling, so a failure on the way leaves it false.
  const broken = { [`light:last_look:${device.code}`]: '*' };
  await followWith(new MemoryPreferences(broken), device);
  expect(device.isLookKnown).toBe(false);
});
