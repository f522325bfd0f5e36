/*
 * Hands out one controller per device and ties it to what is stored about that device. The first
 * request restores the time zone, creates the controller and, for strips with a behavior, assumes
 * the configuration from the last driver type. Later requests find the same controller in a weak
 * map. Each read then writes the processor type and, over near links, the time zone back to the
 * stored values.
 */
import { reaction, runInAction } from 'mobx';
import { logError } from '../../base/log';
import { serviceKey } from '../../shell/services';
import { assumedConfig } from '../families/reports';
import type { TransportFactories } from '../link/transports/TransportFactory';
import { phoneTimeZone } from '../operations/clock';
import type { Device } from '../records/Device';
import { toldMcus } from '../records/SystemInfo';
import { DeviceController, type DeviceEvents } from './DeviceController';
import { storedDrivers, storedProcessors, storedTimeZones } from './DeviceNumbers';
import { isForgetful } from './forgetfulLights';
import type { KeptLighting } from './KeptLighting';

export interface DeviceControllersOptions extends DeviceEvents {
  followScene?: (device: Device) => void;
  followLook?: (device: Device) => Promise<void>;
  logReport?: (device: Device) => void;
  keptLighting?: () => Promise<KeptLighting>;
}

/** The one controller of each device. */
export class DeviceControllers {
  readonly #transports: TransportFactories;
  readonly #options: DeviceControllersOptions;
  readonly #controllers = new WeakMap<Device, DeviceController>();

  constructor(transports: TransportFactories, options: DeviceControllersOptions = {}) {
    this.#transports = transports;
    this.#options = options;
  }

  of(device: Device): DeviceController {
    const known = this.#controllers.get(device);
    if (known) return known;
    const { followScene, followLook, logReport, keptLighting, ...events } = this.#options;
    device.timeZone = storedTimeZones.find(device.code);
    const kept = isForgetful(device) ? keptLighting?.() : undefined;
    const follow = kept?.then((keeper) => keeper.follow(device));
    follow?.catch((error) => logError('KeptLighting', error));
    const controller = new DeviceController(device, this.#transports, {
      ...events,
      // If the keeper can't be had, the first read goes on without giving anything back; `follow`
      // above logs that error.
      onFirstRead: async () => (await kept?.catch(() => undefined))?.giveBack(device),
      onRead: () => {
        logReport?.(device);
        const [mainMcu] = toldMcus(device.config.systemInfo);
        if (mainMcu) storedProcessors.keepFor(device.code, mainMcu.mcuType);
        // Over a far link the phone may be in another zone than the light, so the stored one
        // stays.
        if (device.linkFacts?.isFar) return;
        device.timeZone = phoneTimeZone();
        storedTimeZones.keep(device.code, device.timeZone);
      },
    });
    // Has to come before the hooks below: one that calls `of` for this device then gets this
    // controller and not a second one.
    this.#controllers.set(device, controller);
    rememberDriver(device);
    followScene?.(device);
    followLook?.(device).catch((error) => logError('LastLooks', error));
    return controller;
  }
}

function rememberDriver(device: Device): void {
  const { code, model } = device;
  // For strips of the family "scene", `followScene` remembers how they are driven; the pages of no other family depend on
  // that.
  if (!device.config.behavior) return;
  const lastDriver = storedDrivers.find(code);
  if (!device.isConfigKnown && lastDriver !== undefined) {
    runInAction(() => {
      device.config = assumedConfig({ model, lastDriver });
    });
  }
  // While the configuration is only assumed, the expression is false, so a guess is never stored
  // as if the strip had reported it.
  reaction(
    () => device.isConfigKnown && device.config.ports.get(1)?.lightsDriverType.lightDriverType,
    (driver) => {
      if (typeof driver === 'number') storedDrivers.keep(code, driver);
    },
  );
}

export const DeviceControllersService = serviceKey<DeviceControllers>('DeviceControllers');
