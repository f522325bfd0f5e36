/*
 * Runs the search for controllers from the scanner to the list of devices, against a simulated
 * network and simulated radios. Some tests let virtual controllers answer real polls and advance
 * the clock; others skip the scanner and emit scan results straight into a DeviceManager, to fix
 * exactly who was heard and when. What they pin down is mostly time: how long silence is forgiven,
 * which of two reports is the newer one, and what a late failure may still change. Device state is
 * set inside runInAction, since the devices are observed by MobX.
 */
import { getEventListeners } from 'node:events';
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { noBluetooth } from '../../../tests/noBluetooth';
import { writeAdvertisement } from '../../../virtual/controllers/advertisement';
import { meshStrip, tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import { SimulatedLan } from '../../../virtual/controllers/SimulatedLan';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { VirtualRadio } from '../../../virtual/radio/VirtualRadio';
import { SimulatedNetwork } from '../../../virtual/SimulatedNetwork';
import { Emitter } from '../../base/Emitter';
import { setLogPrinter } from '../../base/log';
import {
  type BleFoundDevice,
  type Bluetooth,
  BluetoothError,
  RADIO_ACCESS_REFUSED,
} from '../../platform/Bluetooth';
import { BleTransport } from '../link/transports/BleTransport';
import { DISCOVERY_PORT } from '../protocol';
import type { Device } from '../records/Device';
import { DeviceController } from '../session/DeviceController';
import { soon } from '../session/sessionFixture';
import { readAdvertisement } from './advertisement';
import { BleScanner } from './BleScanner';
import { DeviceManager, type StoredDevices } from './DeviceManager';
import type { DeviceScanner, ScanResult } from './DeviceScanner';
import { builtInModels, discoveryOn } from './discoveryFixture';
import { BATCH_MS, POLL_PERIOD_MS } from './LanDiscovery';
import { locateDevice } from './locateDevice';
import { poll } from './pollPackets';
import type { Sighting } from './Sighting';

// Polls, batches and time limits run on timers, so a test can let an hour pass without waiting for
// it.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * One phone on a network of its own, with a scanner and a manager that search from it. Nothing is
 * plugged in and no scan runs yet, so a test decides which comes first.
 */
function home() {
  const network = new SimulatedNetwork();
  const phone = network.join('10.0.0.2');
  return { network, phone, lan: new SimulatedLan(network), ...discoveryOn(phone) };
}

const names = (devices: readonly { name: string }[]) => devices.map(({ name }) => name);

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

/** Long enough for the answers to one poll to be shown. */
const REPLY_TIME = BATCH_MS + 10;

it('lists twenty controllers within the reply time of one poll, and tells it once', async () => {
  const { lan, scanner, manager } = home();
  const controllers = Array.from({ length: 20 }, (_, index) => tarnelStrip({ name: `L${index}` }));
  for (const controller of controllers) await lan.plugIn(controller);
  const results = vi.fn();
  scanner.onResult(results);

  // The controllers are on the network before the search starts, so the first poll already reaches
  // the twenty of them.
  scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);

  expect(names(manager.seen)).toEqual(names(controllers));
  // The answers are gathered for a while and told together; a result for each answer would make
  // twenty calls here.
  expect(results).toHaveBeenCalledTimes(1);
  expect(manager.seen[0]).toMatchObject({
    isOnline: true,
    usableKinds: ['lan'],
    model: { identifier: 78 },
  });
});

it('shows a light that comes back, and forgets one that stays away', async () => {
  const { lan, scanner, manager } = home();
  const strip = await lan.plugIn(tarnelStrip());
  const other = await lan.plugIn(voskerMatrix());
  scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  // The device is kept to show later that the same object goes offline and comes back, not a new
  // one with the same code.
  const [device] = manager.seen;

  strip.silent = true;
  await vi.advanceTimersByTimeAsync(2 * POLL_PERIOD_MS);
  // Two periods of silence are forgiven, since a single lost packet must not make a light vanish.
  // After two more it is off the list, while the one that goes on answering stays.
  expect(manager.seen).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(2 * POLL_PERIOD_MS);
  expect(names(manager.seen)).toEqual([other.name]);
  expect(device?.isOnline).toBe(false);

  strip.silent = false;
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS + REPLY_TIME);
  // toContain compares by identity, so whoever still holds the old object sees it come online
  // again.
  expect(manager.seen).toContain(device);
  expect(device?.isOnline).toBe(true);
});

