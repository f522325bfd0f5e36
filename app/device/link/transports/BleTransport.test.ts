/*
 * Checks Bluetooth links to virtual controllers from connecting to loss: fallback to the network,
 * timeouts, failed packets, firmware, the mesh service and lights of the first generation. Most
 * tests get a strip from `near` or `connected` and then disturb its virtual peripheral, through
 * hooks such as `failsToSend`, `arrange` and `characteristics`, or the radio itself. They then
 * compare what the app believes, in `device`, with what the strip really holds.
 */
import { autorun } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { sennikLight, tarnelStrip } from '../../../../virtual/controllers/models';
import type { VirtualPeripheral } from '../../../../virtual/radio/VirtualPeripheral';
import { BluetoothError, DEVICE_UNREACHABLE } from '../../../platform/Bluetooth';
import {
  DeviceDisconnectedException,
  DeviceNotOnlineException,
  DeviceVerifyException,
} from '../../command/DeviceExceptions';
import { lfxOfPort } from '../../operations/lightsConfig';
import type { LinkState } from '../../records/Device';
import { ConnectionKeeper } from '../../session/ConnectionKeeper';
import { OPEN_TIMEOUT_MS } from '../../session/DeviceSession';
import { sendFirmwareImage } from '../../session/sendFirmwareImage';
import { type FindOptions, home, soon } from '../../session/sessionFixture';
import { BleTransport } from './BleTransport';
import { meshProfile } from './gatt';

// Timeouts and pauses run on a fake clock, so nothing moves on unless a test advances it.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** A strip near the phone. */
async function near(options: FindOptions = { over: ['bluetooth'] }) {
  const house = home();
  const strip = tarnelStrip();
  const controller = await house.find(strip, options);
  const peripheral = house.radio.peripheralOf(strip) as VirtualPeripheral;
  return { ...house, strip, controller, peripheral, device: controller.device };
}

/**
 * Asserts the link kind as well, so a test can't pass over another link by mistake.
 */
async function connected(options?: FindOptions) {
  const met = await near(options);
  await soon(met.controller.connect());
  expect(met.device).toMatchObject({ link: 'ready', linkKind: 'bluetooth' });
  return met;
}

it('a link that breaks in the middle of a command fails it, and is made again', async () => {
  // An MTU of 23 leaves 20 bytes for each write, so the name of 33 characters can't fit into one
  // packet.
  const { strip, controller, peripheral, device } = await connected({
    over: ['bluetooth'],
    mtu: 23,
  });
  const locate = vi.fn();
  const keeper = new ConnectionKeeper({ kind: 'single', controller }, { locate });
  const stop = keeper.watch();
  const name = 'A name that takes several packets';
  let packets = 0;
  // Returning false lets the write itself pass, so the broken link is the only cause of failure.
  // The count runs on past 2, so the link breaks once and the second rename gets through.
  peripheral.failsToSend = () => {
    packets += 1;
    if (packets === 2) peripheral.breakLink();
    return false;
  };
  await expect(soon(controller.operations.rename(name))).rejects.toThrow(
    DeviceDisconnectedException,
  );
  // The app must not show a name that the strip never took.
  expect(device.name).toBe(strip.name);
  expect(device.isConnected).toBe(false);

  // Nobody calls `connect` here: the keeper has to make the link again by itself.
  await vi.advanceTimersByTimeAsync(5000);
  expect(device.isConnected).toBe(true);
  await soon(controller.operations.rename(name));
  expect(strip.name).toBe(name);
  stop();
});

