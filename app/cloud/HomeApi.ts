/*
 * Shapes what the phone has to say about devices and groups into request bodies and sends each
 * through one private method, which adds the address, the reader and the time limit. Nothing is
 * kept between calls, and no order is enforced here: `HomeAccount` queues its own calls in a
 * mutex. A refusal arrives as a code in the response, so callers have to check it.
 */
import { type JsonReader, nothing } from '../base/json';
import type { CloudClient } from './CloudClient';
import type { CloudResponse } from './CloudResponse';
import {
  type CloudDevice,
  type CloudGroup,
  cloudDeviceBody,
  cloudGroupBody,
  readCloudDevice,
  readUserCloudResources,
  type UserCloudResources,
} from './homeRecords';

/** One request waits for the other: none may hold them up for long. */
const TIMEOUT_MS = 15_000;

/** The cloud's endpoints for the devices and groups of the signed-in user. */
export class HomeApi {
  readonly #cloud: CloudClient;

  constructor(cloud: CloudClient) {
    this.#cloud = cloud;
  }

  addDevice(device: CloudDevice): Promise<CloudResponse> {
    return this.#post('/user/local-device/add', cloudDeviceBody(device), nothing);
  }

  /**
   * `HomeAccount` passes 1 for a controller set up through its access point and otherwise 0, and
   * repeats the call while the code isn't success.
   */
  bindDevice(deviceCode: string, addedMode: number): Promise<CloudResponse> {
    return this.#post('/user/device/bind', cloudDeviceBody({ deviceCode, addedMode }), nothing);
  }

  renameDevice(deviceCode: string, name: string): Promise<CloudResponse> {
    return this.#post('/user/device/rename', cloudDeviceBody({ deviceCode, name }), nothing);
  }

  removeDevices(codes: readonly string[]): Promise<CloudResponse> {
    return this.#post('/user/device/remove', { devices: codes }, nothing);
  }

  deviceInfo(deviceCode: string): Promise<CloudResponse<CloudDevice>> {
    return this.#post('/user/device/info', cloudDeviceBody({ deviceCode }), readCloudDevice);
  }

  /** For a light whose clock only the cloud can set. */
  setClock(deviceCode: string, clock: object): Promise<CloudResponse> {
    const body = { deviceCode, stringValue: null, mapValue: clock };
    return this.#post('/user/device/time-sync', body, nothing);
  }

  saveOrder(
    devices: ReadonlyMap<string, number>,
    groups: ReadonlyMap<string, number>,
  ): Promise<CloudResponse> {
    // JSON would turn a Map into `{}`, so its entries are spelled out: 'A' => 2 becomes `{
    // uniqueId: 'A', sorted: 2 }`.
    const order = (positions: ReadonlyMap<string, number>) =>
      Array.from(positions, ([uniqueId, sorted]) => ({ uniqueId, sorted }));
    const body = { devices: order(devices), groups: order(groups) };
    return this.#post('/user/device/reorder', body, nothing);
  }

  addGroup(group: CloudGroup): Promise<CloudResponse> {
    return this.#post('/user/group/add', cloudGroupBody(group), nothing);
  }

  /**
   * Success doesn't prove that the account has the group; `HomeAccount` keeps the change as news
   * unless the last answer contained it.
   */
  updateGroup(group: CloudGroup): Promise<CloudResponse> {
    return this.#post('/user/group/update', cloudGroupBody(group), nothing);
  }

  removeGroups(uuids: readonly string[]): Promise<CloudResponse> {
    return this.#post('/user/group/delete', { groups: uuids }, nothing);
  }

  /** Tells the account what it doesn't know yet, and gets all that it has. */
  exchange(
    devices: readonly CloudDevice[],
    groups: readonly CloudGroup[],
  ): Promise<CloudResponse<UserCloudResources>> {
    // Two empty lists tell nothing and just ask, which is how `HomeAccount` begins an exchange.
    const local = { devices: devices.map(cloudDeviceBody), groups: groups.map(cloudGroupBody) };
    return this.#post('/user/resources', { local }, readUserCloudResources);
  }

  /**
   * The reader decides the payload's type.
   */
  #post<Payload>(
    path: string,
    body: object,
    read: JsonReader<Payload>,
  ): Promise<CloudResponse<Payload>> {
    return this.#cloud.askAsUser({
      url: `${this.#cloud.config?.productAddress}${path}`,
      body,
      read,
      receiveTimeoutMs: TIMEOUT_MS,
    });
  }
}
