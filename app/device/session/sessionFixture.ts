import { runInAction } from 'mobx';
import { vi } from 'vitest';
import { SimulatedLan } from '../../../virtual/controllers/SimulatedLan';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { SimulatedNetwork } from '../../../virtual/SimulatedNetwork';
import builtInCatalogue from '../catalogue/builtInCatalogue.json';
import { buildCatalogue, readCatalogueDocument } from '../catalogue/CatalogueDocument';
import type { DeviceModel } from '../catalogue/DeviceModel';
import { Device } from './Device';
import { DeviceController } from './DeviceController';
import { LanTransport } from './LanTransport';

const { models } = buildCatalogue(readCatalogueDocument({ version: 0, ...builtInCatalogue }));

/** A model as it is in the catalogue, but reachable over the simulated network. */
export function lanModel(identifier: number): DeviceModel {
  const model = models.find((each) => each.identifier === identifier);
  if (!model) throw new Error(`No model ${identifier}`);
  return { ...model, connection: ['lan'] };
}

export function home() {
  const network = new SimulatedNetwork();
  const phone = network.join('10.0.0.2');
  const lan = new SimulatedLan(network);

  /** The app's side of a controller, as after it has been found. */
  async function find(virtual: VirtualController, model = virtual.model) {
    await lan.plugIn(virtual);
    const code = `514D${virtual.model.toString(16).padStart(4, '0').toUpperCase()}${virtual.mac}`;
    const device = new Device({ code, name: virtual.name, model: lanModel(model) });
    const controller = new DeviceController(device, {
      lan: ({ address, heartbeatCode }) => new LanTransport(phone, address, heartbeatCode),
    });
    see(device, virtual);
    return controller;
  }

  /** What discovery does when it hears the controller. */
  function see(device: Device, virtual: VirtualController): void {
    runInAction(() => {
      device.addresses.set('lan', lan.addressOf(virtual) as string);
      device.reachable.add('lan');
    });
  }

  return { network, phone, lan, find, see };
}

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
