/*
 * Checks, over Bluetooth, that channels of one controller keep settings of their own, and what
 * scenes, copies and triggers do to them. Each test changes something through `at` or
 * `operations`, then compares the phone's records with the memory of the virtual controller or
 * with a new reading. Timers are real here, so commands are simply awaited.
 */
import { toJS } from 'mobx';
import { expect, it } from 'vitest';
import { carChannels, melkarPair } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { home } from './sessionFixture';

async function open(virtual: VirtualController) {
  const controller = await home().find(virtual, { over: ['bluetooth'] });
  await controller.connect();
  // The tests hold on to this one `config`, so later readings have to fill the same object and not
  // put another in its place.
  return { controller, config: controller.device.config };
}

it('a recalled scene brings back what the channels showed, and ends the loop', async () => {
  const pair = melkarPair();
  const { controller, config } = await open(pair);
  await controller.at({ ports: 2 }).setLfxMode('regular', 7);
  await controller.operations.storeSceneSlot(4);
  await controller.operations.setLfxMode('regular', 1);
  await controller.operations.setSceneLoop(true);
  expect([pair.memory.isLooping, config.sceneLoopOn]).toEqual([true, true]);
  await controller.operations.applySceneSlot(4);
  const shown = () => [...config.ports.values()].map(({ lfx }) => lfx.modeId);
  // Polled, as the records may take up the scene's modes a little after the command has ended.
  await expect.poll(() => shown()).toEqual([1, 7]);
  expect([pair.memory.isLooping, config.sceneLoopOn]).toEqual([false, false]);
});

it('channels that hear apart keep their own sensitivity', async () => {
  const { controller, config } = await open(melkarPair());
  const sensitivities = () => [...config.ports.values()].map(({ lfx }) => lfx.rhythmSensitivity);
  await controller.at({ ports: 2 }).setSensitivity(3);
  expect(sensitivities()).toEqual([16, 3]);
  await controller.readConfiguration();
  expect(sensitivities()).toEqual([16, 3]);
});

it('other channels take the settings of one, each as a copy', async () => {
  const car = carChannels();
  const { controller, config } = await open(car);
  await controller.at({ ports: 4 }).setLfxMode('rhythm', 103);
  // Channels are bits: 4 is the third one, and 1 | 8 names the first and the fourth. The second is
  // left out and keeps mode 1.
  await controller.at({ ports: 4 }).copyChannelSettings(1 | 8);
  // Changes the source's copy on the first channel only. If the channels shared one object, the
  // third and fourth would show speed 2 as well.
  await controller.at({ ports: 1 }).setLfxSpeed(2);
  await controller.readConfiguration();
  const shown = [...config.ports.values()].map(({ lfx }) => [lfx.modeId, lfx.speed]);
  expect(shown).toEqual([
    [103, 2],
    [1, 10],
    [103, 10],
    [103, 10],
  ]);
});

it('a trigger shows its light while it is changed, and keeps it only when told so', async () => {
  const car = carChannels();
  const { controller, config } = await open(car);
  const [left] = config.triggerConfigs;
  // A plain copy taken before the changes; the observable lights themselves would change along
  // with the preview, leaving nothing to go back to.
  const stored = toJS(left?.lights) ?? expect.fail();
  const trigger = controller.at({ trigger: 0 });
  await trigger.setLfxMode('regular', 5);
  await trigger.setLfxSpeed(3);
  // The preview still has mode 5 after the speed was changed, so the second command didn't undo
  // the first.
  expect(car.memory.preview?.slice(0, 2)).toEqual([5, 3]);
  await trigger.leaveTriggerPreview(stored);
  expect(car.memory.preview).toBeUndefined();
  expect(left?.lights.lfx).toMatchObject({ modeId: 1, speed: 10 });

  await trigger.setLfxMode('regular', 6);
  // Unlike the first round, the effect is stored before the configuration is sent, so mode 6 is
  // still there after a reading.
  await trigger.storeTriggerEffect();
  await trigger.sendTriggerConfiguration({ useDefaultLightingEffect: false, ports: 3 });
  await controller.readConfiguration();
  expect(car.memory.signals[0]).toMatchObject({ isOn: true, channels: 3, seconds: 5 });
  expect(left).toMatchObject({ ports: 3, lights: { lfx: { modeId: 6 } } });
  // What the channels themselves show has nothing to do with it.
  expect([...config.ports.values()].map(({ lfx }) => lfx.modeId)).toEqual([1, 1, 1, 1]);
});
