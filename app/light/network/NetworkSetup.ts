import { makeAutoObservable, runInAction } from 'mobx';
import { logDebug, logError } from '../../base/log';
import type { AccountStore } from '../../cloud/AccountStore';
import type { HomeAccount } from '../../cloud/HomeAccount';
import {
  DeviceConnectionException,
  DeviceVerifyException,
  mayHaveArrived,
} from '../../device/command/DeviceExceptions';
import type { DeviceScanner } from '../../device/discovery/DeviceScanner';
import { firstHeard } from '../../device/discovery/locateDevice';
import { createDevice } from '../../device/families/reports';
import type { Device } from '../../device/records/Device';
import type { JoinedController } from '../../device/records/JoinedNetwork';
import type { DeviceController } from '../../device/session/DeviceController';
import type { Network } from '../../platform/Network';
import type { PhoneInfo } from '../../platform/PhoneInfo';
import type { DeviceRepository } from '../../store/DeviceRepository';
import { deviceCodeOf } from '../../store/deviceCode';
import type { WifiCredentials } from '../../store/WifiRepository';
import { recordSetup } from './recordSetup';

const TAG = 'NetworkSetup';

/** For a light that was there before. */
const SEARCH_MS = 7000;

/** How a light that has no network yet is reached: in a Wi-Fi of its own, or by radio. */
export type NetConfigMode = 'viaAP' | 'viaBluetooth';

export type NetConfigStage = 'connect' | 'verify' | 'config' | 'done';

export interface NetworkSetupParts {
  account: Pick<AccountStore, 'signedInUid'>;
  home: Pick<HomeAccount, 'bindDevice'>;
  stored: Pick<DeviceRepository, 'find'>;
  scanner: DeviceScanner;
  network: Pick<Network, 'wifiName'>;
  phone: PhoneInfo;
  /** Makes it the user's own; one that they have stays as it is. */
  store: (device: Device) => Promise<void>;
  /** Whether the user knows the password of a light that others have protected. */
  askPassword: (controller: DeviceController, password: string) => Promise<boolean>;
}

export interface SetupOptions {
  /** For a light that isn't the user's yet. Theirs is connected, and stays so. */
  mode?: NetConfigMode | undefined;
  /** How long the light may take to join. */
  timeoutMs: number;
}

/** Brings a light into a Wi-Fi network, and tells how far that is. */
export class NetworkSetup {
  /** Where it is, or has failed. */
  stage: NetConfigStage | undefined = undefined;
  hasFailed = false;
  /** Whether the account can reach the light from elsewhere now; undefined if nobody asked for it. */
  isBound: boolean | undefined = undefined;
  readonly #parts: NetworkSetupParts;

  constructor(parts: NetworkSetupParts) {
    this.#parts = parts;
    makeAutoObservable(this);
  }

  /** Goes on to its end even if the user leaves. Gives whether the light has its network; never rejects. */
  async run(
    controller: DeviceController,
    wifi: WifiCredentials,
    { mode, timeoutMs }: SetupOptions,
  ): Promise<boolean> {
    this.#enter('connect');
    this.hasFailed = false;
    this.isBound = undefined;
    // That lights are new to the home is told otherwise.
    const usage = mode ? undefined : recordSetup(controller.device, wifi.ssid, this.#parts);
    try {
      if (mode) await this.#connect(controller, mode);
      else await reachNearby(controller);
      this.#enter('config');
      const device = await this.#join(controller, wifi, { mode, timeoutMs });
      await this.#parts.store(device);
      const problem = await this.#bind(device, wifi.ssid, mode, usage?.bind);
      this.#enter('done');
      usage?.end(problem);
      return true;
    } catch (error) {
      logError(TAG, `occur error when do ${this.stage}: ${error}`);
      usage?.end(error);
      runInAction(() => {
        this.hasFailed = true;
      });
      return false;
    } finally {
      // The light has left for its network, or waits for the next try.
      if (mode) controller.disconnect().catch((error) => logDebug(TAG, `not closed: ${error}`));
    }
  }

  #enter(stage: NetConfigStage): void {
    logDebug(TAG, stage);
    this.stage = stage;
  }