it('nobody is searched for until the last of several lights has its firmware', async () => {
  const { lan, scanner } = home();
  const strip = await lan.plugIn(tarnelStrip());
  const heard = vi.fn();
  scanner.onResult(heard);
  // Collects the functions that end the two writes, so the test can finish them one after the
  // other.
  const finish: (() => void)[] = [];
  const write = () => new Promise<void>((resolve) => finish.push(resolve));
  const writing = [scanner.hush('wifi', write), scanner.hush('wifi', write)];
  // The scan is asked for while both writes run. It has to wait, but the request is not lost:
  // after the second write the search starts without another call.
  scanner.startScan('test');
  finish[0]?.();
  await writing[0];
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS);
  // One write is done and a whole poll period has passed, yet the other still keeps the network
  // quiet. A plain on/off flag would have been cleared by the first.
  expect(heard).not.toHaveBeenCalled();
  finish[1]?.();
  await writing[1];
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  expect(heard.mock.lastCall?.[0].sightings).toMatchObject([{ code: strip.code }]);
});

it('knows a controller at its new address as the same device', async () => {
  const { lan, scanner, manager, stored } = home();
  const strip = await lan.plugIn(tarnelStrip({ name: 'factory name' }), '10.0.0.20');
  scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  const [device] = manager.seen;
  if (!device) throw new Error('not found');
  const { code, model } = device;
  // The user's own name is stored only after the device was found, and device.name must follow it,
  // ahead of the factory name that the controller goes on reporting.
  runInAction(() => stored.devices.push({ code, model: model.identifier, name: 'Shelf' }));

  // The same controller joins again at another address. It is matched by its code, so the existing
  // device gets the new address and no second one appears.
  await lan.plugIn(strip, '10.0.0.77');
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS + REPLY_TIME);

  expect(device.addresses.get('lan')).toBe('10.0.0.77');
  expect(manager.seen).toEqual([device]);
  expect(manager.stored()).toEqual([device]);
  expect(device.name).toBe('Shelf');
});

/**
 * The code carries the model too: 004E in it is 78.
 */
const shelf: Sighting = {
  code: '514D004EA0B1C2D3E4F5',
  model: 78,
  name: 'Shelf',
  address: 'radio',
  heardAt: 0,
};

/** It knows what `heard` tells. */
function listeningManager(devices: StoredDevices['devices'] = []) {
  const heard = new Emitter<ScanResult>();
  // The manager gets a scanner with nothing but onResult, so a test that uses this must emit
  // whatever is to be heard. The method is bound because it is called apart from its emitter.
  const scanner = { onResult: heard.on.bind(heard) } as unknown as DeviceScanner;
  return { heard, manager: new DeviceManager(scanner, { devices }, builtInModels) };
}

it('a light in use over Bluetooth tells nobody of itself, and is there all the same', () => {
  const { heard, manager } = listeningManager();
  heard.emit({ kind: 'ble', sightings: [shelf] });
  const device = manager.find(shelf.code) as Device;
  // Stands in for a real connection. While it lasts, a result without the light must not take it
  // offline, because a light in use does not advertise.
  runInAction(() => Object.assign(device, { link: 'ready', linkKind: 'bluetooth' }));
  heard.emit({ kind: 'ble', sightings: [] });
  runInAction(() => Object.assign(device, { link: 'disconnected', linkKind: undefined }));
  // Ending the link changes nothing by itself. The light gets the chance to be heard again, and
  // the next result without it decides.
  expect(device.isOnline).toBe(true);
  heard.emit({ kind: 'ble', sightings: [] });
  expect(device.isOnline).toBe(false);
});

