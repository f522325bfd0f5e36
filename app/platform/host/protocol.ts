import type { Bluetooth } from '../Bluetooth';
import type { SqlResult, SqlRow, SqlValue } from '../Database';
import type { Files } from '../Files';
import type { FirmwareJobState, FirmwareWriter } from '../FirmwareWriter';
import type { Http } from '../Http';
import type { KeyStore } from '../KeyStore';
import type { NetworkInfo, UdpOptions } from '../Network';
import type { HeldLight, ToldNews } from '../OtherPhones';
import type { PhoneInfo } from '../PhoneInfo';
import type { PreferencesStore } from '../PreferencesStore';
import type { Settings } from '../Settings';
import type { SharedLock } from '../SharedLocks';

/** Where the host answers a page; both are below the address that the page came from. */
export const TOKEN_PATH = '/host/token';
export const SOCKET_PATH = '/host/socket';

/** The host says something at least this often. */
export const ALIVE_EVERY_MS = 3_000;

/** Why the host closes a page's socket. */
export const CLOSED_REPLACED = 4001;
/** Another page was served since, and may have changed what this one knows. */
export const CLOSED_OUTDATED = 4002;
/** As many phones use the app as the host serves at once. */
export const CLOSED_FULL = 4003;

export interface TokenAnswer {
  token: string;
  /** Changes with the app's code, so that an old page knows that it must load anew. */
  build: string;
}

/** What a page learns when it has connected. */
export interface Welcome {
  /** All else of the phone is known in the page, not here. */
  phone: Pick<PhoneInfo, 'appVersion' | 'buildNumber' | 'address'>;
  settings: Settings;
  /** What went wrong when the host started, in plain words. */
  problems: readonly string[];
}

/** Interfaces whose calls pass through as they are. */
export interface PassedThrough {
  files: Files;
  http: Http;
  keyStore: KeyStore;
  preferences: PreferencesStore;
  firmware: Omit<FirmwareWriter, 'onState'>;
  bluetooth: Omit<
    Bluetooth,
    'onAdapterState' | 'onDevicesFound' | 'onConnectionState' | 'onCharacteristicValue'
  >;
}

export const passedThrough: {
  readonly [Area in keyof PassedThrough]: readonly (keyof PassedThrough[Area] & string)[];
} = {
  files: ['read', 'write', 'remove', 'unpack', 'move', 'list'],
  http: ['request'],
  keyStore: ['encrypt', 'decrypt', 'sign', 'seal'],
  preferences: ['load', 'set'],
  firmware: ['start', 'states'],
  bluetooth: [
    'openAdapter',
    'adapterState',
    'startDiscovery',
    'stopDiscovery',
    'connect',
    'disconnect',
    'services',
    'characteristics',
    'enableNotifications',
    'write',
    'requestMtu',
  ],
};

/** What the host does for a page, beside the interfaces passed through. */
export interface HostCalls {
  networkInfo(): Promise<NetworkInfo>;
  wifiName(): Promise<string | undefined>;
  gateway(): Promise<string | undefined>;
  /** Lights or accounts have something else now, which other phones may want to read. */
  tellChanged(news: ToldNews): Promise<void>;
  /** A light gets its firmware from the page, and must hear nothing else. */
  tellBusy(device: string, isBusy: boolean): Promise<void>;
  /** What a light shows whose link the page has. */
  tellShown(light: HeldLight): Promise<void>;
  /** From now on, it hears this of these, if another page has them. */
  follow(addresses: readonly string[]): Promise<void>;
  takeLock(name: string, note: unknown): Promise<void>;
  releaseLock(name: string): Promise<void>;
  /** Something is left to do, but the page has it no more. */
  abandonLock(name: string): Promise<void>;
  openUdp(options: UdpOptions): Promise<number>;
  sendUdp(
    socket: number,
    packets: readonly Uint8Array[],
    address: string,
    port: number,
    pauseMs: number,
    topic?: string,
  ): Promise<void>;
  repeatUdp(
    socket: number,
    packet: Uint8Array | undefined,
    address: string,
    port: number,
    everyMs: number,
  ): Promise<void>;
  closeUdp(socket: number): Promise<void>;

  /** Runs on its own without a transaction. */
  query(
    database: string,
    transaction: number | undefined,
    sql: string,
    values: readonly SqlValue[],
  ): Promise<SqlRow[]>;
  execute(
    database: string,
    transaction: number | undefined,
    sql: string,
    values: readonly SqlValue[],
  ): Promise<SqlResult>;
  /** Answers when the transaction has the file for itself. */
  begin(database: string): Promise<number>;
  end(transaction: number, keep: boolean): Promise<void>;
}

export interface Onlooker {
  /** The page can be seen. */
  isThere: boolean;
  /** As people in the home know them. */
  name?: string | undefined;
}

/** What the host tells a page unasked. */
export interface PageEvents {
  welcome(welcome: Welcome): void;
  alive(): void;
  /** Asked when another phone wants a light that this one has. A page that sleeps gives no answer. */
  whoLooks(): Promise<Onlooker>;
  changedElsewhere(news: ToldNews): void;
  busyElsewhere(device: string, isBusy: boolean): void;
  shownElsewhere(light: HeldLight): void;
  /** Nothing when it was released. */
  lockChanged(name: string, lock: SharedLock | undefined): void;
  datagram(socket: number, address: string, port: number, data: Uint8Array): void;
  udpClosed(socket: number, reason: string): void;
  adapterState: Parameters<Bluetooth['onAdapterState']>[0];
  devicesFound: Parameters<Bluetooth['onDevicesFound']>[0];
  connectionState: Parameters<Bluetooth['onConnectionState']>[0];
  characteristicValue: Parameters<Bluetooth['onCharacteristicValue']>[0];
  firmwareState(state: FirmwareJobState): void;
}
