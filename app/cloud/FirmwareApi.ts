import { integer, type JsonReader, nothing, optional, record, text } from '../base/json';
import type { CloudClient } from './CloudClient';
import { CloudCode, type CloudResponse } from './CloudResponse';
import { type FirmwareUpdateInfo, readFirmwareUpdateInfo } from './firmwareRecords';
import { isSecureAddress } from './isSecureAddress';

/** What a light runs now; what isn't known is left out. */
export interface FirmwareQuestion {
  deviceCode: string;
  model: number;
  mcuVer?: number | undefined;
  mcuType?: number | undefined;
  secondMcuVer?: number | undefined;
  secondMcuType?: number | undefined;
  /** Tells special firmware apart. */
  customCode?: string | undefined;
}

/** How far an update has come that the cloud itself carries out. */
export interface RemoteProgress {
  deviceCode: string;
  fwVersion: number;
  subFwVersion?: number;
  state: number;
  /** In percent. */
  progress: number;
}

/** The state of an update that is under way. */
export const REMOTE_UPDATE_RUNNING = 2;

const readRemoteProgress = record<RemoteProgress>({
  deviceCode: text,
  fwVersion: integer,
  subFwVersion: optional(integer),
  state: integer,
  progress: integer,
});

/** The cloud's endpoints for the firmware of controllers. */
export class FirmwareApi {
  readonly #cloud: CloudClient;

  constructor(cloud: CloudClient) {
    this.#cloud = cloud;
  }

  /** Without a payload there is nothing new. Firmware that somebody else could have sent is none. */
  async checkUpdate(question: FirmwareQuestion): Promise<CloudResponse<FirmwareUpdateInfo>> {
    const address = this.#cloud.config?.productAddress ?? '';
    if (!isSecureAddress(address)) return { code: CloudCode.noAnswer };
    return this.#post('/device/check-update', question, readFirmwareUpdateInfo);
  }

  /** For a controller that only the cloud reaches. */
  updateRemotely(deviceCode: string, model: number, mcuVer: number): Promise<CloudResponse> {
    const body = { deviceCode, model, mcuVer, moduleVer: null };
    return this.#post('/user/device/post/update', body, nothing);
  }

  remoteProgress(deviceCode: string): Promise<CloudResponse<RemoteProgress>> {
    return this.#post('/user/device/checkOtaProgress', { deviceCode }, readRemoteProgress);
  }

  #post<Payload>(path: string, body: object, read: JsonReader<Payload>) {
    const url = `${this.#cloud.config?.productAddress}${path}`;
    return this.#cloud.askAsUser({ url, body, read });
  }
}