it('a light of the mesh network is there as long as any other is heard, which passes on what is for it', () => {
  // Two lights of model 161 (00A1 in the code) and a strip of model 78 (004E). The last digit of
  // the code is the index, which keeps the codes apart.
  const [near, far, strip] = [161, 161, 78].map((model, index) => ({
    code: `514D${model.toString(16).padStart(4, '0').toUpperCase()}A0B1C2D3E4F${index}`,
    name: '',
    model,
  })) as [Sighting, Sighting, Sighting];
  const { heard, manager } = listeningManager([near, far, strip]);
  runInAction(() => {
    manager.meshFilter = () => true;
  });
  const online = () => manager.stored().map(({ isOnline }) => isOnline);
  // The small times put the events in order: near is heard at 1, far is silent since 2 and is
  // heard itself at 3.
  const sighting: Sighting = { ...near, address: 'radio', heardAt: 1 };
  heard.emit({ kind: 'ble', sightings: [sighting] });
  // Far counts as there although it was not heard, because near can pass messages on to it. The
  // strip gains nothing from this.
  expect(online()).toEqual([true, true, false]);

  // It was asked and said nothing, until it is heard itself.
  const device = manager.find(far.code) ?? expect.fail();
  runInAction(() => {
    device.silentSince = 2;
  });
  heard.emit({ kind: 'ble', sightings: [sighting] });
  expect(online()).toEqual([true, false, false]);
  // The later spread wins: code, name and model come from far, the rest from the sighting of near,
  // before address and time are replaced.
  const own: Sighting = { ...sighting, ...far, address: 'own', heardAt: 3 };
  heard.emit({ kind: 'ble', sightings: [sighting, own] });
  expect(online()).toEqual([true, true, false]);

  // While it leads the phone into the mesh, it can't tell anybody that it is there.
  const setWayIn = (since?: number) =>
    runInAction(() => {
      (manager.find(near.code) ?? expect.fail()).wayIntoMeshSince = since;
    });
  // The time 0 is a valid one and must count as set; a check for truthiness would take near for a
  // light that leads nobody.
  setWayIn(0);
  heard.emit({ kind: 'ble', sightings: [] });
  expect(online()).toEqual([true, true, false]);
  setWayIn();
  // No new result is needed: with the way in gone, the last result, which was empty, counts again,
  // and far goes offline together with near.
  expect(online()).toEqual([false, false, false]);
  heard.emit({ kind: 'ble', sightings: [sighting] });
  expect(online()).toEqual([true, true, false]);

  heard.emit({ kind: 'ble', sightings: [] });
  expect(online()).toEqual([false, false, false]);

  // The same radio hears a strip that can be in no mesh.
  heard.emit({ kind: 'ble', sightings: [{ ...sighting, ...strip }] });
  expect([...(manager.find(strip.code)?.reachable ?? [])]).toEqual(['bluetooth']);
  // The strip is online by its own sighting, but it can't vouch for the two mesh lights, which
  // stay offline.
  expect(online()).toEqual([false, false, true]);
});

it('nobody knows whether a mesh light that hasn’t been heard for a while is on, though others pass on what is for it', async () => {
  const near = meshStrip({ mac: 'A0B1C2D3E4F0' });
  const away = meshStrip({ mac: 'A0B1C2D3E4F1' });
  // Goes through the real writer and reader of advertisements, so the sighting has the status the
  // light would send at this moment, stamped with the current time.
  const sightingOf = (light: VirtualController): Sighting => ({
    ...(readAdvertisement(writeAdvertisement(light)) ?? expect.fail()),
    name: '',
    address: light.code,
    heardAt: performance.now(),
  });
  const { heard, manager } = listeningManager([sightingOf(near), sightingOf(away)]);
  runInAction(() => {
    manager.meshFilter = () => true;
  });
  const hear = (...lights: VirtualController[]) => {
    heard.emit({ kind: 'ble', sightings: lights.map(sightingOf) });
    // Gives true or false where the state is known and undefined for a light that is online but
    // whose state nobody knows. An offline light gives false as well.
    return manager.stored().map(({ isOnline, isLightOn }) => isOnline && isLightOn);
  };
  expect(hear(near, away)).toEqual([true, true]);
  // Near is heard and keeps away online, but says nothing about whether away is on.
  expect(hear(near)).toEqual([true, undefined]);
  expect(hear(near, away)).toEqual([true, true]);

  // What it was told through another one counts for a while.
  manager.stored()[1]?.learnPower(false);
  expect(hear(near)).toEqual([true, false]);
  // One millisecond past a minute, what was learned about away is too old to be shown, and the
  // answer falls back to unknown.
  await vi.advanceTimersByTimeAsync(MINUTE_MS + 1);
  expect(hear(near)).toEqual([true, undefined]);
});

