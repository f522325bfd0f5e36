/*
 * Maps a controller's connection state between bytes and a record, field by field in the order of
 * the keys, so moving a key changes which bytes it gets.
 */
import { flag, type Layout, member, sequence, shortText, u8 } from '../../base/layout';
import { WifiState } from '../enumerations';

/** A controller's Wi-Fi, and the account it is bound to. */
export interface NetworkInfo {
  connectType: number;
  wifiState: WifiState;
  ssid: string | undefined;
  ipAddr: string | undefined;
  isRemoteAvailable: boolean;
  boundUid: string | undefined;
}

export const networkInfoLayout: Layout<NetworkInfo> = sequence({
  connectType: u8,
  wifiState: member(WifiState, 'none'),
  ssid: shortText,
  ipAddr: shortText,
  isRemoteAvailable: flag,
  boundUid: shortText,
});