it('a dragged slider leaves no queue behind, and the last value holds', async () => {
  const { strip, controller, peripheral } = await connected();
  // A write takes 30 ms and a new value comes every 10 ms, so sending all 100 would take about 3
  // seconds, against 1 second of dragging.
  peripheral.writeMs = 30;
  const power = controller.operations.turnOnOff(false);
  const moves: Promise<void>[] = [];
  for (let step = 1; step <= 100; step += 1) {
    moves.push(controller.operations.setLightsBrightness(step / 100));
    await vi.advanceTimersByTimeAsync(10);
  }
  const released = performance.now();
  await soon(Promise.all([power, ...moves]));
  // Only a few writes may still be under way when the slider is let go. A queue of every value
  // would need some 2 seconds more.
  expect(performance.now() - released).toBeLessThan(250);

  const levels = strip.receivedOf('setBrightness').map(({ args }) => args[1]);
  // The last step is 100 / 100, full brightness, which arrives as 255. Values in between may be
  // dropped, but this one may not.
  expect(levels.at(-1)).toBe(255);
  expect(levels.length).toBeLessThan(12);
  // Levels that only rise show that no older value was sent after a newer one.
  expect(levels).toEqual(levels.toSorted((one, other) => (one ?? 0) - (other ?? 0)));
  // The power command was given before the first move, and must neither be dropped with the
  // skipped values nor undone by them.
  expect(strip.isOn).toBe(false);
});

it('tries a packet that has not left once more, and then tells the user', async () => {
  const { strip, controller, peripheral, device } = await connected();
  let failures = 1;
  // The count is compared before it is lowered: with 1, the first attempt fails and the next
  // passes.
  peripheral.failsToSend = () => failures-- > 0;
  await soon(controller.operations.setLfxSpeed(3));
  expect(strip.config.ports.get(1)?.lfx.speed).toBe(3);

  // Now the repeated attempt fails too, so the error comes through. The app keeps speed 3, and the
  // link stays up because a packet that wasn't sent doesn't end it.
  failures = 2;
  await expect(soon(controller.operations.setLfxSpeed(9))).rejects.toThrow('not sent');
  expect(lfxOfPort(device.config).speed).toBe(3);
  expect(device.link).toBe('ready');
});

it.each([23, 188])('a firmware image arrives whole with an MTU of %i', async (mtu) => {
  const { strip, controller } = await connected({ over: ['bluetooth'], mtu });
  // Each element keeps the low 8 bits, so index 37 gives 259 - 256 = 3. Neighbouring bytes differ,
  // which makes a lost or swapped piece show.
  const image = Uint8Array.from({ length: 2500 }, (_, index) => index * 7);
  await soon(sendFirmwareImage(controller, { version: 1, data: image }));
  expect(strip.memory.firmware).toEqual(image);
});

it('a radio that says it has no room for anything still carries a packet', async () => {
  const { radio, strip, controller } = await near();
  // The transport raises a grant of 0 to `SMALLEST_MTU`; pieces of length 0 would never use up the
  // data.
  vi.spyOn(radio, 'requestMtu').mockResolvedValue(0);
  await soon(controller.connect());
  await soon(controller.operations.setLfxSpeed(3));
  expect(strip.config.ports.get(1)?.lfx.speed).toBe(3);
});

it('goes over the network when the radio does not reach, and back over the radio', async () => {
  const { lan, strip, controller, peripheral, device } = await near({ over: ['bluetooth', 'lan'] });
  peripheral.carryAway();
  const start = performance.now();
  await soon(controller.connect());
  expect(device.linkKind).toBe('lan');
  // Leaves room for one opening step to time out on the radio, plus a second for the network.
  expect(performance.now() - start).toBeLessThan(OPEN_TIMEOUT_MS + 1000);

  await controller.disconnect();
  peripheral.bringBack();
  // With the network gone, the radio is the only way left, so the result can't come from a
  // remembered choice of `lan`.
  await lan.unplug(strip);
  await soon(controller.connect());
  expect(device.linkKind).toBe('bluetooth');
});

it('whose link another phone has is known as soon as it refuses', async () => {
  const { radio, controller, device } = await near();
  const heldBy = { phone: 'iPhone' };
  // This code is the one that the transport turns into `DeviceNotOnlineException`, taking `heldBy`
  // from the details. Other errors pass through unchanged.
  const refusal = new BluetoothError(DEVICE_UNREACHABLE, 'in use', heldBy);
  vi.spyOn(radio, 'connect').mockRejectedValue(refusal);
  await expect(soon(controller.connect())).rejects.toThrow(DeviceNotOnlineException);
  expect(device.heldBy).toEqual(heldBy);
});

