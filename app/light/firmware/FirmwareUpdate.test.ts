import { autorun } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { quilletNode, sceneStrip, tarnelStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { soon } from '../../device/session/sessionFixture';
import { appWithLight } from './firmwareFixture';
import { firmwareUpdateOf } from './firmwareUpdateOf';
import { unfinishedUpdates } from './unfinishedUpdates';

afterEach(() => {
  vi.useRealTimers();
});

async function updating(light: VirtualController, way: 'lan' | 'bluetooth') {
  const app = await appWithLight(light, way);
  vi.useFakeTimers();
  await soon(app.controller.connect());
  const release = app.shelf.release(light, { version: 400 });
  return { ...app, release, update: firmwareUpdateOf(app.controller) };
}

it.each<[string, 'lan' | 'bluetooth', VirtualController]>([
  ['the radio, in segments', 'bluetooth', sceneStrip()],
  ['the radio, in blocks', 'bluetooth', sceneStrip({ mcuType: 6 })],
  ['the network, in blocks', 'lan', tarnelStrip()],
  ['the network, as one packet', 'lan', quilletNode()],
])('a light gets its firmware over %s, and is back with it', async (_, way, light) => {
  const { controller, release, update } = await updating(light, way);
  const steps: number[] = [];
  const stop = autorun(() => steps.push(update.progress));
  await soon(update.run({}));
  stop();
  expect(update).toMatchObject({ state: 'done', progress: 100, light: 'updated' });
  expect(light.memory.firmware).toEqual(release.image);
  expect(controller.device.config.version).toBe(400);
  expect(steps).toEqual(steps.toSorted((one, other) => one - other));
  expect(steps.length).toBeGreaterThan(10);
  expect(unfinishedUpdates.all()).toEqual([]);
});
