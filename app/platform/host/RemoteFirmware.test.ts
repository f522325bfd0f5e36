/*
 * Checks what a page hears of firmware jobs once its host is back: hostBack asks for the states
 * and tells of the jobs that the page still took to be running. A start that fails while the page
 * is cut off stays quiet until then.
 */
import { expect, it, vi } from 'vitest';
import type { FirmwareJobState } from '../FirmwareWriter';
import { remoteFirmware } from './RemoteFirmware';

it('a page that was cut off hears how far its updates are, and of those that ended with the host', async () => {
  const states = vi.fn(async (): Promise<FirmwareJobState[]> => []);
  const { firmware, events, hostBack } = remoteFirmware(
    { start: async () => undefined, states },
    () => false,
  );
  const heard: FirmwareJobState[] = [];
  firmware.onState((state) => heard.push(state));
  // A job with an end no longer counts as running, so hostBack doesn't tell of it again.
  events.firmwareState({ device: 'done', isAway: false, end: 'written' });
  const shelf = { device: 'shelf', isAway: false, written: 0.2 };
  const porch = { device: 'porch', isAway: false, written: 0.3 };
  events.firmwareState(shelf);
  events.firmwareState(porch);
  // Its phone is locked before the host has anything to tell.
  const image = Uint8Array.of(1);
  // Starting notes the job before any event comes for it, which is why desk is told of below.
  await firmware.start({ device: 'desk', deviceId: '1', mcuType: 6, version: 2, image });
  const desk = { device: 'desk', isAway: false, end: 'written' as const };
  // It has begun before the page was opened.
  const hall = { device: 'hall', isAway: true };
  // Asking for the states notes them too, so hall is known without an event.
  states.mockResolvedValueOnce([hall]);
  await firmware.states();

  heard.length = 0;
  states.mockResolvedValue([{ ...shelf, written: 0.6 }, desk]);
  await hostBack();
  // In the order in which the jobs became known. The host's answer lacks porch and hall, so they
  // end as gone.
  expect(heard).toEqual([
    { ...shelf, written: 0.6 },
    { ...porch, end: 'gone' },
    desk,
    { ...hall, end: 'gone' },
  ]);
});

it('a connection that breaks while an update begins says nothing of the update', async () => {
  let isCutOff = true;
  const start = () => Promise.reject(new Error('The connection to the host was lost'));
  const shelf = { device: 'shelf', isAway: false, written: 0.1 };
  const { firmware, hostBack } = remoteFirmware(
    { start, states: async () => [shelf] },
    () => isCutOff,
  );
  const heard: FirmwareJobState[] = [];
  firmware.onState((state) => heard.push(state));
  const job = { device: 'shelf', deviceId: '1', mcuType: 6, version: 2, image: Uint8Array.of(1) };
  // Resolves although the call fails, and the job stays noted for hostBack.
  await firmware.start(job);
  await hostBack();
  expect(heard).toEqual([shelf]);

  isCutOff = false;
  await expect(firmware.start(job)).rejects.toThrow('lost');
});
