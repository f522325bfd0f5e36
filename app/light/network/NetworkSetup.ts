import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { logDebug, logError } from '../../base/log';
import { WordedException } from '../../base/WordedException';
import { TimeoutException } from '../../base/waiting';
import type { AccountStore } from '../../cloud/AccountStore';
import type { HomeAccount } from '../../cloud/HomeAccount';
import {
  DeviceConnectionException,
  DeviceVerifyException,
  mayHaveArrived,
  TavikException,
} from '../../device/command/DeviceExceptions';
import type { DeviceScanner } from '../../device/discovery/DeviceScanner';
import { firstHeard } from '../../device/discovery/locateDevice';
import { createDevice } from '../../device/families/reports';
import type { Device } from '../../device/records/Device';
import type { JoinedController } from '../../device/records/JoinedNetwork';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import type { Network } from '../../platform/Network';
import type { PhoneInfo } from '../../platform/PhoneInfo';
import type { DeviceRepository } from '../../store/DeviceRepository';
import { deviceCodeOf } from '../../store/deviceCode';
import type { WifiCredentials } from '../../store/WifiRepository';
import { tellsNetwork } from './linkStatus';
import { recordSetup } from './recordSetup';

const TAG = 'NetworkSetup';

/** For a light that was there before. */
const SEARCH_MS = 7000;

/**
 * The attempt that each light is busy with. After a wrong password, a light may try for minutes, and would hear of
 * the right one only afterwards: so a new attempt ends the old one.
 */
const attempts = new WeakMap<Device, AbortController>();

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
  /** Makes the light the user's own. If it already is, it stays as it is. */
  store: (device: Device) => Promise<void>;
  /** Whether the user knows the password of a light that others have protected. */
  askPassword: (controller: DeviceController, password: string) => Promise<unknown>;
}

export interface SetupOptions {
  /** For a light that isn't the user's yet. Theirs is connected, and stays so. */
  mode?: NetConfigMode | undefined;
  /** How long the light may take to join. */
  timeoutMs: number;
}

export interface SetupFailure {
  cause: unknown;
  controller: DeviceController;
  /** On which way a new light was to be reached: its radio may be for nothing else. */
  mode: NetConfigMode | undefined;
}

interface JoinOptions extends SetupOptions {
  signal: AbortSignal;
  /** The light may still try the network that it was told before. */
  isBusy: boolean;
}

/** Brings a light into a Wi-Fi network, and tells how far that is. */
export class NetworkSetup {
  /** Where it is, or has failed. */
  stage: NetConfigStage | undefined = undefined;
  failure: SetupFailure | undefined = undefined;
  /** Whether the account can reach the light from elsewhere now; undefined if nobody asked for it. */
  isBound: boolean | undefined = undefined;
  readonly #parts: NetworkSetupParts;
  /** The light was sent into a network, and hasn't been connected since. */
  #isSentAway = false;

  constructor(parts: NetworkSetupParts) {
    this.#parts = parts;
    makeAutoObservable(this, { failure: observableRef });
  }

  get hasFailed(): boolean {
    return this.failure !== undefined;
  }

  /**
   * Goes on to its end even if the user leaves, unless they try again. Gives whether the light has its network;
   * never rejects.
   */
  async run(
    controller: DeviceController,
    wifi: WifiCredentials,
    { mode, timeoutMs }: SetupOptions,
  ): Promise<boolean> {
    const { device } = controller;
    const earlier = attempts.get(device);
    const attempt = new AbortController();
    attempts.set(device, attempt);
    earlier?.abort(new Error('It is tried again'));
    const { signal } = attempt;
    const isBusy = earlier !== undefined;
    this.#enter('connect');
    this.failure = undefined;
    this.isBound = undefined;
    // Only for lights that were there before: new ones are recorded elsewhere.
    const usage = mode ? undefined : recordSetup(device, wifi.ssid, this.#parts);
    try {
      if (mode) await this.#connect(controller, mode);
      else await this.#reachNearby(controller);
      signal.throwIfAborted();
      this.#enter('config');
      const joined = await this.#join(controller, wifi, { mode, timeoutMs, signal, isBusy });
      await this.#parts.store(joined);
      const problem = await this.#bind(joined, wifi.ssid, mode, usage?.bind);
      signal.throwIfAborted();
      this.#enter('done');
      usage?.end(problem);
      return true;
    } catch (error) {
      logError(
        TAG,
        mode ? `occur error when do ${this.stage}: ${error}` : `network configure error: ${error}`,
      );
      usage?.end(error instanceof WordedException ? error.cause : error);
      runInAction(() => {
        if (!signal.aborted) this.failure = { cause: error, controller, mode };
      });
      return false;
    } finally {
      if (attempts.get(device) === attempt) attempts.delete(device);
      // The light has left for its network, or waits for the next try.
      if (mode && !signal.aborted)
        controller.disconnect().catch((error) => logDebug(TAG, `not closed: ${error}`));
    }
  }

  #enter(stage: NetConfigStage): void {
    logDebug(TAG, stage);
    this.stage = stage;
  }

