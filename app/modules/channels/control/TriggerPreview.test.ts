// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { carChannels } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { lightOf } from '../../../light/lightOf';
import { TriggerPreview } from './TriggerPreview';

// Covers end() being called while the controller is disconnected: leaving the preview has to wait
// for the connection.
test('channels that are away when a trigger is left show their own light again once they are back', async () => {
  const car = carChannels();
  const controller = await home().find(car, { over: ['bluetooth'] });
  await controller.connect();
  const trigger = lightOf({ kind: 'single', controller }).part({ trigger: 0 });
  const preview = new TriggerPreview(trigger);
  // The constructor starts the preview without waiting for it, so the controller's memory is
  // polled.
  await expect.poll(() => car.memory.preview).toBeDefined();
  await controller.disconnect();
  // Nothing can reach the car at this point. The command to leave goes out only after the connect
  // below.
  preview.end();
  await controller.connect();
  await expect.poll(() => car.memory.preview).toBeUndefined();
});

// Runs through both ways out, leaving and saving, with a fresh configuration read at each stage.
test('what is tried out for a trigger stays chosen when the controller tells what it has kept', async () => {
  const car = carChannels();
  const controller = await home().find(car, { over: ['bluetooth'] });
  await controller.connect();
  const trigger = lightOf({ kind: 'single', controller }).part({ trigger: 0 });
  // The effect stored before anything is tried out, to compare with after leaving.
  const kept = car.memory.signals[0]?.light[0];
  // The same object is checked throughout, so the expectations below see what each read writes
  // into it.
  const { lfx } = trigger.state;
  const choose = (effect: number) =>
    trigger.change((device) => device.setLfxMode(lfx.modeType, effect));

  const left = new TriggerPreview(trigger);
  await choose(2);
  // The controller still tells the stored effect here. The preview holds the light's records as
  // being tried out, so the chosen 2 must survive the read.
  await controller.readConfiguration();
  expect(lfx.modeId).toBe(2);
  // Ending releases the records, and the next read may bring back the stored effect.
  left.end();
  await expect.poll(() => car.memory.preview).toBeUndefined();
  await controller.readConfiguration();
  expect(lfx.modeId).toBe(kept);

  const saved = new TriggerPreview(trigger);
  await choose(3);
  await controller.readConfiguration();
  // Saving has to come before end(): once saved, ending no longer sends the command that restores
  // the old light.
  await saved.save();
  saved.end();
  expect(car.memory.signals[0]?.light[0]).toBe(3);
  await controller.readConfiguration();
  expect(lfx.modeId).toBe(3);
});

// Hiding the app pauses the preview without discarding it, unlike end().
test('the channels show their own light while the app is out of sight, and then what was tried out', async () => {
  const car = carChannels();
  const controller = await home().find(car, { over: ['bluetooth'] });
  await controller.connect();
  const trigger = lightOf({ kind: 'single', controller }).part({ trigger: 0 });
  const preview = new TriggerPreview(trigger);
  await trigger.change((device) => device.setLfxMode('regular', 2));
  // Fakes the document's visibility and fires the event, as a browser does when the app is hidden
  // or shown.
  const turn = (state: DocumentVisibilityState) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  turn('hidden');
  await expect.poll(() => car.memory.preview).toBeUndefined();
  turn('visible');
  // Effect 2 was never stored, so it can only come from the light as it was when the app was
  // hidden.
  await expect.poll(() => car.memory.preview?.[0]).toBe(2);
  preview.end();
  await expect.poll(() => car.memory.preview).toBeUndefined();
  // One command from hiding and one from end(). Coming back into sight started the preview again,
  // so it had to be left a second time.
  expect(car.receivedOf('endTriggerPreview')).toHaveLength(2);
});
