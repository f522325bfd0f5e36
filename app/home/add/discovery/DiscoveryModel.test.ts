/*
 * Tests the search for new lights against simulated networks, radios and controllers. Most tests
 * build their parts with `openSearch` and move a fake clock, as what is found depends on how much
 * time has passed. The last two start the whole app in real time, because they are about adding,
 * connecting and pages working together. In both kinds, a search begins with `show`, whose result
 * ends the showing.
 */
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { testPlatform } from '../../../../tests/testPlatform';
import { meshStrip, quilletNode, tarnelStrip } from '../../../../virtual/controllers/models';
import { SimulatedLan } from '../../../../virtual/controllers/SimulatedLan';
import type { VirtualController } from '../../../../virtual/controllers/VirtualController';
import { VirtualMesh } from '../../../../virtual/mesh/VirtualMesh';
import { VirtualRadio } from '../../../../virtual/radio/VirtualRadio';
import { SimulatedNetwork } from '../../../../virtual/SimulatedNetwork';
import { DeviceGroups } from '../../../device/discovery/DeviceGroups';
import { DeviceScannerService } from '../../../device/discovery/DeviceScanner';
import { builtInModels, discoveryOn } from '../../../device/discovery/discoveryFixture';
import { DeviceControllers } from '../../../device/session/DeviceControllers';
import { registerPreferences } from '../../../device/session/sessionFixture';
import { shownTarget } from '../../../light/connect/shownTarget';
import { homePage } from '../../../shell/pages/page';
import { whileShown } from '../../../shell/pages/whileShown';
import { services } from '../../../shell/services';
import { modules } from '../../../start/modules';
import { startUp } from '../../../start/startUp';
import { addDevice } from '../../pages';
import { DiscoveryModel, type DiscoverySettings, SEARCH_MS } from './DiscoveryModel';
import { discoveryParts } from './discoveryParts';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Time enough for the simulated lights to answer a search.
 */
const REPLY_MS = 200;
/** Until the network list has forgotten a light that answers no more. */
const FORGET_MS = 10_000;

/**
 * Builds a search on a network of its own, so tests share no lights. Without a radio, lights can
 * be found over the network only.
 */
function openSearch(settings: DiscoverySettings = {}, radio?: VirtualRadio) {
  registerPreferences();
  const network = new SimulatedNetwork();
  const phone = network.join('10.0.0.2');
  const lan = new SimulatedLan(network);
  const { scanner, manager, stored } = discoveryOn(phone, radio);
  const controllers = new DeviceControllers({});
  const groups = new DeviceGroups({
    manager,
    controllers,
    storedGroups: { groups: [] },
    storedDevices: { devices: [] },
    models: builtInModels,
  });
  const discovery = new DiscoveryModel({ scanner, manager, groups, controllers }, settings);
  const names = () => discovery.found.map((target) => shownTarget(target).name);
  return { phone, lan, scanner, manager, stored, discovery, names };
}

it('shows lights as they turn up, in their place for as long as the search lasts', async () => {
  const { lan, stored, discovery, names } = openSearch();
  const desk = await lan.plugIn(tarnelStrip({ name: 'Desk', mac: 'A00000000001' }));
  const mine = await lan.plugIn(tarnelStrip({ name: 'Mine', mac: 'A00000000002' }));
  // A stored device counts as added, so this light must not turn up among the new ones.
  runInAction(() => stored.devices.push({ code: mine.code, name: mine.name, model: mine.model }));
  discovery.show();
  await vi.advanceTimersByTimeAsync(REPLY_MS);
  expect(names()).toEqual(['Desk']);

  await lan.plugIn(tarnelStrip({ name: 'Shelf', mac: 'A00000000003' }));
  await lan.unplug(desk);
  await vi.advanceTimersByTimeAsync(FORGET_MS);
  // Desk no longer answers but keeps its place, and Shelf comes after it. Only the new search
  // below drops Desk.
  expect(names()).toEqual(['Desk', 'Shelf']);

  discovery.searchAgain();
  await vi.advanceTimersByTimeAsync(REPLY_MS);
  expect(names()).toEqual(['Shelf']);
});

it('ends after its time and leaves the searches of others alone', async () => {
  const { phone, scanner, discovery } = openSearch();
  const polls = vi.spyOn(phone, 'info');
  // Tells whether anything still polls the network. Each call moves the clock on by five seconds.
  const isSearched = async () => {
    polls.mockClear();
    await vi.advanceTimersByTimeAsync(5000);
    return polls.mock.calls.length > 0;
  };
  discovery.show();
  // One millisecond before the end, an empty list doesn't yet mean that nothing was found.
  await vi.advanceTimersByTimeAsync(SEARCH_MS - 1);
  expect(discovery.hasFoundNothing).toBe(false);
  await vi.advanceTimersByTimeAsync(1);
  expect(discovery.hasFoundNothing).toBe(true);
  expect(await isSearched()).toBe(false);

  discovery.searchAgain();
  const leave = discovery.show();
  leave();
  const home = scanner.startScan('home');
  await vi.advanceTimersByTimeAsync(SEARCH_MS);
  // The search has been left, so these polls come from the scan for home, which must go on.
  expect(await isSearched()).toBe(true);
  home.stop();
  // The time passed while the search wasn't shown, so it has not ended, though nothing polls for
  // it any more.
  expect(discovery.isSearching).toBe(true);
  expect(await isSearched()).toBe(false);
});

