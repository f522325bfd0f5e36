/*
 * Runs the network setup against a virtual home with its own Wi-Fi, radio, phone and lights, with
 * the app's real services started on top. Each test finds a light by radio or in the network,
 * takes its controller and runs a NetworkSetup with it, then checks the result, the stage reached
 * and what was stored. Where the light or the phone has to misbehave, a test replaces a method of
 * the light or single parts of the setup.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { quilletNode, tarnelStrip, unpackedStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { VirtualHome } from '../../../virtual/VirtualHome';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import { setLogPrinter } from '../../base/log';
import { pause } from '../../base/waiting';
import { ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { createDevice } from '../../device/families/reports';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import { soon } from '../../device/session/sessionFixture';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { usage } from '../../shell/usage';
import { modules } from '../../start/modules';
import { startUp } from '../../start/startUp';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { lightOfAccessPoint } from './accessPoint';
import { NetworkSetup } from './NetworkSetup';
import { setupParts } from './setupParts';

/**
 * The umlaut takes two bytes in UTF-8 and the space at the end belongs to the password: 14
 * characters, 15 bytes. Trimming it or counting characters would keep the light out.
 */
const PASSWORD = 'schöner Abend ';

let home: VirtualHome;

beforeEach(async () => {
  home = await VirtualHome.open();
  // The space in front belongs to the name, too.
  home.wifi.options.wifiName = ' Café Süd';
  home.wifiPassword = PASSWORD;
  // The home has to be open first, since the app is started on its network and its radio.
  const { network, bluetooth } = home;
  await startUp(testPlatform({ network, bluetooth }), modules, services);
});

afterEach(() => {
  // Finding a light switches to fake timers, so the real ones are put back after each test.
  vi.useRealTimers();
  return home.close();
});

async function found({ code }: VirtualController, over: 'lan' | 'bluetooth') {
  const manager = services.get(DeviceManagerService);
  services.get(DeviceScannerService).startScan('test');
  // This wait still runs on the real clock; the timers are replaced once the light is there.
  await expect.poll(() => manager.find(code)?.reachable.has(over)).toBe(true);
  // A light is looked for as long as its user would wait.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  return manager.find(code) ?? expect.fail();
}

/** A light out of its box, as the app finds it by radio. */
async function unpack(light = quilletNode({ name: 'QUILLET' })) {
  await home.unpack(light, light.name);
  const device = await found(light, 'bluetooth');
  const controller = services.get(DeviceControllersService).of(device);
  return { light, device, controller };
}

const credentials = { ssid: ' Café Süd', password: PASSWORD };
const viaBluetooth = { mode: 'viaBluetooth', timeoutMs: 3000 } as const;
/**
 * Read anew at each call, so a test can compare before and after.
 */
const stored = () => services.get(DeviceRepositoryService).devices;

test('a light from its box joins by radio, at the second try if the first had the wrong password', async () => {
  const lines: string[] = [];
  setLogPrinter((line) => lines.push(line));
  const { light, controller } = await unpack();
  const setup = new NetworkSetup(setupParts(services));
  // A wrong password makes the run answer false instead of throwing; the reason is kept in the
  // setup.
  expect(await soon(setup.run(controller, { ...credentials, password: 'x' }, viaBluetooth))).toBe(
    false,
  );
  expect(setup).toMatchObject({ stage: 'config', hasFailed: true });
  // A light that hasn't joined isn't kept among the user's devices.
  expect(stored()).toEqual([]);

  // The same setup is used again: the new run has to clear the failure of the last one.
  expect(await soon(setup.run(controller, credentials, viaBluetooth))).toBe(true);
  expect(setup).toMatchObject({ stage: 'done', hasFailed: false });
  await expect.poll(() => home.lan.controllers).toContain(light);
  expect(stored()).toMatchObject([{ code: light.code, name: 'QUILLET' }]);
  // Once the light is in the network, its controller no longer counts the radio as usable.
  await expect.poll(() => controller.device.usableKinds).toEqual(['lan']);
  expect(lines.join()).toContain('configNetwork#04 -> [***]');
  expect(lines.join()).not.toContain(PASSWORD);
  // The password mustn't show as a list of bytes either, which would begin with 115, 99, 104, 195,
  // 182.
  expect(lines.join()).not.toContain([...new TextEncoder().encode(PASSWORD)].join(', '));
});