it('the neighbors’ lights of a mesh are gone as soon as it is known which are the user’s', () => {
  const { heard, manager } = listeningManager();
  const near = { ...shelf, mesh: { networkId: new Uint8Array(8) } };
  const own = { ...near, code: '514D004EA0B1C2D3E4F6' };
  // No filter is set yet, so both lights are taken in at first.
  heard.emit({ kind: 'ble', sightings: [near, own] });
  // Setting the filter has to clear the list by itself, as no further result is emitted before the
  // check. Both lights advertise the same network, so here the code alone tells them apart.
  runInAction(() => {
    manager.meshFilter = (_, code) => code === own.code;
  });
  expect(manager.seen.map(({ code }) => code)).toEqual([own.code]);
});

it('a light that another phone has just brought into the mesh doesn’t count as outside', () => {
  const { heard, manager } = listeningManager();
  const outside: Sighting = { ...shelf, mesh: { isOutside: true } };
  const isOutside = () => manager.find(shelf.code)?.outsideMeshAt !== undefined;
  // The advertisement still says that the light is outside, but another phone holds its link and
  // may be changing just that. Only when the same advertisement comes without a holder is it
  // believed.
  heard.emit({ kind: 'ble', sightings: [{ ...outside, heldBy: { phone: 'iPhone' } }] });
  expect(isOutside()).toBe(false);
  heard.emit({ kind: 'ble', sightings: [outside] });
  expect(isOutside()).toBe(true);
});

it('of a light that is heard twice, what it said last counts', () => {
  const { heard, manager } = listeningManager();
  const now = { ...shelf, address: 'new', heardAt: 2 };
  // The newer sighting stands first in the list, so taking whichever comes last would end up with
  // the address 'old'. The times decide, not the order.
  heard.emit({ kind: 'ble', sightings: [now, { ...now, address: 'old', heardAt: 1 }] });
  expect(manager.seen.map(({ addresses }) => addresses.get('bluetooth'))).toEqual(['new']);
});

it('what a light told everyone before it was switched off doesn’t light it again', async () => {
  const radio = new VirtualRadio();
  const strip = tarnelStrip();
  const { heard, manager } = listeningManager();
  // Made while the strip is on. The same status is emitted twice more below, after the light has
  // been switched off, and only the time differs.
  const sighting: Sighting = {
    ...(readAdvertisement(writeAdvertisement(strip)) ?? expect.fail()),
    name: strip.name,
    address: radio.place(strip).id,
    heardAt: performance.now(),
  };
  heard.emit({ kind: 'ble', sightings: [sighting] });
  const device = manager.find(strip.code) ?? expect.fail();
  // The device is reached through the address from the sighting, which is the id the radio gave
  // the strip when it was placed.
  const bluetooth = ({ address }: { address: string }) => new BleTransport(radio, address);
  const controller = new DeviceController(device, { bluetooth });
  await soon(controller.connect());
  await soon(controller.operations.turnOnOff(false));
  await soon(controller.disconnect());

  // Radios tell of everyone who was heard within the last seconds.
  heard.emit({ kind: 'ble', sightings: [sighting] });
  expect(device.isLightOn).toBe(false);
  // With a fresh time the very same status counts, because somebody else may have switched the
  // light on again.
  heard.emit({ kind: 'ble', sightings: [{ ...sighting, heardAt: performance.now() }] });
  expect(device.isLightOn).toBe(true);
});

