import { makeAutoObservable } from 'mobx';
import type { Stored } from './TableStore';
import type { StoredDevice, StoredGroup } from './tables/devices';

export type DeviceRecord = Stored<StoredDevice>;

/** A stored group with its members. */
export interface GroupRecord extends Omit<Stored<StoredGroup>, 'legacyDeviceIds'> {
  /** Codes of the member devices. */
  deviceCodes: string[];
  /** Members of groups made by older app versions, which knew devices by their row numbers. */
  legacyDeviceIds: number[];
}

/** Stands for the model of what the cloud names none for. */
export const UNKNOWN_MODEL = -1;

/** Models from this number on are sets that stand among the devices, not among the groups. */
const FIRST_SET_MODEL = 65_537;

export function isSetModel(model: number): boolean {
  return model >= FIRST_SET_MODEL;
}

/** The stored devices and groups as pages watch them. Only the repositories change them. */
export class StoredLists {
  devices: DeviceRecord[] = [];
  groups: GroupRecord[] = [];
  /** Until a list was read once, that it is empty means nothing. */
  devicesLoaded = false;
  groupsLoaded = false;
  readonly #rootModelOf: (model: number) => number;

  /** `rootModelOf` follows a model's parents to the top. */
  constructor(rootModelOf: (model: number) => number) {
    this.#rootModelOf = rootModelOf;
    makeAutoObservable(this);
  }

  /** The position after all devices and the sets that stand among them. */
  get nextDevicePosition(): number {
    const devices = this.devices.filter(({ model }) => !this.isPartOfSet(model));
    const sets = this.groups.filter(({ model }) => isSetModel(model));
    return nextPosition([...devices, ...sets]);
  }

  get nextGroupPosition(): number {
    return nextPosition(this.groups.filter(({ model }) => !isSetModel(model)));
  }

  isPartOfSet(model: number): boolean {
    return isSetModel(this.#rootModelOf(model));
  }
}

function nextPosition(items: readonly { sorted: number }[]): number {
  return 1 + Math.max(0, ...items.map(({ sorted }) => sorted));
}
