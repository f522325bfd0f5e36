import { WifiIcon } from '../../common/icon/icons';
import { network } from '../pages';
import type { SettingsRow } from '../settings/SettingsRow';

/** For lights that can be in a Wi-Fi network. */
export const networkRow: SettingsRow = {
  key: 'network',
  icon: WifiIcon,
  title: 'wifiConfiguration',
  value: ({ controller }) => controller?.device.config.networkInfo?.ssid,
  isShown: ({ model }) => model.connection.includes('lan'),
  page: network,
};
