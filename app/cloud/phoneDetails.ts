import { within } from '../base/waiting';
import type { Platform } from '../platform/Platform';
import { systemOf } from './systemOf';

export type KnownPlatform = Pick<Platform, 'phone' | 'network'>;

/** Some systems take their time to name a network. */
const PATIENCE_MS = 1000;

const UNKNOWN = 'unknown';

/** What the maker learns of the phone, as far as its browser and the home's network tell. */
export async function phoneDetails({ phone, network }: KnownPlatform, now = new Date()) {
  const [ssid = null, { address = null } = {}] = await Promise.all([
    within(PATIENCE_MS, network.wifiName()).catch(() => undefined),
    network.info().catch(() => undefined),
  ]);
  const brand = phone.systemName === 'iOS' ? 'Apple' : UNKNOWN;
  const { name, level, release } = systemOf(phone);
  return {
    localTime: localTimeOf(now),
    brand,
    manufacturer: brand,
    mobileModel: phone.model ?? UNKNOWN,
    board: UNKNOWN,
    screen: phone.screen.map((length) => length.toFixed(1)).join('*'),
    ssid,
    lanIp: phone.address ?? address,
    appVerCode: phone.buildNumber,
    appVerName: phone.appVersion,
    system: name,
    systemVer: level,
    systemVerName: release,
  };
}

/** "2026-03-01 18:05:09 GMT+1". To look up what people call their zone takes a slow phone a while. */
function localTimeOf(now: Date): string {
  const offset = -now.getTimezoneOffset();
  const local = new Date(now.getTime() + offset * 60_000);
  const minutes = Math.abs(offset) % 60;
  const hours = `${offset < 0 ? '-' : '+'}${Math.floor(Math.abs(offset) / 60)}`;
  const zone = offset === 0 ? 'UTC' : `GMT${hours}${minutes ? `:${minutes}` : ''}`;
  return `${local.toISOString().slice(0, 19).replace('T', ' ')} ${zone}`;
}
