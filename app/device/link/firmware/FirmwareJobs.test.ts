/*
 * Runs whole firmware jobs against virtual lights on a virtual radio, on a clock that the tests
 * move. The setup puts a light with its loader on the radio, records the states that the jobs tell
 * and offers a write that lasts until the job has ended. Tests then break links, change answers,
 * silence the light or spoil the image, and look at how the job ended and often at what the light
 * has in its memory.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { sceneStrip } from '../../../../virtual/controllers/models';
import type { VirtualController } from '../../../../virtual/controllers/VirtualController';
import { BlockLoader } from '../../../../virtual/firmware/BlockLoader';
import { hexFileOf, makeImage } from '../../../../virtual/firmware/image';
import type { MakersKeys, RadioLoader } from '../../../../virtual/firmware/RadioLoader';
import { radioLoaderOf } from '../../../../virtual/firmware/radioLoaderOf';
import { SegmentLoader } from '../../../../virtual/firmware/SegmentLoader';
import { VirtualRadio } from '../../../../virtual/radio/VirtualRadio';
import type { FirmwareJobState } from '../../../platform/FirmwareWriter';
import { FirmwareJobs } from './FirmwareJobs';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * loaderKey takes exactly 32 digits for the first two and 14 for the last; any other number ends a
 * job with noKey.
 */
const keys = {
  firstLoader: '000102030405060708090a0b0c0d0e0f',
  secondLoader: 'f0e0d0c0b0a090807060504030201000',
  unlockSequence: 'a1b2c3d4e5f607',
};
const VERSION = 130;
const image = makeImage(VERSION, 40_000);
/**
 * The parts follow each other in the image without gap or overlap, so put together they are the
 * image again, and one comparison serves for both forms.
 */
const segments = [
  { address: 0x1102_0000, data: image.slice(0, 30_000) },
  { address: 0x1fff_4000, data: image.slice(30_000, 32_000) },
  { address: 0x1fff_8000, data: image.slice(32_000) },
];

function light(
  mcuType: number,
  makeLoader: (
    strip: VirtualController,
    keys: MakersKeys,
  ) => RadioLoader | undefined = radioLoaderOf,
) {
  const strip = sceneStrip({ mcuType });
  const radio = new VirtualRadio();
  const peripheral = radio.place(strip, { loader: makeLoader(strip, keys) });
  const jobs = new FirmwareJobs(radio, keys);
  const states: FirmwareJobState[] = [];
  jobs.onState((state) => states.push(state));
  const job = {
    device: 'light',
    deviceId: peripheral.id,
    mcuType,
    version: VERSION,
    image: mcuType === 6 ? image : hexFileOf(segments),
  };
  async function write(change: Partial<typeof job> = {}) {
    await jobs.start({ ...job, ...change });
    const startedAt = Date.now();
    while (jobs.isWritingTo(job.deviceId)) await vi.advanceTimersByTimeAsync(50);
    const tookMs = Date.now() - startedAt;
    await vi.advanceTimersByTimeAsync(3000);
    // Starting a job sets the device's state anew, so the end read here can't be one left over
    // from an earlier write.
    return { end: states.at(-1)?.end, tookMs };
  }
  return { strip, radio, peripheral, jobs, job, states, write };
}

/** Breaks the link each time the light has got so much of its image. */
function breakAt(peripheral: ReturnType<typeof light>['peripheral'], ...shares: number[]) {
  // Counted from the last break, not from the beginning of the image: a share of 0.5 stands for
  // 20,000 bytes in packets of more than 20 bytes.
  let sent = 0;
  peripheral.failsToSend = (packet) => {
    if (packet.length > 20) sent += packet.length;
    const share = shares[0];
    if (share === undefined || sent < share * image.length) return false;
    shares.shift();
    sent = 0;
    peripheral.breakLink();
    return true;
  };
}

it.each([1, 2, 9, 10, 6])(
  'a light with a processor of type %i gets all of its firmware',
  async (mcuType) => {
    const { strip, states, write } = light(mcuType);
    expect(await write()).toMatchObject({ end: 'written' });
    expect(strip.memory.firmware).toEqual(image);
    expect(strip.config.version).toBe(VERSION);
    expect(strip.waitsForFirmware).toBe(false);
    const shares = states.flatMap(({ written }) => written ?? []);
    expect(shares).toEqual(shares.toSorted((one, other) => one - other));
    expect(new Set(shares).size).toBeGreaterThan(8);
  },
);

it.each([1, 10, 6])(
  'a link that breaks at 1, 50 and 99 % leaves no light of type %i dead',
  async (mcuType) => {
    const { strip, peripheral, states, write } = light(mcuType);
    breakAt(peripheral, 0.01, 0.5, 0.99);
    expect(await write()).toMatchObject({ end: 'written' });
    expect(strip.memory.firmware).toEqual(image);
    expect(states.some(({ isAway }) => isAway)).toBe(true);
  },
);

