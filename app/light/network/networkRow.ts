import { WifiIcon } from '../../common/icon/icons';
import { network } from '../pages';
import type { SettingsRow } from '../settings/SettingsRow';
import { hasNetwork } from './linkStatus';

/** For lights that can be in a Wi-Fi network. From afar, nobody can bring them into another. */
export const networkRow: SettingsRow = {
  key: 'network',
  icon: WifiIcon,
  title: 'wifiConfiguration',
  value({ controller }) {
    const info = controller?.device.config.networkInfo;
    return hasNetwork(info) ? info?.ssid : undefined;
  },
  isShown: ({ model, controller }) =>
    model.connection.includes('lan') && !controller?.device.linkFacts?.isFar,
  page: network,
};
