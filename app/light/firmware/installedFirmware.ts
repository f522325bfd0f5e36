import type { Device } from '../../device/records/Device';
import { type McuInfo, toldMcus } from '../../device/records/SystemInfo';

/** The module beside the processor; most lights don't tell. */
export const moduleOf = ({ config }: Pick<Device, 'config'>): McuInfo | undefined =>
  toldMcus(config.systemInfo)[1];

/** What updates replace: some controllers have a version of their own beside that of their processor. */
export function installedFirmware({ config }: Pick<Device, 'config'>) {
  const { version, versionName } = config;
  const [main, second] = toldMcus(config.systemInfo);
  return {
    versionCode: main?.versionCode ?? version,
    versionName: main?.versionName || second?.versionName || versionName,
  };
}