test('an account that can’t have the light doesn’t keep it from its network', async () => {
  const { device, controller } = await unpack(unpackedStrip({ name: 'WEMBREL' }));
  await soon(controller.connect({ kind: 'bluetooth' }));
  // The account is refused the light once and gets it at the second try.
  const bindDevice = vi.fn().mockRejectedValueOnce(new Error('Not met')).mockResolvedValue({});
  const account = { signedInUid: '42' };
  // The later entries replace those of the app, so no real account is needed.
  const parts = { ...setupParts(services), account, home: { bindDevice } };
  const setup = new NetworkSetup(parts);
  const bound = () => [setup.isBound, device.config.networkInfo?.isRemoteAvailable];
  // The run counts as a success although the binding failed: the light is in its network, just not
  // reachable from afar.
  expect(await soon(setup.run(controller, credentials, viaBluetooth))).toBe(true);
  expect(bound()).toEqual([false, false]);
  expect(await soon(setup.run(controller, credentials, viaBluetooth))).toBe(true);
  expect(bound()).toEqual([true, true]);
  expect(device.config.networkInfo).toMatchObject({ ssid: credentials.ssid, boundUid: '42' });
});

test('the usage log hears how each attempt goes on, and no password', async () => {
  const events: { name: string; parameters: Record<string, unknown> }[] = [];
  usage.startTracking({ track: ({ name, parameters }) => events.push({ name, parameters }) });
  const { light, controller } = await unpack(unpackedStrip({ name: 'WEMBREL' }));
  await soon(controller.connect({ kind: 'bluetooth' }));
  // Hides the virtual home of the same name within this test; here it is the part of the setup
  // that binds lights.
  const home = { bindDevice: vi.fn().mockResolvedValue({}) };
  const account = { signedInUid: '42' };
  const setup = new NetworkSetup({ ...setupParts(services), account, home });
  const run = (password: string) =>
    soon(setup.run(controller, { ...credentials, password }, { timeoutMs: 3000 }));
  // Takes the events out of the list, so each call returns what came since the last one, without
  // events about other things.
  const heard = () => events.splice(0).filter(({ name }) => /network|remote/.test(name));

  expect(await run('Nobody knows')).toBe(false);
  const failed = heard();
  // The light never joined, so there is no attempt to bind it, and the result is -1.
  expect(failed.map(({ name, parameters }) => [name, parameters.state])).toEqual([
    ['start-to-config-network', undefined],
    ['network-config-result', -1],
  ]);
  expect(failed[0]?.parameters).toMatchObject({ uid: '42', did: light.code, connection: 1 });
  // Two entries in brackets; the s flag lets them contain line breaks.
  expect(failed[1]?.parameters.errorInfo).toMatch(/^\(.+, .+\)$/s);
  expect(JSON.stringify(failed)).not.toContain('Nobody knows');

  expect(await run(PASSWORD)).toBe(true);
  const done = heard();
  expect(done.map(({ name, parameters }) => [name, parameters.state])).toEqual([
    ['start-to-config-network', undefined],
    ['start-to-bind-remote', undefined],
    ['network-config-result', 1],
  ]);
  // The three events of one attempt share one number, by which they can be put together again.
  expect(new Set(done.map(({ parameters }) => parameters.processId)).size).toBe(1);
});