it('a link over which nothing is answered gives way to the next, and fails when it is the only one', async () => {
  const { controller, peripheral, device } = await near({ over: ['bluetooth', 'lan'] });
  // The strip still accepts the link and the writes, but no packet of its answers comes back.
  peripheral.arrange = () => [];
  const links: LinkState[] = [];
  // `autorun` runs at once, so the first entry is the state before connecting and is cut off
  // below. A 'disconnected' between the two attempts would make the set differ.
  const stop = autorun(() => links.push(device.link));
  await soon(controller.connect());
  expect(device.linkKind).toBe('lan');
  // Whoever waits for a device that nobody connects must not cut in.
  expect(new Set(links.slice(1))).toEqual(new Set(['connecting', 'open', 'ready']));
  stop();

  await controller.disconnect();
  await expect(soon(controller.connect({ kind: 'bluetooth' }))).rejects.toThrow('Timeout');
  expect(device.link).toBe('disconnected');
});

it('a light that is reached and says nothing is given up after about 15 seconds', async () => {
  const { controller, peripheral } = await near();
  peripheral.arrange = () => [];
  const startedAt = performance.now();
  await expect(soon(controller.connect())).rejects.toThrow('Timeout');
  expect(performance.now() - startedAt).toBeLessThan(17_000);
});

const advertised = { bootMode: false, mcuType: undefined, role: undefined, groupIndex: 0 };
const advertisedOn = { ...advertised, powerKnown: true, powerOn: true, level: 0 };

it('what was done with a light holds over what it told everyone before', async () => {
  const { controller, device } = await near();
  // The advertisement says that the light is on. The command given later must win, even after the
  // link has ended.
  device.status = advertisedOn;
  await soon(controller.connect());
  await soon(controller.operations.turnOnOff(false));
  await soon(controller.disconnect());
  expect(device.isLightOn).toBe(false);
});

it('shows what a light brings back by itself, such as the brightness of a scene', async () => {
  const { strip, controller, device } = await connected();
  await soon(controller.operations.setLfxMode('recScene', 3));
  // Changed on the strip directly, as a scene would do it, so the app can learn of it only from
  // the strip.
  for (const { lfx } of strip.config.ports.values()) lfx.brightness = 0.2;
  await vi.advanceTimersByTimeAsync(1000);
  expect(lfxOfPort(device.config).brightness).toBeCloseTo(0.2, 2);
});

it.each([
  ['', undefined],
  [' though it once told that it works', advertisedOn],
])('a controller that waits for firmware%s takes no commands', async (_, status) => {
  const { controller, peripheral, device } = await near();
  // Without a service for commands, but with one that names a loader, opening succeeds and leaves
  // the transport without a path. Each later command is refused for that reason.
  peripheral.characteristics = { '5833FF01-9B8B-5191-6142-22A4536EF123': [] };
  device.status = status;
  await soon(controller.connect());
  expect(device).toMatchObject({ link: 'open', needsFirmware: true });
  await expect(soon(controller.operations.turnOnOff(false))).rejects.toThrow('takes no commands');
});

it('says what keeps a link from being made, and leaves none half open', async () => {
  const { radio, peripheral } = await near();
  const open = () => soon(new BleTransport(radio, peripheral.id).open(OPEN_TIMEOUT_MS));
  const { characteristics } = peripheral;
  // This service is neither for commands nor a loader's, so `open` rejects, and has closed the
  // link by then.
  peripheral.characteristics = { '180a': ['2a29'] };
  await expect(open()).rejects.toThrow('no service for commands');
  expect(peripheral.isConnected).toBe(false);
  peripheral.characteristics = characteristics;

  peripheral.carryAway();
  await expect(open()).rejects.toThrow(DeviceNotOnlineException);
  peripheral.bringBack();

  // The loss comes while the link is still being made, so it must reject `open` itself.
  setTimeout(() => peripheral.breakLink(), 500);
  await expect(open()).rejects.toThrow(DeviceDisconnectedException);

  const given = new BleTransport(radio, peripheral.id);
  // The expectation is attached before `close`, so the rejection already has a handler when it
  // comes.
  const opened = expect(given.open(OPEN_TIMEOUT_MS)).rejects.toThrow(DeviceDisconnectedException);
  await given.close();
  await opened;
  // Waits out a whole step, so that a connection finishing late, after `close`, would be noticed.
  await vi.advanceTimersByTimeAsync(OPEN_TIMEOUT_MS);
  expect(peripheral.isConnected).toBe(false);

  radio.setPower(false);
  await expect(open()).rejects.toThrow('Bluetooth is off');
});

