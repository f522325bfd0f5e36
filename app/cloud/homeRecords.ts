import {
  filledText,
  integer,
  type JsonReader,
  listOfReadable,
  map,
  optional,
  readable,
  record,
  text,
} from '../base/json';
import type { AccountList } from '../store/AccountList';
import type { DeviceOfAccount } from '../store/DeviceRepository';
import type { GroupOfAccount } from '../store/GroupRepository';
import type { DeviceRecord, GroupRecord } from '../store/StoredLists';

/** A controller as the user's account knows it. */
export interface CloudDevice {
  deviceCode: string;
  mac?: string;
  name?: string;
  model?: number;
  addedMode?: number;
  /** 1 when the controller can be reached through the cloud. */
  state?: number;
  extras?: Record<string, unknown>;
  /** 1 when the light is on. */
  on?: number;
  sorted?: number;
}

/** Some versions of the cloud write it as true or false. */
const readPower: JsonReader<number> = (json) =>
  typeof json === 'boolean' ? Number(json) : integer(json);

export const readCloudDevice = record<CloudDevice>({
  deviceCode: (json) => filledText(json).toUpperCase(),
  mac: readable(text),
  name: readable(text),
  model: readable(integer),
  addedMode: readable(integer),
  state: readable(integer),
  extras: readable(map),
  on: readable(readPower),
  sorted: readable(integer),
});

/** The cloud expects every key, null where there is nothing to say. */
export function cloudDeviceBody(device: CloudDevice): Record<string, unknown> {
  const { deviceCode, mac = null, name = null, model = null, addedMode = null } = device;
  const { state = null, extras = null, on = null, sorted = null } = device;
  return { deviceCode, mac, name, model, addedMode, state, extras, on, sorted };
}

export interface CloudGroup {
  groupCode: string;
  name?: string;
  model?: number;
  /** Codes of the member devices. */
  devices?: string[];
  sorted?: number;
}

export const readCloudGroup = record<CloudGroup>({
  groupCode: filledText,
  name: readable(text),
  model: readable(integer),
  devices: readable(listOfReadable(text)),
  sorted: readable(integer),
});

export function cloudGroupBody(group: CloudGroup): Record<string, unknown> {
  const { groupCode, name = null, model = null, devices = null, sorted = null } = group;
  return { groupCode, name, model, devices, sorted };
}

/** Which rows are missing can't be told when some can't be read. Of one that comes twice, the last counts. */
function accountList<Row extends object>(
  read: JsonReader<Row>,
  idOf: (row: Row) => string,
): JsonReader<AccountList<Row>> {
  return (json) => {
    const rows = listOfReadable(read)(json);
    return {
      rows: [...new Map(rows.map((row) => [idOf(row), row])).values()],
      isComplete: rows.length === (json as unknown[]).length,
    };
  };
}

export interface UserCloudResources {
  devices?: AccountList<CloudDevice>;
  groups?: AccountList<CloudGroup>;
  /** The user's Bluetooth Mesh network, as the mesh store writes it. */
  btMesh?: Record<string, unknown>;
}

export const readUserCloudResources = record<UserCloudResources>({
  devices: optional(accountList(readCloudDevice, ({ deviceCode }) => deviceCode)),
  groups: optional(accountList(readCloudGroup, ({ groupCode }) => groupCode)),
  btMesh: readable(map),
});

export function cloudDeviceOf(device: DeviceRecord): CloudDevice {
  const { code, macAddress, name, model } = device;
  return { deviceCode: code, ...(macAddress ? { mac: macAddress } : {}), name, model };
}

export function cloudGroupOf({ uuid, name, model, deviceCodes }: GroupRecord): CloudGroup {
  return { groupCode: uuid, name, model, devices: [...deviceCodes] };
}

/** The record of a device that the account doesn't have yet: with its place and its extras. */
export function newCloudDeviceOf(device: DeviceRecord): CloudDevice {
  const { sorted, extras } = device;
  return { ...cloudDeviceOf(device), sorted, ...(extras && { extras }) };
}

export const newCloudGroupOf = (group: GroupRecord): CloudGroup => ({
  ...cloudGroupOf(group),
  sorted: group.sorted,
});

export function storedDevice(device: CloudDevice): DeviceOfAccount {
  const { deviceCode, mac, name, model, extras, sorted } = device;
  return {
    code: deviceCode,
    ...(model === undefined ? {} : { model }),
    ...(name ? { name } : {}),
    ...(mac ? { macAddress: mac } : {}),
    ...(extras ? { extras } : {}),
    ...(sorted === undefined ? {} : { sorted }),
  };
}

export function storedGroup(group: CloudGroup): GroupOfAccount {
  const { groupCode, name, model, devices, sorted } = group;
  return {
    uuid: groupCode,
    ...(devices && { deviceCodes: devices.map((code) => code.toUpperCase()) }),
    ...(model === undefined ? {} : { model }),
    ...(name ? { name } : {}),
    ...(sorted === undefined ? {} : { sorted }),
  };
}
