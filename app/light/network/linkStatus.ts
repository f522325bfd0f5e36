import { modelSetting } from '../../device/catalogue/DeviceModel';
import type { Device } from '../../device/records/Device';
import type { NetworkInfo } from '../../device/records/NetworkInfo';
import { messages } from '../../l10n/lightMessages';

/** The state of one of a light's connections to the outside, with what it means or what helps. */
export interface LinkStatus {
  isConnected: boolean;
  title: string;
  text: string;
}

export const hasNetwork = (info: NetworkInfo | undefined) =>
  info?.ssid !== undefined && (info.wifiState === 'sta' || info.wifiState === 'disconnected');

/** Whether the light can be asked at any time in which network it is. */
export function tellsNetwork({ model, config }: Device): boolean {
  const since = modelSetting(model, 'supportGetNetInfo');
  return since !== undefined && config.version >= since;
}

/** Whether the user's account, if there is one, could reach the light but doesn't yet. */
const isUnbound = ({ model, config }: Device, uid: string | undefined) =>
  uid !== undefined && model.connection.includes('remote') && config.networkInfo?.boundUid !== uid;

/** Whether a light that is new is worth being brought into a network. */
export function needsNetwork(device: Device, uid: string | undefined): boolean {
  const { model, config, linkKind } = device;
  if (!model.connection.includes('lan')) return false;
  // Some lights don't tell of their network, even to phones that reach them through it.
  const { isConnected } = wifiStatus(config.networkInfo);
  const isThere = isConnected || (linkKind === 'lan' && config.networkInfo === undefined);
  return !isThere || isUnbound(device, uid);
}

/** Without a network, the account that the user has would be of no use to the light. */
export const wouldMissAccount = (device: Device, uid: string | undefined) =>
  isUnbound(device, uid) && !wifiStatus(device.config.networkInfo).isConnected;

export function wifiStatus(info: NetworkInfo | undefined): LinkStatus {
  const ssid = info?.wifiState === 'sta' ? info.ssid : undefined;
  if (ssid !== undefined) {
    const text = messages.successfullyConnectedToWifi(ssid);
    return { isConnected: true, title: messages.wifiConnected, text };
  }
  const text = hasNetwork(info)
    ? messages.failedToConnectToWifiTips
    : messages.deviceNotConnectedToNetworkYet;
  return { isConnected: false, title: messages.wifiNotConnected, text };
}

export interface AccountWord {
  /** Of the account, if there is one. */
  uid: string | undefined;
  /** Whether the cloud reaches the light for it; undefined while it doesn't tell. */
  isBound: boolean | undefined;
}

/** Whether the user can reach the light from elsewhere. The light may say so while the account doesn't know it. */
export function cloudStatus(
  { config, reachable }: Device,
  { uid, isBound }: AccountWord,
): LinkStatus {
  const title = messages.cloudConnection;
  const info = config.networkInfo;
  const unavailable = (text: string) => ({ isConnected: false, title, text });
  const isOthers = uid !== undefined && info?.boundUid !== undefined && info.boundUid !== uid;
  if (isOthers) return unavailable(messages.controllerNotBoundToAccount);
  if (uid === undefined && info?.wifiState === 'sta') {
    return unavailable(messages.notSignedInCloudControlUnavailable);
  }
  if (info?.wifiState === 'sta' && isBound === false) {
    const isTold = info.boundUid === uid;
    return unavailable(isTold ? messages.accountHearsLater : messages.controllerNotBoundToAccount);
  }
  if (info?.isRemoteAvailable || reachable.has('remote')) {
    const text = messages.deviceConnectedToCloud;
    return { isConnected: true, title: messages.cloudConnectionAvailable, text };
  }
  return unavailable(messages.cloudConnectionLostTips);
}