it('links that break count only while they bring the image no further', async () => {
  const patient = light(6, (strip) =>
    Object.assign(new BlockLoader(strip, keys.unlockSequence), { blockLength: 1000 }),
  );
  // 15 breaks are more than the 10 links that a job allows without progress. Each comes after
  // 2,000 bytes, enough to finish a block of 1,000, so the share grows and the count goes back to
  // 0.
  breakAt(patient.peripheral, ...Array(15).fill(0.05));
  expect(await patient.write()).toMatchObject({ end: 'written' });
  expect(patient.strip.memory.firmware).toEqual(image);

  const { peripheral, write } = light(1);
  // Here the share doesn't grow past what the first such link reached, so the count gets to 10
  // before the breaks run out.
  breakAt(peripheral, ...Array(15).fill(0.05));
  expect(await write()).toMatchObject({ end: 'gone' });
});

it('a light that answers wrongly in the middle is written anew, or told of', async () => {
  const makeLoader = (strip: VirtualController) => {
    const loader = new SegmentLoader(strip, { key: keys.firstLoader });
    loader.answers.set(2, [0x68, 0x87]).set(4, [0, 0x13]);
    return loader;
  };
  const patient = light(1, makeLoader);
  expect(await patient.write()).toMatchObject({ end: 'written' });
  expect(patient.strip.memory.firmware).toEqual(image);

  const { strip, peripheral, write } = light(6);
  // Status 9 is neither 0 nor 0xff, so each link ends as refused, and the third refusal ends the
  // job.
  peripheral.arrange = (answers) =>
    answers.map((answer) => (answer[0] === 0x90 ? Uint8Array.of(0x90, 0, 9) : answer));
  expect(await write()).toMatchObject({ end: 'refused' });
  expect(strip.waitsForFirmware).toBe(true);
  peripheral.arrange = (answers) => answers;
  // Refusals are counted per job, so this one starts from none and can finish what the light still
  // waits for.
  expect(await write()).toMatchObject({ end: 'written' });
  expect(strip.memory.firmware).toEqual(image);
});

it('older loaders answer only after twice as many packets', async () => {
  const makeLoader = (strip: VirtualController) =>
    new SegmentLoader(strip, { key: undefined, packetsOfBlock: 32 });
  const { strip, write } = light(10, makeLoader);
  expect(await write()).toMatchObject({ end: 'written' });
  expect(strip.memory.firmware).toEqual(image);
});

it('nothing is said to a light whose image or key is of no use', async () => {
  const { strip, jobs, write } = light(1);
  expect(await write({ image: hexFileOf(segments).slice(0, -20) })).toMatchObject({
    end: 'damaged',
  });
  const wrongKey = new FirmwareJobs(new VirtualRadio(), { ...keys, firstLoader: 'ff' });
  // The image given here isn't in hexadecimal form, yet the end is noKey: the key is looked at
  // before the image.
  await wrongKey.start({ device: 'light', deviceId: '1', mcuType: 1, version: 1, image });
  await vi.advanceTimersByTimeAsync(0);
  expect(await wrongKey.states()).toEqual([{ device: 'light', isAway: false, end: 'noKey' }]);
  expect(await jobs.states()).toEqual([{ device: 'light', isAway: false, end: 'damaged' }]);
  expect(strip.waitsForFirmware).toBe(false);
});

// writeImage counts on limits that were checked before: a block length of 0 would keep it looping
// without sending, and a start behind the end would let it return at once as if all were written.
it.each([
  ['blocks of no length', { blockLength: 0 }],
  ['packets without room for data', { packetLength: 10 }],
  ['a beginning behind the end', { startsAt: image.length + 1 }],
])('a loader that wants %s gets nothing', async (_, wish) => {
  const makeLoader = (strip: VirtualController) => {
    return Object.assign(new BlockLoader(strip, keys.unlockSequence), wish);
  };
  const { strip, write } = light(6, makeLoader);
  expect(await write()).toMatchObject({ end: 'refused' });
  expect(strip.waitsForFirmware).toBe(false);
});

it('a light that has lost its power is waited for, and given up in the end', async () => {
  const { strip, peripheral, states, write } = light(1);
  breakAt(peripheral, 0.3);
  const written = write();
  while (!states.some(({ written: share = 0 }) => share > 0.2)) {
    await vi.advanceTimersByTimeAsync(10);
  }
  // Links that never open don't count towards the 10, so it is the three minutes without a sign of
  // the light that end the job.
  strip.silent = true;
  expect(await written).toMatchObject({ end: 'gone' });
  expect(states.at(-1)?.written).toBeGreaterThan(0.2);

  strip.silent = false;
  expect(await write()).toMatchObject({ end: 'written' });
  expect(strip.memory.firmware).toEqual(image);
});

it('a host that waits for its lights waits for one that begins meanwhile, too', async () => {
  const { radio, jobs, job } = light(6);
  const next = sceneStrip({ mcuType: 6, mac: 'A0B0C0D0E0F1' });
  const { id } = radio.place(next, { loader: radioLoaderOf(next, keys) });
  await jobs.start(job);
  // Asked for while only the first job runs, and the memory is read once it resolves: had it
  // waited for that job alone, the second light could still be without its whole image.
  const whenSettled = jobs.settled().then(() => next.memory.firmware);
  await jobs.start({ ...job, device: 'next', deviceId: id });
  while (jobs.isWriting) await vi.advanceTimersByTimeAsync(50);
  expect(await whenSettled).toEqual(image);
});