test('in the Wi-Fi of a light itself, the app learns who it is when it joins', async () => {
  const light = quilletNode({ name: 'QUILLET' });
  // The light's own Wi-Fi, which the phone doesn't join until later in the test.
  const own = await home.unpack(light, 'QUILLET');
  const parts = {
    network: home.network,
    manager: services.get(DeviceManagerService),
    controllers: services.get(DeviceControllersService),
  };
  const model = services.get(ModelCatalogueService).modelOf(light.model);
  // The phone is still in the Wi-Fi of the home, so there is no light to speak to.
  expect(await lightOfAccessPoint(model, parts)).toBeUndefined();
  // Somebody else's light may have the same address in the home's own network.
  const stranger = createDevice({ code: light.code, name: 'Stranger', model });
  // It looks just like the light that is sought, with the same code and an address that fits, yet
  // it mustn't be taken for it.
  stranger.reachable.add('lan');
  stranger.addresses.set('lan', '192.168.4.1');
  const manager = { seen: [stranger] };
  expect(await lightOfAccessPoint(model, { ...parts, manager })).toBeUndefined();
  // Some systems keep the name of their Wi-Fi to themselves.
  const unknown = async () => undefined;
  // The addresses are still told, but neither the name of the Wi-Fi nor the gateway.
  const network = { info: () => home.network.info(), wifiName: unknown, gateway: unknown };
  expect(await lightOfAccessPoint(model, { ...parts, network }, true)).toBeUndefined();
  // Now the phone is in the light's network and has an address there.
  home.phone.join(own.network, '192.168.4.2');
  const nameless = { ...parts, network, manager: { seen: [] } };
  // Without a name, the address alone isn't enough; it counts when the last argument is true.
  expect(await lightOfAccessPoint(model, nameless)).toBeUndefined();
  expect(await lightOfAccessPoint(model, nameless, true)).toBeDefined();
  // With other firmware, lights may give themselves another address.
  const moved = {
    ...network,
    // The name is told again, and the gateway differs from the usual 192.168.4.1.
    wifiName: () => home.network.wifiName(),
    gateway: async () => '10.9.8.1',
  };
  const there = await lightOfAccessPoint(model, { ...nameless, network: moved }, true);
  // The light is looked for at the gateway's address, not at a fixed one.
  expect(there?.device.addresses.get('lan')).toBe('10.9.8.1');
  // With the name of the Wi-Fi known, the last argument isn't needed.
  const controller = await lightOfAccessPoint(model, parts);
  if (!controller) throw new Error('Nobody there');
  const setup = new NetworkSetup(setupParts(services));
  const viaAP = { mode: 'viaAP', timeoutMs: 3000 } as const;
  // After a wrong password the light can still be reached in its own Wi-Fi, so the next try uses
  // the same controller.
  expect(await setup.run(controller, { ...credentials, password: 'x' }, viaAP)).toBe(false);
  expect(await setup.run(controller, credentials, viaAP)).toBe(true);
  expect(stored()).toMatchObject([{ code: light.code, name: 'QUILLET' }]);
  await expect.poll(() => home.lan.controllers).toContain(light);
  // In the end the phone is back in the Wi-Fi of the home, too.
  expect(await home.network.wifiName()).toBe(credentials.ssid);
});

test('where no name tells the app’s own network, the light’s word counts, and its old network is no new one', async () => {
  const light = tarnelStrip({ name: 'Shelf' });
  await home.lan.plugIn(light);
  const device = await found(light, 'lan');
  const controller = services.get(DeviceControllersService).of(device);
  await soon(controller.connect({ kind: 'lan' }));
  // The setup can't compare the phone's network with the one the light is sent to.
  const network = { wifiName: async () => undefined };
  const setup = new NetworkSetup({ ...setupParts(services), network });
  const move = (ssid: string) =>
    soon(setup.run(controller, { ssid, password: '' }, { timeoutMs: 300 }));
  let joins = false;
  // The light is silent for 1000 ms, longer than the 300 ms that the setup is given, and then
  // answers in its old network again, whether it has joined or not.
  light.joinsWifi = async () => {
    light.silent = true;
    setTimeout(() => {
      light.silent = false;
    }, 1000);
    return joins;
  };
  // The light can be reached again, but in its old network. That mustn't pass for success.
  expect(await move('Upstairs')).toBe(false);
  // What is known of the light's network stays as it was after the failed move.
  expect(device.config.networkInfo?.ssid).toBe(credentials.ssid);
  joins = true;
  expect(await move('Upstairs')).toBe(true);
});