it('a light that another phone has given its firmware needs none, unless it says so again', () => {
  const { heard, manager } = listeningManager();
  const told = readAdvertisement(writeAdvertisement(tarnelStrip()))?.status ?? expect.fail();
  const heardAt = performance.now();
  const sighting: Sighting = { ...shelf, heardAt, status: { ...told, bootMode: true } };
  // Emits the sighting with a few changes and tells what the device makes of it. Without a new
  // heardAt it is the old news once more.
  const needsFirmware = (news: Partial<Sighting>) => {
    heard.emit({ kind: 'ble', sightings: [{ ...sighting, ...news }] });
    return manager.find(shelf.code)?.needsFirmware;
  };
  expect(needsFirmware({})).toBe(true);
  // Another phone is writing the firmware, so the need is taken as settled from this moment.
  expect(needsFirmware({ heldBy: 'firmware' })).toBe(false);
  vi.advanceTimersByTime(1);
  // Radios repeat old reports. This one was heard before the other phone was at work and must not
  // bring the need back.
  expect(needsFirmware({})).toBe(false);
  vi.advanceTimersByTime(1);
  // Now the light itself has said again that it is in boot mode, a millisecond later than anything
  // before, so it does need firmware.
  expect(needsFirmware({ heardAt: performance.now() })).toBe(true);
});

it('does not take a light for the one that had its address before', async () => {
  const { lan, scanner, manager } = home();
  const gone = await lan.plugIn(tarnelStrip(), '10.0.0.20');
  const moving = await lan.plugIn(tarnelStrip(), '10.0.0.21');
  scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  const [first, second] = manager.seen;
  await lan.unplug(gone);
  await lan.plugIn(moving, '10.0.0.20');
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS + REPLY_TIME);
  // One poll is enough here, while a light that merely falls silent stays listed for two periods.
  // The address has an answer, but with another code, so the first device loses it at once.
  expect(manager.seen).toEqual([second]);
  expect(second?.addresses.get('lan')).toBe('10.0.0.20');
  expect(first?.addresses.size).toBe(0);
});

it('finds everyone and loses nobody although every other poll gets lost', async () => {
  const { lan, scanner, manager } = home();
  for (let index = 0; index < 3; index += 1) {
    const strip = await lan.plugIn(tarnelStrip());
    // Starting at 0, 1 and 2 shifts the losses: the first and third strip miss the first poll, the
    // second strip misses the next. The counter moves for packets of a poll's length alone.
    let polls = index;
    strip.loses = (packet) => packet.length === poll.length && polls++ % 2 === 0;
  }
  scanner.startScan('test');
  for (let second = 1; second < 60; second += 1) {
    await vi.advanceTimersByTimeAsync(1000);
    // Holds from the first second on, so the strips that missed the first poll must have received
    // and answered another one within that second.
    expect(manager.seen).toHaveLength(3);
  }
});

it('ignores its own echo, other phones and whatever else comes to the port', async () => {
  const { network, phone, lan, scanner, manager } = home();
  const strip = await lan.plugIn(tarnelStrip({ name: 'real' }));
  scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);

  const stranger = await network.join('10.0.0.9').openUdp({ port: DISCOVERY_PORT });
  // Begins like a genuine packet and then goes on with filler, so a check of the first bytes alone
  // would let it through to the parser.
  const cutReply = [...poll.subarray(0, 6), 0, 0x21, ...Array(30).fill(0xff)];
  // An empty packet, a tiny one, the phone's own poll, the false reply and a long run of zeros.
  // None may add a device or stop the search.
  const packets = [[], [1, 2, 3], poll, cutReply, Array(1400).fill(0)].map((bytes) =>
    Uint8Array.from(bytes),
  );
  await stranger.send(packets, phone.address, DISCOVERY_PORT);
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  expect(names(manager.seen)).toEqual([strip.name]);
});