it('keeps to the models that the user has chosen', async () => {
  const { lan, discovery, names } = openSearch({ models: [builtInModels.modelOf(157)] });
  await lan.plugIn(tarnelStrip({ name: 'Desk', mac: 'A00000000001' }));
  await lan.plugIn(quilletNode({ name: 'Balcony', mac: 'A00000000002' }));
  discovery.show();
  await vi.advanceTimersByTimeAsync(REPLY_MS);
  expect(names()).toEqual(['Balcony']);
});

it('shows whoever looks for a model that its only light is added already', async () => {
  const { lan, stored, discovery, names } = openSearch({ models: [builtInModels.modelOf(157)] });
  const mine = await lan.plugIn(quilletNode({ name: 'Balcony', mac: 'A00000000002' }));
  runInAction(() => stored.devices.push({ code: mine.code, name: mine.name, model: mine.model }));
  discovery.show();
  await vi.advanceTimersByTimeAsync(SEARCH_MS - 1);
  // While the search runs, a light that is added already stays hidden, as a new one may still turn
  // up.
  expect(names()).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(names()).toEqual(['Balcony']);
  expect(discovery.hasAdded).toBe(true);

  discovery.searchAgain();
  await lan.plugIn(quilletNode({ name: 'Roof', mac: 'A00000000003' }));
  await vi.advanceTimersByTimeAsync(SEARCH_MS);
  // With a new light of the model found, the added one isn't needed as an answer and stays out
  // even after the end.
  expect(names()).toEqual(['Roof']);
});

it('a light that is in some mesh turns up once it is known to be in the user’s', async () => {
  const radio = new VirtualRadio();
  const air = new VirtualMesh(new Uint8Array(12));
  const [fresh, theirs] = ['Fresh', 'Theirs'].map((name, index) =>
    meshStrip({ name, mac: `A0000000000${index}` }),
  ) as [VirtualController, VirtualController];
  for (const strip of [fresh, theirs]) radio.place(strip, { mesh: air.equip(strip) });
  // This strip remembers a mesh, so it isn't offered as new; the other one remembers none.
  theirs.memory.mesh = {
    networkKey: '00112233445566778899AABBCCDDEEFF',
    epoch: 0,
    address: 2,
    deviceKey: '',
    applicationKeys: {},
    number: 1,
    heard: {},
    bound: {},
    groups: [],
  };
  const { manager, discovery, names } = openSearch({}, radio);
  discovery.show();
  // Two waits of a third each stay within one search, so the second strip has to turn up without a
  // new one.
  await vi.advanceTimersByTimeAsync(SEARCH_MS / 3);
  expect(names()).toEqual(['Fresh']);
  runInAction(() => {
    // From now on every mesh counts as the user's. The change has to reach the search that is
    // already running.
    manager.meshFilter = () => true;
  });
  await vi.advanceTimersByTimeAsync(SEARCH_MS / 3);
  expect(names()).toEqual(['Fresh', 'Theirs']);
});

it('tells at once when the phone can look nowhere', async () => {
  const { phone, discovery } = openSearch();
  // No network information and no socket block the search by Wi-Fi; without a radio, Bluetooth is
  // blocked as well.
  vi.spyOn(phone, 'info').mockResolvedValue({});
  vi.spyOn(phone, 'openUdp').mockRejectedValue(new Error('no network'));
  discovery.show();
  await vi.advanceTimersByTimeAsync(REPLY_MS);
  expect(discovery.blocked.map(({ kind }) => kind)).toEqual(['ble', 'wifi']);
  // True after 200 ms already, without waiting for `SEARCH_MS` to pass.
  expect(discovery.hasFoundNothing).toBe(true);
});

async function openWithLight() {
  // Puts away the fake clock from `beforeEach`, as starting the app and connecting take real time
  // here.
  vi.useRealTimers();
  const bluetooth = new VirtualRadio();
  bluetooth.place(tarnelStrip());
  const { pages } = await startUp(testPlatform({ bluetooth }), modules, services);
  pages.open(homePage);
  pages.open(addDevice);
  // Needs the services that `startUp` has set up, so it can't be created any earlier.
  const discovery = new DiscoveryModel(discoveryParts(services));
  if (pages.top) whileShown(pages.top, () => discovery.show());
  await vi.waitUntil(() => discovery.found.length > 0, 5000);
  const [target] = discovery.found;
  // Also narrows the type, so that the tests can reach `target.controller`.
  if (target?.kind !== 'single') throw new Error('The light is not found');
  return { pages, discovery, target };
}

it('a light that is opened while it is still being added stays connected', async () => {
  const { pages, discovery, target } = await openWithLight();
  // Both start before either is done: the end of adding must not close the connection that the
  // opened page uses.
  await Promise.all([discovery.add(target), discovery.connect(target)]);
  expect(pages.currentPath).toBe('/tarnel');
  expect(target.controller.device.link).toBe('ready');
});

it('whoever comes back while a light is being added doesn’t set off a search in its way', async () => {
  const { discovery, target } = await openWithLight();
  // Watched only from here on, so the scan that found the light doesn't count.
  const startScan = vi.spyOn(services.get(DeviceScannerService), 'startScan');
  const added = discovery.add(target);
  // Shows the search and leaves it at once, then the next line comes back while adding still goes
  // on.
  discovery.show()();
  discovery.show();
  expect(startScan).not.toHaveBeenCalled();
  await added;
  // The scan was put off until the light was added, and it starts once although the search was
  // shown twice.
  expect(startScan).toHaveBeenCalledOnce();
});
