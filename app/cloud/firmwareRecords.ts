import { flag, integer, optional, readable, record, text } from '../base/json';

/** One image of new firmware. */
export interface FirmwareVersionInfo {
  versionCode: number;
  versionName: string;
  url: string;
  /** Digest of the image, in hexadecimal digits. */
  md5: string;
  /** In bytes. */
  size: number;
  encryptedKey: number;
  name?: string;
}

export const readFirmwareVersionInfo = record<FirmwareVersionInfo>({
  versionCode: integer,
  versionName: text,
  url: text,
  md5: text,
  size: integer,
  encryptedKey: integer,
  name: optional(text),
});

/** What the cloud offers to a controller. */
export interface FirmwareUpdateInfo {
  /** For the controller's own processor. */
  mcu?: FirmwareVersionInfo;
  /** For its radio module. */
  module?: FirmwareVersionInfo;
  releaseNotes?: string;
  /** The controller can't be used any longer without it. */
  forceUpdate?: boolean;
  deviceImagePath?: string;
}

export const readFirmwareUpdateInfo = record<FirmwareUpdateInfo>({
  mcu: optional(readFirmwareVersionInfo),
  module: readable(readFirmwareVersionInfo),
  releaseNotes: readable(text),
  forceUpdate: readable(flag),
  deviceImagePath: readable(text),
});