it('goes on searching until the last owner has stopped', async () => {
  const { lan, scanner, manager } = home();
  const page = scanner.startScan('page');
  const dialog = scanner.startScan('dialog');
  dialog.stop();
  // Stopping twice must count once. If it merely lowered a counter, the second call would end the
  // search of the page as well.
  dialog.stop();
  await lan.plugIn(tarnelStrip());
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS);
  expect(manager.seen).toHaveLength(1);

  page.stop();
  await lan.plugIn(tarnelStrip());
  // Nobody searches now, so the second strip is not found. The first stays listed through ten
  // periods without an answer, since silence means nothing while nobody asks.
  await vi.advanceTimersByTimeAsync(10 * POLL_PERIOD_MS);
  expect(manager.seen).toHaveLength(1);

  scanner.startScan('another page');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  expect(manager.seen).toHaveLength(2);
});

it('lists a controller once that is near and on the network, and keeps both ways to it', async () => {
  // Home lends its network and phone here; the scanner and the manager are built anew below, with
  // a radio.
  const { lan, phone } = home();
  const strip = await lan.plugIn(tarnelStrip({ name: 'Shelf' }));
  // Let the test play the radio: one reports devices, the other the switching on and off of
  // Bluetooth.
  const listeners = { found: new Emitter<BleFoundDevice[]>(), power: new Emitter<boolean>() };
  const radio: Bluetooth = {
    ...noBluetooth,
    adapterState: async () => ({ available: true, discovering: false }),
    startDiscovery: vi.fn(async () => undefined),
    stopDiscovery: vi.fn(async () => undefined),
    onDevicesFound: (listener) => listeners.found.on(listener),
    onAdapterState: (listener) => listeners.power.on(listener),
  };
  const { scanner, manager } = discoveryOn(phone, radio);
  const scan = scanner.startScan('test');
  const advert = { id: 'radio-1', name: 'advertised\uFFFD', rssi: -60 };
  // Passes no time, but lets the promises of the start settle before the radio reports.
  await vi.advanceTimersByTimeAsync(0);
  listeners.found.emit([
    { ...advert, manufacturerData: writeAdvertisement(strip) },
    { id: 'radio-2', name: 'somebody else', rssi: -50, manufacturerData: Uint8Array.of(1, 2) },
  ]);
  const [device] = manager.seen;
  // The second device has no readable manufacturer data and is left out. The broken character at
  // the end of the name is dropped.
  expect(names(manager.seen)).toEqual(['advertised']);
  expect(device?.isLightOn).toBe(true);

  // The answer from the network must join the device that the radio found. It brings the name
  // 'Shelf', which replaces the advertised one, and leaves the signal strength as it was.
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  expect(manager.seen).toEqual([device]);
  expect(device).toMatchObject({ name: 'Shelf', usableKinds: ['bluetooth', 'lan'], rssi: -60 });
  expect(device?.addresses.get('bluetooth')).toBe('radio-1');

  listeners.power.emit(false);
  // Switching Bluetooth off takes away that way alone; the light remains usable over the network.
  expect(device?.usableKinds).toEqual(['lan']);
  listeners.power.emit(true);
  await vi.advanceTimersByTimeAsync(0);
  // Once for the scan and once because Bluetooth came back. The running scan has to ask again by
  // itself, as nobody calls startScan a second time.
  expect(radio.startDiscovery).toHaveBeenCalledTimes(2);
  scan.stop();
  expect(radio.stopDiscovery).toHaveBeenCalledTimes(1);
});

