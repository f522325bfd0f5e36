/*
 * Runs the connection logic against virtual controllers in a simulated home, with a clock that the
 * tests move by hand. The cases go from opening a way, with its retries, lost packets and
 * cancelled attempts, to an open session: heartbeats, lost answers and a controller that changes
 * its address. Several of them check the order in which commands leave while the link is still
 * being made or replaced. Most time limits are derived from the constants of the session and the
 * transport, so they move along with those.
 */
import { runInAction, when } from 'mobx';
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import { setLogPrinter } from '../../base/log';
import { DeviceConnectionException, DeviceNotOnlineException } from '../command/DeviceExceptions';
import { HEARTBEAT_ANSWER_MS, HEARTBEAT_PERIOD_MS } from '../link/transports/LanTransport';
import { COMMAND_PORT, lanMagic } from '../protocol';
import { connect } from './connect';
import { OPEN_TIMEOUT_MS, RETRY_PAUSE_MS } from './DeviceSession';
import { home, soon } from './sessionFixture';

beforeEach(() => {
  // Elapsed time is measured with `performance.now()`, which therefore has to follow the fake
  // clock like the timers do.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function connected(strip = tarnelStrip()) {
  const house = home();
  const controller = await house.find(strip);
  await soon(controller.connect());
  return { ...house, strip, controller, device: controller.device };
}

it('tries a silent controller three times, and finds it when it is back', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  strip.silent = true;
  const log: string[] = [];
  setLogPrinter((line) => log.push(line));
  onTestFinished(() => setLogPrinter(() => undefined));
  const startedAt = performance.now();
  await expect(soon(controller.connect())).rejects.toThrow(DeviceConnectionException);
  // Three attempts with a pause only between them: 3 × 5000 + 2 × 500 = 16,000 ms.
  const tries = 3 * OPEN_TIMEOUT_MS + 2 * RETRY_PAUSE_MS;
  expect(performance.now() - startedAt).toBeGreaterThanOrEqual(tries);
  expect(performance.now() - startedAt).toBeLessThan(tries + 100);
  expect(controller.device.link).toBe('disconnected');
  // A failed attempt logs two lines. The comma after "times" picks the one with `asyncMap`; the
  // other has a full stop there.
  const told = log.filter((line) => /failed in \d times,|stop reconnect/.test(line));
  // The match ends at the first character that is neither a letter, a bracket, a hash nor a space,
  // which cuts off counts, errors and the arrows.
  expect(told.map((line) => /#[a-zA-Z()# ]+/.exec(line)?.[0].trim())).toEqual([
    ...Array(3).fill('#connect()#asyncMap()'),
    '#stop reconnect',
  ]);

  strip.silent = false;
  await soon(controller.connect());
  expect(controller.device).toMatchObject({ link: 'ready', linkKind: 'lan' });
});

it('gives a light that somebody waits for three attempts', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  strip.silent = true;
  // This is 11,000 ms: two attempts of 5000 ms and the pause of 500 ms after each are over by
  // then, so the third one finds the strip awake.
  setTimeout(() => {
    strip.silent = false;
  }, 2.2 * OPEN_TIMEOUT_MS);
  await soon(connect({ kind: 'single', controller }));
  expect(controller.device.link).toBe('ready');
});

it('a light in the Wi-Fi is opened there, also when the radio has heard it first', async () => {
  const { find, see, lan } = home();
  const wall = voskerMatrix();
  const controller = await find(wall, { over: ['bluetooth', 'lan'] });
  const { device } = controller;
  const open = async (isNew = false, whileOpening = () => {}) => {
    await soon(controller.disconnect());
    const opening = connect({ kind: 'single', controller }, { isNew });
    // `whileOpening` runs 100 ms into the attempt, well within the 500 ms that a quick try of the
    // local network may take.
    await vi.advanceTimersByTimeAsync(100);
    whileOpening();
    await soon(opening);
    return device.linkKind;
  };
  device.reachable.delete('lan');
  expect(await open(false, () => see(device, wall))).toBe('lan');
  expect(await open()).toBe('lan');
  expect(await open(true), 'Only the radio tells the password of a new light').toBe('bluetooth');

  await lan.unplug(wall);
  const startedAt = performance.now();
  expect(await open()).toBe('bluetooth');
  // A full attempt of 5000 ms in the local network would break this limit; a quick one of 500 ms
  // leaves time for the radio.
  expect(performance.now() - startedAt).toBeLessThan(2000);
});

