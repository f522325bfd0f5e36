import { runInAction } from 'mobx';
import { vi } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { relay } from '../../../virtual/cloud/relay';
import { SimulatedLan } from '../../../virtual/controllers/SimulatedLan';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { VirtualRadio } from '../../../virtual/radio/VirtualRadio';
import { SimulatedNetwork } from '../../../virtual/SimulatedNetwork';
import type { CloudClient } from '../../cloud/CloudClient';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import type { DeviceModel } from '../catalogue/DeviceModel';
import { builtInModels } from '../discovery/discoveryFixture';
import { createDevice } from '../families/reports';
import { BleTransport } from '../link/transports/BleTransport';
import { LanTransport } from '../link/transports/LanTransport';
import { RelayTransport } from '../link/transports/RelayTransport';
import type { TransportFactories } from '../link/transports/TransportFactory';
import type { Device } from '../records/Device';
import { DeviceController, type DeviceEvents } from './DeviceController';

/** The ways on which a virtual controller is met. */
type Way = 'lan' | 'bluetooth' | 'remote';

/** A model as it is in the catalogue, but reachable over the simulated network. */
export const lanModel = (identifier: number) => modelOver(identifier, ['lan']);

function modelOver(identifier: number, ways: readonly Way[]): DeviceModel {
  return { ...builtInModels.modelOf(identifier), connection: ways };
}

export interface FindOptions {
  /** In the order in which they are tried. */
  over?: readonly Way[];
  /** Of the controller's radio. */
  mtu?: number;
  events?: DeviceEvents;
}

/** Pages keep there for the next start what lights have missed. */
export function registerPreferences(): void {
  if (services.has(PreferencesService)) return;
  services.register(PreferencesService, () => new Preferences(new MemoryPreferences()));
}

export function home() {
  registerPreferences();
  const network = new SimulatedNetwork();
  const phone = network.join('10.0.0.2');
  const lan = new SimulatedLan(network);
  const radio = new VirtualRadio();

  /** The app's side of a controller, as after it has been found. */
  async function find(
    virtual: VirtualController,
    { over = ['lan'], mtu, events }: FindOptions = {},
  ) {
    // Another phone may have found the controller before.
    if (!lan.addressOf(virtual)) await lan.plugIn(virtual);
    radio.place(virtual, mtu === undefined ? {} : { mtu });
    const device = createDevice({
      code: virtual.code,
      name: virtual.name,
      model: modelOver(virtual.model, over),
    });
    const transports: TransportFactories = {
      lan: ({ address, heartbeatCode }) => new LanTransport(phone, address, heartbeatCode),
      bluetooth: ({ address }) => new BleTransport(radio, address),
      remote: ({ address }) => new RelayTransport(cloudOf(virtual), silentEvents, address),
    };
    const controller = new DeviceController(device, transports, events);
    see(device, virtual);
    return controller;
  }

  /** What discovery does when it hears the controller. */
  function see(device: Device, virtual: VirtualController): void {
    runInAction(() => {
      device.addresses.set('lan', lan.addressOf(virtual) as string);
      device.addresses.set('bluetooth', radio.peripheralOf(virtual)?.id as string);
      device.addresses.set('remote', device.code);
      device.reachable.replace(['lan', 'bluetooth', 'remote']);
    });
  }

  return { network, phone, lan, radio, find, see };
}

const silentEvents = { onWaiting: () => () => undefined, onRefused: () => undefined };

/** All that the cloud does here is to pass commands on. */
const cloudOf = (light: VirtualController) =>
  ({
    askAsUser: async ({ body }: { body: { stringValue: string } }) => ({
      code: 0,
      payload: await relay(light, body.stringValue),
    }),
  }) as unknown as CloudClient;

/** Lets the clock run until the work has ended. */
export async function soon<T>(work: Promise<T>): Promise<T> {
  let isOver = false;
  const end = () => {
    isOver = true;
  };
  work.then(end, end);
  while (!isOver) await vi.advanceTimersByTimeAsync(10);
  return work;
}

/** A chance that is the same in every run. */
export function dice(seed: number): () => number {
  let state = seed;
  return () => {
    // As a fraction, the product would lose its last digits, and some seeds give the same few numbers over and over.
    state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fff_ffff;
    return state / 2_147_483_648;
  };
}