it('reaches the mesh through a service of its own, and hears only what that says', async () => {
  const { radio, peripheral, strip } = await near();
  const [toMesh, fromMesh] = ['2ADD', '2ADE'];
  peripheral.characteristics = { '1828': [toMesh, fromMesh] };
  // The mesh profile makes the transport look for the mesh's service and characteristics instead
  // of the usual ones.
  const link = new BleTransport(radio, peripheral.id, meshProfile);
  await soon(link.open(OPEN_TIMEOUT_MS));
  const heard: number[][] = [];
  link.onPacket((packet) => heard.push([...packet]));
  await soon(link.send([Uint8Array.of(0x53, 80, 0, 1, 0, 1, 0)]));
  await vi.advanceTimersByTimeAsync(10);
  expect(strip.isOn).toBe(false);
  // Comparing the whole list also shows that no other packet was passed on.
  expect(heard).toEqual([[0x53, 80, 0, 1, 0, 0]]);
});

it('switching Bluetooth off ends the link', async () => {
  const { radio, device } = await connected();
  // Nothing is awaited after this, so the link has to be marked as ended within the same call.
  radio.setPower(false);
  expect(device.link).toBe('disconnected');
});

it('drives a light of the first generation in its own language, and no further', async () => {
  const { find, radio } = home();
  const light = sennikLight();
  Object.assign(light.config.ports.get(1)?.lfx ?? {}, { modeType: 'solidColor', brightness: 0.4 });
  const controller = await find(light, { over: ['bluetooth'], mtu: 23 });
  const peripheral = radio.peripheralOf(light) as VirtualPeripheral;
  // Puts a foreign packet in front and delivers the answer's packets last to first, so the app can
  // rely neither on their order nor on each one belonging to the answer.
  peripheral.arrange = (answer) => [Uint8Array.of(96, 14), ...answer.toReversed()];
  await soon(controller.connect());
  const { device, operations } = controller;
  expect(device.link).toBe('ready');
  expect(lfxOfPort(device.config)).toMatchObject({ modeType: 'solidColor', brightness: 0.4 });

  await soon(operations.turnOnOff(false));
  expect(light.isOn).toBe(false);
  expect(device.isLightOn).toBe(false);
  await expect(soon(operations.setStartupState('lightOn'))).rejects.toThrow('Unsupported');
  // The refused startup command is missing from this list: it fails in the app before anything is
  // sent.
  expect(light.received.map(({ command }) => command)).toEqual([
    'verify',
    'getCompositionData',
    'turnOnOff',
  ]);
});

it('does not talk to a light that is not genuine', async () => {
  const { find, radio } = home();
  const light = sennikLight();
  const controller = await find(light, { over: ['bluetooth'] });
  const peripheral = radio.peripheralOf(light) as VirtualPeripheral;
  // Flips the lowest bit of the third byte in every packet, so 0x10 becomes 0x11 there. The answer
  // keeps its length and order but no longer passes verification.
  peripheral.arrange = (answer) =>
    answer.map((bytes) => bytes.map((byte, at) => byte ^ +(at === 2)));
  await expect(soon(controller.connect())).rejects.toThrow(DeviceVerifyException);
  // A failed verification must also end the link, not just reject.
  expect(peripheral.isConnected).toBe(false);
});
