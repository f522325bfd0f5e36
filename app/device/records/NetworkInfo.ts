import type { WifiState } from '../enumerations';

/** A controller's Wi-Fi, and the account it is bound to. */
export interface NetworkInfo {
  connectType: number;
  wifiState: WifiState;
  ssid: string | undefined;
  ipAddr: string | undefined;
  isRemoteAvailable: boolean;
  boundUid: string | undefined;
}