test('of a light that has left for a network with the wrong password, its user hears of the password', async () => {
  const light = tarnelStrip({ name: 'Shelf' });
  await home.lan.plugIn(light);
  const device = await found(light, 'lan');
  const controller = services.get(DeviceControllersService).of(device);
  await soon(controller.connect({ kind: 'lan' }));
  // The light leaves the old network before it fails to join the new one, so it can't be reached
  // for a second try.
  light.joinsWifi = async () => {
    await home.lan.unplug(light);
    return false;
  };
  const setup = new NetworkSetup(setupParts(services));
  // The first run fails while the light is being configured, the second can't even connect. The
  // words stay the same in both cases, since the password is still the likely cause and not the
  // distance.
  for (const stage of ['config', 'connect']) {
    const wifi = { ssid: 'Upstairs', password: 'x' };
    expect(await soon(setup.run(controller, wifi, { timeoutMs: 180_000 }))).toBe(false);
    const cause = { words: messages.wifiNotJoinedHint };
    expect(setup).toMatchObject({ stage, failure: { cause } });
  }
});

// The first light never answers a wrong password. The second one answers after 2 seconds, when the
// corrected password is already on its way.
test.each([
  ['says nothing to the wrong one', () => new Promise<boolean>(() => undefined)],
  ['refuses the wrong one only then', () => pause(2000).then(() => false)],
])('a corrected password goes to the light at once, which %s', async (_, tryWrong) => {
  const { light, controller } = await unpack();
  const tried: string[] = [];
  light.joinsWifi = async (_, password) => {
    tried.push(password);
    if (password === 'x') return tryWrong();
    // The second try takes 3 seconds, so the late refusal of the first arrives in the middle of it
    // and has to be told apart from an answer to the second.
    if (tried.length === 2) await pause(3000);
    return true;
  };
  const setup = new NetworkSetup(setupParts(services));
  await soon(controller.connect({ kind: 'bluetooth' }));
  const run = (password: string) =>
    setup.run(controller, { ...credentials, password }, { timeoutMs: 180_000 });
  // Not awaited: the second run has to start while this one is still going on.
  const first = run('x');
  // Waits until the wrong password has reached the light; otherwise the second run might overtake
  // it.
  await expect.poll(() => tried).toEqual(['x']);
  const startedAt = Date.now();
  expect(await soon(run(PASSWORD))).toBe(true);
  // The run that was replaced ends as well, with false, and doesn't stay pending.
  expect(await first).toBe(false);
  // The fake timers cover the date, too. Less than a minute shows that the second run didn't sit
  // out the 180 seconds of the first.
  expect(Date.now() - startedAt).toBeLessThan(60_000);
  // Compared as sets, because a password may be sent more than once.
  expect(new Set(tried)).toEqual(new Set(['x', PASSWORD]));
  // The end of the first run mustn't overwrite what the second has reached.
  expect([setup.stage, setup.hasFailed]).toEqual(['done', false]);
});

test('whatever fails is named, and the next try works; who is known stays as it was', async () => {
  const { light, controller } = await unpack();
  const devices = services.get(DeviceRepositoryService);
  light.name = 'Balcony';
  // The light is already known, with a place in the list that the setup knows nothing of.
  await devices.save({ code: light.code, name: 'Balcony', model: 157, sorted: 7 });
  const setup = new NetworkSetup(setupParts(services));
  const run = () => soon(setup.run(controller, credentials, { ...viaBluetooth, timeoutMs: 300 }));

  // Each failure is caused at a different step, and the stage has to name that step. One setup
  // goes through them all, so nothing of a failure may linger.
  home.radio.setPower(false);
  expect([await run(), setup.stage]).toEqual([false, 'connect']);
  home.radio.setPower(true);
  light.refuses.set('verify', REPLY_STATUS.internalError);
  expect([await run(), setup.stage]).toEqual([false, 'verify']);
  light.refuses.clear();

  // It joins, but its answer is lost.
  light.joinsWifi = async () => {
    // The light goes quiet before it can answer and turns up in the network a second later.
    // Finding it there has to count as success.
    light.silent = true;
    setTimeout(() => {
      light.silent = false;
      void home.lan.plugIn(light);
    }, 1000);
    return true;
  };
  expect([await run(), setup.stage]).toEqual([true, 'done']);
  // There is still one entry with its name and place, so joining again updates the light and
  // doesn't add or reset it.
  expect(stored()).toMatchObject([{ code: light.code, name: 'Balcony', sorted: 7 }]);
});