it('connects to one that is slow and to one whose answers get lost', async () => {
  const slow = tarnelStrip();
  slow.delayMs = 2000;
  expect((await connected(slow)).device.link).toBe('ready');

  const lossy = tarnelStrip();
  let packets = 0;
  // Loses the packets counted 0, 3, 6 and so on, so even the first one has to be repeated.
  lossy.loses = () => packets++ % 3 === 0;
  expect((await connected(lossy)).device.link).toBe('ready');
});

it.each([
  ['its proof', 1],
  ['its report', 3],
])('a Bluetooth light is there soon, though %s got lost', async (_, lost) => {
  const strip = tarnelStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  let packets = 0;
  // Counting starts at 0: a `lost` of 1 drops the second packet, 3 the fourth.
  strip.loses = () => packets++ === lost;
  const startedAt = performance.now();
  await soon(controller.connect());
  expect(controller.device.link).toBe('ready');
  // Less than the 5000 ms for opening, so the loss has to be made good without waiting for that
  // timeout.
  expect(performance.now() - startedAt).toBeLessThan(3000);
});

it('is not online without a way to it', async () => {
  const controller = await home().find(tarnelStrip());
  controller.device.reachable.clear();
  // `connect` starts with this exception as its failure and throws it when there is nothing to
  // try. Errors that aren't connection exceptions would come out wrapped.
  await expect(soon(controller.connect({ opensOnly: true }))).rejects.toThrow(
    DeviceNotOnlineException,
  );
  await expect(controller.operations.turnOnOff(false)).rejects.toThrow(
    'The device must be connected first',
  );
  // The refused command must not leave the phone believing that the light is off.
  expect(controller.device.config.ports.get(1)?.isLightOn).toBe(true);
});

it('an attempt that nobody wants any more ends at once and leaves nothing open', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  strip.silent = true;
  // The expectation is attached at once, so that the rejection is handled whenever it comes. The
  // second call takes the place of this attempt, yet its caller gets the outcome of the second,
  // "left", and not the news of being replaced.
  const first = expect(controller.connect()).rejects.toThrow('left');
  await vi.advanceTimersByTimeAsync(100);
  const ending = new AbortController();
  const second = expect(controller.connect({}, ending.signal)).rejects.toThrow('left');
  expect(controller.device.link).toBe('connecting');
  ending.abort(new Error('left'));
  await Promise.all([first, second]);
  expect(controller.device.link).toBe('disconnected');
  // A signal that is already aborted ends the call before any attempt is made.
  await expect(controller.connect({}, ending.signal)).rejects.toThrow('left');

  strip.silent = false;
  // The strip listens again, so a retry left over from the cancelled attempts would show up in
  // `received` within this minute.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(strip.received).toEqual([]);
  await soon(controller.connect());
  expect(controller.device.link).toBe('ready');
});

it('keeps a silent line open by heartbeats, and notices when the controller has gone', async () => {
  const { strip, device } = await connected();
  await vi.advanceTimersByTimeAsync(10 * HEARTBEAT_PERIOD_MS);
  expect(device.link).toBe('ready');

  strip.silent = true;
  // The first unanswered heartbeat alone must not end the session; only after a second answer time
  // has passed is the controller taken for gone.
  await vi.advanceTimersByTimeAsync(HEARTBEAT_PERIOD_MS + HEARTBEAT_ANSWER_MS);
  expect(device.link).toBe('ready');
  await vi.advanceTimersByTimeAsync(HEARTBEAT_ANSWER_MS);
  expect(device.link).toBe('disconnected');
});

