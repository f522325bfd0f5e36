import { reaction, runInAction } from 'mobx';
import { serviceKey } from '../../shell/services';
import { assumedConfig } from '../families/reports';
import type { TransportFactories } from '../link/transports/TransportFactory';
import type { Device } from '../records/Device';
import { DeviceController } from './DeviceController';
import type { LastDrivers } from './LastDrivers';

/** The one controller of each device. */
export class DeviceControllers {
  readonly #transports: TransportFactories;
  readonly #controllers = new WeakMap<Device, DeviceController>();

  readonly #lastDrivers: LastDrivers | undefined;

  constructor(transports: TransportFactories, lastDrivers?: LastDrivers) {
    this.#transports = transports;
    this.#lastDrivers = lastDrivers;
  }

  of(device: Device): DeviceController {
    const known = this.#controllers.get(device);
    if (known) return known;
    const controller = new DeviceController(device, this.#transports);
    this.#controllers.set(device, controller);
    if (this.#lastDrivers) rememberDriver(device, this.#lastDrivers);
    return controller;
  }
}

function rememberDriver(device: Device, lastDrivers: LastDrivers): void {
  const { code, model } = device;
  if (!device.config.tarnel) return;
  const lastDriver = lastDrivers.find(code);
  if (!device.isConfigKnown && lastDriver !== undefined) {
    runInAction(() => {
      device.config = assumedConfig({ model, lastDriver });
    });
  }
  reaction(
    () => device.isConfigKnown && device.config.ports.get(1)?.lightsDriverType.lightDriverType,
    (driver) => {
      if (typeof driver === 'number') lastDrivers.keep(code, driver);
    },
  );
}

export const DeviceControllersService = serviceKey<DeviceControllers>('DeviceControllers');
