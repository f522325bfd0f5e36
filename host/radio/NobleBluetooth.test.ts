/*
 * Drives `NobleBluetooth` against `FakeNoble`, partly through the app's own scanner and device
 * controller, so that the whole way from advertisement to command is covered. Each test begins
 * with `found`, which places one strip and scans until it is reported. Time is faked, so waits of
 * seconds or an hour pass at once, but only when a test moves the clock or uses `soon`.
 */
import { EventEmitter } from 'node:events';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { discoveryOn } from '../../app/device/discovery/discoveryFixture';
import { BleTransport } from '../../app/device/link/transports/BleTransport';
import { DeviceController } from '../../app/device/session/DeviceController';
import { soon } from '../../app/device/session/sessionFixture';
import { DEVICE_UNREACHABLE, RADIO_ACCESS_REFUSED } from '../../app/platform/Bluetooth';
import { sceneStrip } from '../../virtual/controllers/models';
import { SimulatedNetwork } from '../../virtual/SimulatedNetwork';
import { FakeNoble } from './FakeNoble';
import { NobleBluetooth, REPORT_MS } from './NobleBluetooth';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** A strip that the app has found over the radio of this machine. */
async function found() {
  const noble = new FakeNoble();
  const strip = sceneStrip();
  const peripheral = noble.place(strip);
  const bluetooth = new NobleBluetooth(async () => noble.asNoble);
  const { scanner, manager } = discoveryOn(new SimulatedNetwork().join('10.0.0.2'), bluetooth);
  const scan = scanner.startScan('test');
  // Found devices are passed on by a timer, not when they are heard, so the first report comes
  // after a full `REPORT_MS`.
  await vi.advanceTimersByTimeAsync(REPORT_MS + 10);
  const [device] = manager.seen;
  if (!device) throw new Error('not found');
  return { noble, strip, peripheral, bluetooth, scanner, scan, manager, device };
}

it('finds a light, switches it, and goes on looking for others', async () => {
  const { noble, strip, peripheral, bluetooth, scan, device } = await found();
  expect(device).toMatchObject({ name: strip.name, usableKinds: ['bluetooth'], rssi: -50 });
  const controller = new DeviceController(device, {
    bluetooth: ({ address }) => new BleTransport(bluetooth, address),
  });
  await soon(controller.connect());
  expect(device.link).toBe('ready');
  // The fake throws when a write begins during another, so the packets of these two requests have
  // to go out one after the other.
  await soon(
    Promise.all([controller.operations.turnOnOff(false), controller.request('identify', [1])]),
  );
  expect(strip.isOn).toBe(false);

  // Connecting has ended the scan of the fake; `connect` starts it again when it is through.
  expect(noble.isScanning).toBe(true);
  scan.stop();
  // No time has to pass, but `stopDiscovery` waits for promises before it reaches the radio.
  await vi.advanceTimersByTimeAsync(0);
  expect(noble.isScanning).toBe(false);

  // The event is emitted at once, so the link shows the loss without the clock moving.
  peripheral.drop('out of reach');
  expect(device.link).toBe('disconnected');
  await soon(controller.connect());
  await soon(controller.disconnect());
  expect(peripheral.state).toBe('disconnected');
});

it('a connection that takes too long or is given up leaves nothing behind', async () => {
  const { bluetooth, peripheral } = await found();
  const { id } = peripheral;
  peripheral.isDeaf = true;
  // The expectation is attached before the clock moves, so the rejection finds a handler when it
  // comes.
  const late = expect(bluetooth.connect(id, 5000)).rejects.toMatchObject({
    code: DEVICE_UNREACHABLE,
  });
  await vi.advanceTimersByTimeAsync(5000);
  await late;
  peripheral.isDeaf = false;

  // `disconnect` withdraws the attempt while `connect` still waits for the radio. The peripheral
  // isn't connecting yet, so there is nothing to cancel: `connect` has to notice by itself that it
  // is no longer wanted.
  const givenUp = expect(bluetooth.connect(id, 5000)).rejects.toThrow();
  await bluetooth.disconnect(id);
  await givenUp;
  await vi.advanceTimersByTimeAsync(5000);
  expect(peripheral.state).toBe('disconnected');

  await soon(bluetooth.connect(id, 5000));
  // Not awaited, so that the next `connect` meets a peripheral that is still disconnecting. It has
  // to wait for the end of the old connection before it begins the new one.
  const leaving = bluetooth.disconnect(id);
  await soon(bluetooth.connect(id, 5000));
  await leaving;
  expect(peripheral.state).toBe('connected');
});

it('goes on for weeks: strangers are forgotten, and a search that another program ended begins anew', async () => {
  const { noble, peripheral, bluetooth } = await found();
  await soon(bluetooth.connect(peripheral.id, 5000));
  for (let phone = 0; phone < 1000; phone++) {
    const advertisement = { localName: 'Phone' };
    noble.hear(Object.assign(new EventEmitter(), { id: `phone ${phone}`, advertisement }));
  }
  // The 1000 phones and the strip.
  expect(noble.remembered.size).toBe(1001);
  // Nobody is told that the search has ended. `NobleBluetooth` can only conclude it from more than
  // ten seconds of silence.
  noble.isScanning = false;
  await vi.advanceTimersByTimeAsync(3_600_000);
  // The strip is connected and thus silent for the whole hour too, but a device that was once
  // connected is kept.
  expect([...noble.remembered]).toEqual([peripheral.id]);
  expect(noble.isScanning).toBe(true);
  await soon(bluetooth.disconnect(peripheral.id));
  await soon(bluetooth.connect(peripheral.id, 5000));
});

it('says that Bluetooth is off, without a radio or without the library, and looks again later', async () => {
  const { noble, peripheral, scanner, device } = await found();
  noble.change('poweredOff');
  expect(scanner.obstacleTo('ble')).toBe('off');
  expect(device.isOnline).toBe(false);
  // A radio that is back on doesn't make the strip online; it has to be heard again first.
  peripheral.isDeaf = true;
  noble.change('poweredOn');
  await vi.advanceTimersByTimeAsync(REPORT_MS + 10);
  expect(device.isOnline).toBe(false);
  peripheral.isDeaf = false;
  // The fake reports devices only when a scan starts, so the radio goes off and on once more for
  // the strip to be heard.
  noble.change('poweredOff');
  noble.change('poweredOn');
  await vi.advanceTimersByTimeAsync(REPORT_MS + 10);
  expect(scanner.obstacleTo('ble')).toBeUndefined();
  expect(device.isOnline).toBe(true);

  // A library that can't be loaded counts as a radio that is off: asking for the state doesn't
  // throw, while opening does.
  const missing = new NobleBluetooth(() => Promise.reject(new Error('no such library')));
  expect(await missing.adapterState()).toEqual({ available: false, discovering: false });
  await expect(missing.openAdapter()).rejects.toThrow('missing');

  const refused = new NobleBluetooth(async () => new FakeNoble('unauthorized').asNoble);
  await expect(refused.openAdapter()).rejects.toMatchObject({ code: RADIO_ACCESS_REFUSED });
});