it('notices within seconds when someone uses a controller that has gone', async () => {
  const { strip, controller, device } = await connected();
  await vi.advanceTimersByTimeAsync(20_000);
  strip.silent = true;
  // The command doesn't fail although nobody answers it. The loss shows in the link, after two
  // answer times instead of at the next regular heartbeat.
  await soon(controller.operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(2 * HEARTBEAT_ANSWER_MS);
  expect(device.link).toBe('disconnected');
});

it('one lost answer fails the request and not the session', async () => {
  const { strip, controller, device } = await connected();
  // Replaces itself on its first call, so exactly one packet is lost.
  strip.loses = () => {
    strip.loses = () => false;
    return true;
  };
  await expect(soon(controller.request('identify', [1]))).rejects.toThrow(
    'TimeoutException after 0:00:07.000000',
  );
  // `doubt` ends a link only if its transport can't check for a sign of life. Here the strip
  // answers again, so the session has to outlast the failed request.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(device.link).toBe('ready');
});

it('goes on with a controller that has a new address, without being told', async () => {
  const { lan, see, strip, controller, device } = await connected();
  await lan.plugIn(strip, '10.0.0.99');
  // The new address triggers the session's reaction, which opens the new connection before it
  // closes the old one.
  see(device, strip);
  await vi.advanceTimersByTimeAsync(100);
  await soon(controller.operations.setLfxSpeed(3));
  await vi.advanceTimersByTimeAsync(100);
  // Exactly one: the change of address must neither swallow the command nor send it twice.
  expect(strip.receivedOf('setLfxSpeed')).toHaveLength(1);
  expect(device.link).toBe('ready');
});

it('a drag goes on at the new address: what still waited for its turn at the old one comes, too', async () => {
  const { lan, see, strip, controller, device } = await connected();
  await lan.plugIn(strip, '10.0.0.99');
  see(device, strip);
  // No time passes between the new address and these steps, so they are asked while the session is
  // still moving.
  const steps = [0.2, 0.4, 0.6].map((value) => controller.operations.setLightsBrightness(value));
  await soon(Promise.all(steps));
  await vi.advanceTimersByTimeAsync(1000);
  for (const { config } of [device, strip]) {
    expect(config.ports.get(1)?.lfx.brightness).toBeCloseTo(0.6, 2);
  }
});

it.each([
  ['is being reached', 10],
  ['tells how it is', 250],
])(
  'what is asked of a light that %s comes in that order, whoever else connects it',
  async (_, ms) => {
    const strip = tarnelStrip();
    strip.delayMs = 100;
    const controller = await home().find(strip, { over: ['bluetooth'] });
    const { operations, device } = controller;
    const connecting = controller.connect();
    const first = operations.setLightsBrightness(0.4);
    // Takes the place of the first attempt. The work of the old one then ends with the outcome of
    // the newer, so what waits for it keeps its place ahead of `second`.
    const again = controller.connect({ isUnlocked: true });
    await vi.advanceTimersByTimeAsync(ms);
    expect(device.link).not.toBe('ready');
    const second = operations.setLightsBrightness(0.8);
    await soon(Promise.all([connecting, first, again, second]));
    await vi.advanceTimersByTimeAsync(1000);
    expect(strip.config.ports.get(1)?.lfx.brightness).toBeCloseTo(0.8, 2);
  },
);

it('what waited for a light comes before what is asked as soon as it is ready', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  const { operations, device } = controller;
  const told = listenTo(strip);
  const connecting = controller.connect();
  const first = operations.setLightsBrightness(0.4);
  // Runs in the very moment the link turns ready, when `first` may not have left yet. `proven`
  // stays undefined while an earlier command waits, so the speed has to queue behind the
  // brightness.
  when(
    () => device.link === 'ready',
    () => void operations.setLfxSpeed(3),
  );
  await soon(Promise.all([connecting, first]));
  await vi.advanceTimersByTimeAsync(1000);
  expect(told().map(([command]) => command)).toEqual(['setBrightness', 'setLfxSpeed']);
});

it('a question that a light could no longer answer is asked again at its new address', async () => {
  const { lan, see, strip, controller, device } = await connected();
  await lan.plugIn(strip, '10.0.0.99');
  see(device, strip);
  await soon(controller.readConfiguration());
  expect(device.link).toBe('ready');
});

it.each([
  ['it is nowhere', undefined],
  ['it does not answer elsewhere yet', '10.0.0.99'],
])('never drives the controller that has got the address of another; %s', async (_, newAddress) => {
  const { lan, find, strip, controller, device } = await connected();
  const address = lan.addressOf(strip);
  await lan.unplug(strip);
  const other = tarnelStrip();
  await find(other);
  await lan.plugIn(other, address);
  runInAction(() => {
    if (newAddress) device.addresses.set('lan', newAddress);
    else device.addresses.delete('lan');
  });
  // Without an address the session gives up at once. With a new one that nobody answers at, it
  // tries for this long before it leaves the old address, which now belongs to `other`.
  await vi.advanceTimersByTimeAsync(OPEN_TIMEOUT_MS);
  await expect(controller.operations.turnOnOff(false)).rejects.toThrow('connected first');
  expect(device.link).toBe('disconnected');
  expect(other.isOn).toBe(true);
});

it('believes only the controller itself', async () => {
  const { network, controller, device, strip } = await connected();
  const forged = Uint8Array.from([...lanMagic, 146, 17, 0, 0, 0, 0]);
  const stranger = await network.join('10.0.0.66').openUdp({ port: COMMAND_PORT });
  // Keeps the request open for a second, so that the forged packets arrive before the true answer.
  strip.delayMs = 1000;
  const info = controller.request('getNetworkInfo');
  // Tries the eight ports from 49152 to 49159, as the test doesn't ask which one the session uses.
  for (let port = 49_152; port < 49_160; port += 1) await stranger.send([forged], '10.0.0.2', port);
  expect(await soon(info)).not.toHaveLength(0);
  expect(device.link).toBe('ready');
});