  /** Only a light nearby can be told: one far away would leave its network for another that it can't reach. */
  async #reachNearby(controller: DeviceController): Promise<void> {
    const { device } = controller;
    try {
      if (!device.isConnected) await controller.connect({ isUnlocked: true });
    } catch (error) {
      throw this.#isSentAway ? inWords(messages.wifiNotJoinedHint, error) : error;
    }
    this.#isSentAway = false;
    if (device.linkFacts?.isFar) throw new DeviceConnectionException('It is far away');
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
    const problem = new DeviceVerifyException('The user doesn’t know its password');
    throw inWords(messages.devicePasswordHint, problem);
  }

  /** Gives the record of the light that has joined. */
  async #join(
    controller: DeviceController,
    { ssid, password }: WifiCredentials,
    { mode, isBusy, ...wait }: JoinOptions,
  ): Promise<Device> {
    const uid = this.#parts.account.signedInUid;
    const { device, operations } = controller;
    const wasHere = mode !== 'viaAP' && device.reachable.has('lan');
    const addressBefore = device.addresses.get('lan');
    const isByRadio = device.linkFacts?.isRadio;
    const ask = () => operations.configNetwork({ ssid, password, uid }, wait);
    try {
      const joined = await ask().catch((error) => {
        // This may have been the light's answer to the network that it was told before.
        if (isBusy && error instanceof TavikException) return ask();
        throw error;
      });
      return namedBy(joined, device);
    } catch (error) {
      wait.signal.throwIfAborted();
      // The light may have changed networks before its answer had left.
      if (mayHaveArrived(error)) {
        const heard = await firstHeard(this.#parts.scanner, [device], { kinds: ['wifi'] });
        const hasMoved = mode !== 'viaAP' || heard?.addresses.get('lan') !== addressBefore;
        if (heard && hasMoved && (await this.#isIn(ssid, controller, { mode, wasHere }))) {
          return device;
        }
        // A link through the network ends when the light leaves that for the new one.
        if (!heard && isByRadio && !(error instanceof TimeoutException)) throw error;
        // A light that is heard may just have told of itself for the last time.
        this.#isSentAway = true;
      }
      throw inWords(messages.wifiNotJoinedHint, error);
    }
  }

  /** Whether a light that the app hears again is in the network where it was sent, and not back in the old one. */
  async #isIn(
    ssid: string,
    controller: DeviceController,
    { mode, wasHere }: { mode: NetConfigMode | undefined; wasHere: boolean },
  ): Promise<boolean> {
    const told = await toldNetwork(controller, mode);
    if (told !== undefined) return told === ssid;
    const own = await this.#parts.network.wifiName();
    // By cable, for example, the app's host is in no Wi-Fi. A light that it couldn't hear before has joined.
    return own === undefined ? !wasHere : own === ssid;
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
      if (problem !== undefined) logError(TAG, `bind remote device failed: ${problem}`);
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

/** What helps is known here, and not from the error alone. */
const inWords = (words: string, cause: unknown) =>
  Object.assign(new WordedException(String(cause), words), { cause });

/** The network in which the light says that it is; nothing if it doesn't tell. */
async function toldNetwork(
  controller: DeviceController,
  mode: NetConfigMode | undefined,
): Promise<string | undefined> {
  const { device, operations } = controller;
  const canBeAsked = tellsNetwork(device);
  if (!canBeAsked && !device.config.networkInfo) return undefined;
  try {
    if (!device.isConnected) {
      await controller.connect({
        kind: 'lan',
        ...(mode ? { opensOnly: true } : { isUnlocked: true }),
      });
    }
    // Some lights tell their network only in the report of everything.
    await (canBeAsked ? operations.readNetworkInfo() : controller.readConfiguration());
    const info = device.config.networkInfo;
    return info?.wifiState === 'sta' ? info.ssid : undefined;
  } catch (error) {
    logError(TAG, `get network info error!\n${error}`);
    return undefined;
  }
}

/** A light that is set up in its own Wi-Fi tells its code only when it has joined the new network. */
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
