import { serviceKey } from '../../shell/services';
import type { Device } from './Device';
import { DeviceController } from './DeviceController';
import type { TransportFactories } from './TransportFactory';

/** The one controller of each device. */
export class DeviceControllers {
  readonly #transports: TransportFactories;
  readonly #controllers = new WeakMap<Device, DeviceController>();

  constructor(transports: TransportFactories) {
    this.#transports = transports;
  }

  of(device: Device): DeviceController {
    const known = this.#controllers.get(device);
    if (known) return known;
    const controller = new DeviceController(device, this.#transports);
    this.#controllers.set(device, controller);
    return controller;
  }
}

export const DeviceControllersService = serviceKey<DeviceControllers>('DeviceControllers');
