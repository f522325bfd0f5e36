import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { quilletNode, tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import { lfxOfPort } from '../operations/lightsConfig';
import { addRecScene, previewRecScene, sendRecordedScene } from './recordedScenes';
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

it('a recorded scene is listed with what it is made of', async () => {
  const node = quilletNode();
  const controller = await home().find(node);
  await soon(controller.connect({ opensOnly: true }));
  const pixelCounts = [10, 5, 0, 0, 0, 0, 0, 0];
  const header = [
    ...new Array(8).fill(0),
    1,
    2,
    3,
    0,
    2,
    30,
    6,
    ...pixelCounts.flatMap((count) => [0, count]),
    0,
  ];
  const data = [Uint8Array.from(header), bytes(45), bytes(45)];
  const scene = { id: 4, name: 'Évening', orderKey: 99, frameCount: 2, pixelCounts, data };
  await soon(sendRecordedScene(controller, scene));
  expect(await soon(controller.operations.getRecSceneList())).toEqual([
    { id: 4, name: 'Évening', orderKey: 99, frameCount: 2, frameRate: 30, pixelCounts },
  ]);
});

it('a matrix plays the effect that it was given, and previews only the newest', async () => {
  const matrix = voskerMatrix();
  const controller = await home().find(matrix);
  await soon(controller.connect());
  await vi.advanceTimersByTimeAsync(100);
  const effect = (length: number) => ({ data: [bytes(length)], length });
  const previews = [1000, 2000, 3000].map((length) => previewRecScene(controller, effect(length)));
  await soon(Promise.all(previews));
  expect(matrix.receivedOf('previewRecScene').map(({ data }) => data?.length)).toEqual([
    1000, 3000,
  ]);

  expect(await soon(addRecScene(controller, effect(1500)))).toBe(1);
  expect(lfxOfPort(controller.device.config)).toMatchObject({ modeType: 'recScene', modeId: 1 });
});
