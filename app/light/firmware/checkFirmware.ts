import { logDebug } from '../../base/log';
import { unwrapCloudResult } from '../../cloud/CloudResponse';
import type { FirmwareApi } from '../../cloud/FirmwareApi';
import type { FirmwareUpdateInfo, FirmwareVersionInfo } from '../../cloud/firmwareRecords';
import type { Device } from '../../device/records/Device';
import { toldMcus } from '../../device/records/SystemInfo';
import { installedFirmware } from './installedFirmware';
import { isVersion } from './isVersion';
import { mcuTypeOf } from './mcuTypeOf';
import { unfinishedUpdates } from './unfinishedUpdates';

/** Older than any, so that the newest is offered even to a light that has it. */
const ANY_VERSION = 0;
/** The newer the firmware of this kind of processor, the lower its number. */
const COUNTS_DOWN = 5;
const ANY_VERSION_DOWN = 0xffff;

export interface FirmwareWish {
  isForced?: boolean;
  /** While it is unknown, the cloud goes by the model. */
  mcuType?: number | 'unknown';
}

/** Asks the cloud what a light can be updated to; gives nothing when it is up to date. */
export async function checkFirmware(
  api: FirmwareApi,
  device: Device,
  { isForced = false, mcuType = mcuTypeOf(device) }: FirmwareWish = {},
): Promise<FirmwareUpdateInfo | undefined> {
  const { code, model, config } = device;
  const [, second] = toldMcus(config.systemInfo);
  const installed = {
    mcuVer: installedFirmware(device).versionCode,
    secondMcuVer: second?.versionCode,
    secondMcuType: second?.mcuType,
  };
  logDebug('checkFirmware', `mcuVer: ${installed.mcuVer}, module: ${installed.secondMcuVer}`);
  const any =
    mcuType === COUNTS_DOWN
      ? { mcuVer: ANY_VERSION_DOWN, secondMcuVer: 0 }
      : { mcuVer: ANY_VERSION };
  const answer = await api.checkUpdate({
    deviceCode: code,
    model: model.identifier,
    ...(mcuType !== 'unknown' && { mcuType }),
    customCode: config.systemInfo?.customCode ?? unfinishedUpdates.of(code)?.customCode,
    ...(isForced ? any : installed),
  });
  const offered = unwrapCloudResult(answer);
  return offered && !isForced ? withoutInstalled(offered, installed) : offered;
}

/**
 * Leaves out what the light has already. Lights tell less of their version than the cloud counts: it would offer them
 * the same one for ever.
 */
function withoutInstalled(
  { mcu, module, ...rest }: FirmwareUpdateInfo,
  installed: { mcuVer: number; secondMcuVer: number | undefined },
): FirmwareUpdateInfo | undefined {
  const isNew = (offer: FirmwareVersionInfo | undefined, told: number | undefined) =>
    offer !== undefined && (told === undefined || !isVersion(told, offer.versionCode));
  const news = {
    ...(isNew(mcu, installed.mcuVer) && { mcu }),
    ...(isNew(module, installed.secondMcuVer) && { module }),
  };
  return news.mcu || news.module ? { ...rest, ...news } : undefined;
}