it('who was near when the phone went to sleep has a while to be heard after it', async () => {
  const { phone } = home();
  const reports = new Emitter<BleFoundDevice[]>();
  const { scanner, manager } = discoveryOn(phone, {
    ...noBluetooth,
    adapterState: async () => ({ available: true, discovering: false }),
    startDiscovery: async () => undefined,
    onDevicesFound: (listener) => reports.on(listener),
  });
  const [shelf, desk] = ['Shelf', 'Desk'].map((name) => {
    const manufacturerData = writeAdvertisement(tarnelStrip({ name }));
    return { id: name, name, rssi: -60, manufacturerData };
  }) as [BleFoundDevice, BleFoundDevice];
  const scan = scanner.startScan('home page');
  // Reported right after startScan, with no time in between, so the scanner has to be listening
  // before that call returns.
  reports.emit([shelf, desk]);
  scan.stop();
  // An hour without a scan must not count as an hour of silence, or both lights would be gone as
  // soon as the page opens again.
  await vi.advanceTimersByTimeAsync(HOUR_MS);

  scanner.startScan('home page');
  await vi.advanceTimersByTimeAsync(1000);
  reports.emit([shelf]);
  const online = () => names(manager.seen.filter(({ isOnline }) => isOnline));
  // A second into the new scan just one of the two was heard, but the other still has time to
  // report.
  expect(online()).toEqual(['Shelf', 'Desk']);
  await vi.advanceTimersByTimeAsync(5000);
  reports.emit([shelf]);
  // Six seconds after the restart that time is over, and the light that was not heard is offline.
  expect(online()).toEqual(['Shelf']);
});

// Zeros that pad the name are cut off along with blanks. If nothing else is left, the name is
// empty, as for a controller that doesn't give one.
it.each([
  ['Shelf\0\0', 'Shelf'],
  [' \0\0', ''],
])('a light that advertises the name %j is called %j', (name, expected) => {
  const found = new Emitter<BleFoundDevice[]>();
  const radio = { ...noBluetooth, onDevicesFound: found.on.bind(found) };
  // Used without a manager, so the name is checked as it leaves the scanner, before a device is
  // made of it.
  const scanner = new BleScanner(radio);
  const heard: Sighting[] = [];
  scanner.onChange((sightings) => heard.push(...sightings));
  scanner.start();
  const manufacturerData = writeAdvertisement(tarnelStrip());
  found.emit([{ id: 'radio-1', name, rssi: -60, manufacturerData }]);
  expect(heard).toMatchObject([{ name: expected }]);
});

it('looks for one device until it is heard again, the time is up or nobody wants it', async () => {
  const { lan, scanner, manager } = home();
  const strip = await lan.plugIn(tarnelStrip());
  const scan = scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  // From here on no page is scanning, so locateDevice has to keep a search going on its own. That
  // the device is already listed does not count as being heard.
  scan.stop();
  const [device] = manager.seen;
  if (!device) throw new Error('not found');

  strip.silent = true;
  const askCloud = vi.fn(async () => ({ deviceCode: device.code, state: 1 }));
  const page = new AbortController();
  // Three searches run side by side: one with the usual time limit, one that may ask the cloud and
  // one that is given up. The end of one must not end the others.
  const search = locateDevice({ scanner, manager }, [device], undefined, page.signal);
  const withCloud = locateDevice({ scanner, manager, askCloud }, [device], 3000);
  const ending = new AbortController();
  const unwanted = locateDevice({ scanner, manager }, [device], 3000, ending.signal);
  await vi.advanceTimersByTimeAsync(1000);
  ending.abort(new Error('left'));
  // The search fails with the reason given to abort, not with an empty result, so a caller can
  // tell being stopped from finding nobody.
  await expect(unwanted).rejects.toThrow('left');
  await vi.advanceTimersByTimeAsync(3000);
  // The strip is still silent on the network, so this success comes from the cloud's answer, which
  // also makes the device reachable remotely.
  expect(await withCloud).toBe(device);
  expect(device.reachable.has('remote')).toBe(true);

  strip.silent = false;
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS + REPLY_TIME);
  expect(await search).toBe(device);
  // A page that stays open for long looks for its lights many times.
  expect(getEventListeners(page.signal, 'abort')).toEqual([]);

  strip.silent = true;
  const vain = locateDevice({ scanner, manager }, [device]);
  await vi.advanceTimersByTimeAsync(15_000);
  // Running out of time is no error: the promise resolves with undefined.
  expect(await vain).toBeUndefined();
});