  async #connect(controller: DeviceController, mode: NetConfigMode): Promise<void> {
    const kind = mode === 'viaAP' ? 'lan' : 'bluetooth';
    const { device } = controller;
    if (!device.answersOver(kind)) {
      const kinds = [mode === 'viaAP' ? 'wifi' : 'ble'] as const;
      await firstHeard(this.#parts.scanner, [device], { kinds, timeLimitMs: SEARCH_MS });
    }
    await controller.connect({ kind, opensOnly: true, retries: 1 });
    this.#enter('verify');
    const password = await controller.readAccessPassword();
    if (password === undefined || (await this.#parts.askPassword(controller, password))) return;
    throw new DeviceVerifyException('The user doesn’t know its password');
  }

  /** Gives the record of the light that has joined. */
  async #join(
    controller: DeviceController,
    { ssid, password }: WifiCredentials,
    { mode, timeoutMs }: SetupOptions,
  ): Promise<Device> {
    const uid = this.#parts.account.signedInUid;
    const { device, operations } = controller;
    try {
      const joined = await operations.configNetwork({ ssid, password, uid }, timeoutMs);
      return namedBy(joined, device);
    } catch (error) {
      // The light may have changed networks before its answer had left.
      if (mayHaveArrived(error) && (await this.#isIn(ssid, device, mode))) return device;
      throw error;
    }
  }

  async #isIn(ssid: string, device: Device, mode: NetConfigMode | undefined): Promise<boolean> {
    const addressBefore = device.addresses.get('lan');
    const heard = await firstHeard(this.#parts.scanner, [device], { kinds: ['wifi'] });
    if (!heard) return false;
    if (mode === 'viaAP' && heard.addresses.get('lan') === addressBefore) return false;
    // Heard in another network than the one it was sent to, it has only gone back to its old one.
    const own = await this.#parts.network.wifiName();
    return own === undefined || own === ssid;
  }

  /** The light works in its network even if the account can't have it. Gives why it can't. */
  async #bind(
    device: Device,
    ssid: string,
    mode: NetConfigMode | undefined,
    tellUsage: () => void = () => undefined,
  ): Promise<unknown> {
    const { account, home, stored } = this.#parts;
    let problem: unknown;
    const uid = account.signedInUid;
    const record = stored.find(device.code);
    if (uid !== undefined && record && device.model.connection.includes('remote')) {
      tellUsage();
      const { code, name, model } = record;
      problem = await home
        .bindDevice({ code, name, model }, { viaAccessPoint: mode === 'viaAP' })
        .then(() => undefined)
        .catch((error: unknown) => error);
      if (problem !== undefined) logError(TAG, `not bound: ${problem}`);
      runInAction(() => {
        this.isBound = problem === undefined;
      });
    }
    const { networkInfo } = device.config;
    if (!networkInfo) return problem;
    const boundUid = uid ?? networkInfo.boundUid;
    const isRemoteAvailable = this.isBound === true;
    runInAction(() => {
      Object.assign(networkInfo, { wifiState: 'sta', ssid, isRemoteAvailable, boundUid });
    });
    return problem;
  }
}

/** Only nearby: a light far away would leave its own network for one that it can't reach. */
async function reachNearby(controller: DeviceController): Promise<void> {
  const { device } = controller;
  if (!device.isConnected) await controller.connect({ isUnlocked: true });
  if (device.linkFacts?.isFar) throw new DeviceConnectionException('It is far away');
}

/** A light that is set up in its own Wi-Fi tells who it is only when it has joined. */
function namedBy({ mac, name }: JoinedController, device: Device): Device {
  const { model } = device;
  const code = mac === undefined ? device.code : deviceCodeOf(model.identifier, mac);
  if (code === device.code && code !== UNKNOWN_CODE) return device;
  if (code === undefined || code === UNKNOWN_CODE) {
    throw new DeviceVerifyException('The light doesn’t say who it is');
  }
  return createDevice({ code, name: name || model.name, model });
}

/** Of a light behind its own Wi-Fi, which tells nothing of itself before it is set up. */
export const UNKNOWN_CODE = 'unknown';
