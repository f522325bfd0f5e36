import { utf8ToBytes } from '@noble/hashes/utils.js';
import { md5 } from '../../../base/md5';
import { DeviceGroupsService } from '../../../device/discovery/DeviceGroups';
import type { CompoundDeviceConfig } from '../../../device/records/CompoundDeviceConfig';
import type { DeviceController } from '../../../device/session/DeviceController';
import { type DeviceGroup, uuidOfSet } from '../../../device/session/DeviceGroup';
import { services } from '../../../shell/services';

/** The model of all sets of car lights. */
export const CAR_MODEL = 65_537;

/** A car that the user has, or one that comes to be with its first controller. */
export interface Car {
  readonly uuid: string;
  readonly name: string;
}

/** Cars tell each other apart by seven bits of their number; all of them set mean "no car". */
const CAR_COUNT = 126;

export const newCar = (first: DeviceController, name: string): Car => ({
  uuid: uuidOfSet(first.device.code, 1 + Math.floor(Math.random() * CAR_COUNT)),
  name,
});

/** The one that a controller leads already. */
export function carLedBy({ device }: DeviceController): Car | undefined {
  const { compoundDevice } = device.config;
  const uuid = compoundDevice && uuidOfSet(device.code, compoundDevice.groupId & 0x7f);
  return uuid === undefined ? undefined : { uuid, name: device.name };
}

/** Whether this controller leads the car: that is the one with which the car began. */
export const isLedBy = (uuid: string, code: string): boolean =>
  uuid.slice(0, -2) === uuidOfSet(code, 0).slice(0, -2);

/** The one that leads it is there, and hasn't got into another car meanwhile. */
export function isAvailable({ uuid, leader }: DeviceGroup): boolean {
  if (!leader?.device.isOnline) return false;
  const { isConnected, status } = leader.device;
  return isConnected || status?.role === undefined || status.groupIndex === indexOf(uuid);
}

/** The two digits by which its leader tells everyone around it which car it leads. */
const indexOf = (uuid: string): number => Number.parseInt(uuid.slice(-2), 16) || 0;

/** Nothing before its first controller has joined. */
export const groupOfCar = ({ uuid }: Car): DeviceGroup | undefined =>
  services.get(DeviceGroupsService).stored.find((group) => group.uuid === uuid);

export const leaderOfCar = (car: Car): DeviceController | undefined => groupOfCar(car)?.leader;

export const setOfCar = (car: Car): CompoundDeviceConfig | undefined =>
  leaderOfCar(car)?.device.config.compoundDevice;

/** By which its controllers know each other. */
export function groupIdOf({ uuid }: Car): number {
  const [first = 0, second = 0, third = 0] = md5(utf8ToBytes(uuid));
  return ((first << 24) | (second << 16) | (third << 8) | indexOf(uuid)) >>> 0;
}