it('tells why it finds nobody, the log once, and tries again when it is asked again', async () => {
  const lines: string[] = [];
  setLogPrinter((line) => lines.push(line));
  const network = new SimulatedNetwork();
  const phone = network.join('10.0.0.2');
  // A phone that reports nothing about its network counts as one whose network is off.
  const info = vi.spyOn(phone, 'info').mockResolvedValue({});
  // What the radio fails with; the test changes it on the way, and undefined lets the start
  // succeed.
  let problem: string | undefined = RADIO_ACCESS_REFUSED;
  const bluetooth: Bluetooth = {
    ...noBluetooth,
    openAdapter: async () => undefined,
    startDiscovery: async () => {
      if (problem) throw new BluetoothError(problem);
    },
  };
  const { scanner } = discoveryOn(phone, bluetooth);
  const obstacles = () => [scanner.obstacleTo('ble'), scanner.obstacleTo('wifi')];

  scanner.startScan('home page');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  expect(obstacles()).toEqual(['refused', 'off']);

  problem = '-1';
  await vi.advanceTimersByTimeAsync(5000);
  // The cause has changed, but five seconds of the same scan don't bring it to light: after a
  // failed start the radio is left alone until somebody asks for a scan again.
  expect(obstacles()).toEqual(['refused', 'off']);
  scanner.startScan('add page');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  scanner.startScan('home page');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  expect(obstacles()).toEqual(['off', 'off']);
  // One line for each of the two problems, though a scan was asked for three times. Repeating the
  // same failure adds nothing to the log.
  expect(lines.filter((line) => line.includes('start ble discovery error!'))).toHaveLength(2);

  problem = undefined;
  info.mockRestore();
  await vi.advanceTimersByTimeAsync(1000);
  // The network is noticed by itself within a second, while the radio still shows its old obstacle
  // and needs the new startScan below.
  expect(obstacles()).toEqual(['off', undefined]);
  scanner.startScan('add page');
  await vi.advanceTimersByTimeAsync(REPLY_TIME);
  expect(obstacles()).toEqual([undefined, undefined]);
});

it('a port that was late to come free ends no search that began meanwhile', async () => {
  const { phone, lan, scanner, manager } = home();
  let fail: (error: Error) => void = () => undefined;
  // Stands for a port that is neither opened nor refused until the test calls fail. Only the first
  // openUdp gets it; later calls reach the simulated network.
  const taken = new Promise<never>((_, reject) => {
    fail = reject;
  });
  vi.spyOn(phone, 'openUdp').mockReturnValueOnce(taken);
  const first = scanner.startScan('page of a light');
  await vi.advanceTimersByTimeAsync(0);
  // The first scan ends while its port is still pending, and the second one begins with a port of
  // its own.
  first.stop();
  scanner.startScan('home page');
  await vi.advanceTimersByTimeAsync(0);
  // The failure belongs to a search that is over. If it were put down to the current one, polling
  // would stop and the strip plugged in below would not be found.
  fail(new Error('The port is in use'));
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS);
  await lan.plugIn(tarnelStrip());
  await vi.advanceTimersByTimeAsync(POLL_PERIOD_MS + REPLY_TIME);
  expect(manager.seen).toHaveLength(1);
});

it('goes on by itself when the radio could not be asked for a while', async () => {
  const { phone } = home();
  const startDiscovery = vi.fn(async () => undefined);
  // The first question fails and later ones are answered, as when the connection to the host
  // breaks for a moment.
  const adapterState = vi
    .fn(async () => ({ available: true, discovering: false }))
    .mockRejectedValueOnce(new Error('The connection to the host was lost'));
  const { scanner } = discoveryOn(phone, { ...noBluetooth, adapterState, startDiscovery });
  const scan = scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(100);
  // Not being able to ask says nothing about whether Bluetooth is off or refused, so no obstacle
  // is shown to the user.
  expect(scanner.obstacleTo('ble')).toBeUndefined();
  await vi.advanceTimersByTimeAsync(2000);
  // Within about two seconds the state is asked for again without a new startScan, and discovery
  // is started once, not once for each attempt.
  expect(startDiscovery).toHaveBeenCalledTimes(1);
  scan.stop();
});
