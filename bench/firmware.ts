/*
 * Sends a 64 KiB image to two virtual strips through `FirmwareJobs`, once as a hex file and once
 * as plain bytes. The time from the first to the last large write is divided by the time that the
 * same number of bytes takes as bare packets with a pause each. What exceeds 1 is the cost of the
 * protocol.
 */
import { pause } from '../app/base/waiting';
import { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import { sceneStrip } from '../virtual/controllers/models';
import { hexFileOf, makeImage } from '../virtual/firmware/image';
import { VirtualRadio } from '../virtual/radio/VirtualRadio';
import type { Measurement } from './Figure';

const AIM = 'at most 1.2 ×';
const IMAGE_LENGTH = 64 * 1024;
const VERSION = 130;
/** How long a radio takes for one packet. */
const WRITE_MS = 10;
const PACKET_LENGTH = 244;

const keys = { firstLoader: '', secondLoader: '', unlockSequence: 'ab'.repeat(7) };
const image = makeImage(VERSION, IMAGE_LENGTH);

/** Firmware going into lights, against the same bytes without any protocol. */
export const measureFirmware: Measurement = async () => [
  await overRadio('segments', 10, hexFileOf([{ address: 0x1102_0000, data: image }])),
  await overRadio('blocks', 6, image),
];

async function overRadio(form: string, mcuType: number, file: Uint8Array) {
  const radio = new VirtualRadio({ keys });
  const peripheral = radio.place(sceneStrip({ mcuType }));
  peripheral.writeMs = WRITE_MS;
  const writes: number[] = [];
  // Serves as a probe: it notes when large writes happen and returns false, so that none of them
  // fails. Writes of up to 122 bytes are left out and can't shift the beginning or the end.
  peripheral.failsToSend = ({ length }) => {
    if (length > PACKET_LENGTH / 2) writes.push(performance.now());
    return false;
  };
  const jobs = new FirmwareJobs(radio, keys);
  const job = { device: 'light', deviceId: peripheral.id, mcuType, version: VERSION, image: file };
  await jobs.start(job);
  await jobs.settled();
  const [first = 0] = writes;
  // Between n writes lie only n − 1 gaps, so the duration of one write is added.
  const tookMs = (writes.at(-1) ?? 0) - first + WRITE_MS;

  // 65,536 / 244 is 268.6, hence 269 packets. Their pauses are really waited for and not counted
  // as 2,690 ms, because timers fire late.
  const packets = Math.ceil(IMAGE_LENGTH / PACKET_LENGTH);
  const startedAt = performance.now();
  for (let sent = 0; sent < packets; sent += 1) await pause(WRITE_MS);
  return figure(`over Bluetooth, in ${form}`, tookMs, performance.now() - startedAt);
}

const figure = (way: string, tookMs: number, leastMs: number) => ({
  what: `firmware ${way}, against its packets and pauses alone`,
  value: `${(tookMs / leastMs).toFixed(2)} ×`,
  aim: AIM,
});
