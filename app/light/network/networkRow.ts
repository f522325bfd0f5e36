import { WifiIcon } from '../../common/icon/icons';
import { network } from '../pages';
import type { SettingsRow } from '../settings/SettingsRow';
import { hasNetwork } from './linkStatus';

/**
 * For lights that can be in a Wi-Fi network. From afar, nobody can bring a light into another network, nor out of the
 * one that it opens itself: the app would lose the light.
 */
export const networkRow: SettingsRow = {
  key: 'network',
  icon: WifiIcon,
  title: 'wifiConfiguration',
  value({ controller }) {
    const info = controller?.device.config.networkInfo;
    return hasNetwork(info) ? info?.ssid : undefined;
  },
  isShown({ model, controller }) {
    const { linkFacts, linkKind, config } = controller?.device ?? {};
    const isInItsOwn = linkKind === 'lan' && config?.networkInfo?.wifiState === 'ap';
    return model.connection.includes('lan') && !linkFacts?.isFar && !isInItsOwn;
  },
  page: network,
};
