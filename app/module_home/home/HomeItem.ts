import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { Device } from '../../device/session/Device';
import type { DeviceTarget } from '../../device/session/DeviceTarget';

/** What stands on one card of the home page: a light, or several that are driven as one. */
export class HomeItem {
  readonly target: DeviceTarget;

  constructor(target: DeviceTarget) {
    this.target = target;
  }

  /** A device's code or a group's uuid. */
  get id(): string {
    return this.target.kind === 'single'
      ? this.target.controller.device.code
      : this.target.group.uuid;
  }

  get name(): string {
    return this.#thing.name || this.model.name;
  }

  get model(): DeviceModel {
    return this.#thing.model;
  }

  get devices(): readonly Device[] {
    return this.target.kind === 'single'
      ? [this.target.controller.device]
      : this.target.group.members.map(({ device }) => device);
  }

  get isOnline(): boolean {
    return this.devices.some((device) => device.isOnline);
  }

  /** Undefined while nobody knows. */
  get isLightOn(): boolean | undefined {
    const known = this.devices.flatMap((device) => device.isLightOn ?? []);
    return known.length === 0 ? undefined : known.includes(true);
  }

  get #thing() {
    return this.target.kind === 'single' ? this.target.controller.device : this.target.group;
  }
}
