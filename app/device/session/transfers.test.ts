import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { quilletNode, tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import { TimeoutException } from '../../base/waiting';
import { previewRecScene } from './recordedScenes';
import { sendFirmwareImage } from './sendFirmwareImage';
import { home, soon } from './sessionFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const bytes = (length: number) => Uint8Array.from({ length }, (_, index) => index * 7);

const image = bytes(5000);
const firmware = { version: 0x0123, data: image };

it.each([
  ['in blocks', tarnelStrip],
  ['as one packet', quilletNode],
])('a firmware image arrives whole %s', async (_, make) => {
  const virtual = make();
  const controller = await home().find(virtual);
  await soon(controller.connect({ opensOnly: true }));
  const onProgress = vi.fn();
  await soon(sendFirmwareImage(controller, firmware, onProgress));
  expect(virtual.memory.firmware).toEqual(image);
  expect(onProgress).toHaveBeenLastCalledWith(5000, 5000);
});

it('a refused block ends the transfer with an error, and the controller works on', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await soon(controller.connect({ opensOnly: true }));
  strip.refusesBlock = 2;
  await expect(soon(sendFirmwareImage(controller, firmware))).rejects.toThrow('Internal error');
  expect(strip.memory.firmware).toBeUndefined();
  await soon(controller.operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(10);
  expect(strip.isOn).toBe(false);
});

it('a controller that has gone in the middle of it is soon known to be away', async () => {
  const matrix = voskerMatrix();
  const controller = await home().find(matrix);
  await soon(controller.connect());
  matrix.silent = true;
  const sending = previewRecScene(
    controller,
    { data: [image], length: image.length },
    { timeoutMs: 400 },
  );
  await expect(soon(sending)).rejects.toThrow(TimeoutException);
  await vi.advanceTimersByTimeAsync(4000);
  expect(controller.device.isConnected).toBe(false);
});
