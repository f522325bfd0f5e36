import { when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logError } from '../../base/log';
import { pause } from '../../base/waiting';
import { phoneDetails } from '../../cloud/AppInfo';
import type { Platform } from '../../platform/Platform';
import { usage } from '../../shell/usage';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

const AREA = 'module-home';

/** By then people can switch their lights: to say where in the world it is takes a slow phone a while. */
const SETTLED_MS = 2000;

const lightDetails = (did: string, { model, name }: Pick<HomeItem, 'model' | 'name'>) => ({
  did,
  model: model.identifier,
  deviceName: name,
});

type VisitedPlatform = Pick<Platform, 'phone' | 'network'>;

/** Browsers don't say who has made the phone. */
const UNKNOWN = 'unknown';

async function visitDetails({ phone, network }: VisitedPlatform, now: Date) {
  await pause(SETTLED_MS);
  const [ssid = null, { address: lanIp = null }] = await Promise.all([
    network.wifiName(),
    network.info(),
  ]);
  const pixels = (length: number) => (length * devicePixelRatio).toFixed(1);
  return {
    localTime: localTimeOf(now),
    brand: UNKNOWN,
    manufacturer: UNKNOWN,
    mobileModel: UNKNOWN,
    board: UNKNOWN,
    screen: `${pixels(innerWidth)}*${pixels(innerHeight)}`,
    ssid,
    lanIp,
    ...phoneDetails(phone),
  };
}

/** "2026-03-01 18:05:09 CET" */
function localTimeOf(now: Date): string {
  const zone = new Intl.DateTimeFormat('en', { timeZoneName: 'short' })
    .formatToParts(now)
    .find(({ type }) => type === 'timeZoneName')?.value;
  const local = new Date(now.getTime() - now.getTimezoneOffset() * 60_000);
  return `${local.toISOString().slice(0, 19).replace('T', ' ')} ${zone}`;
}

/** Tells the usage log that somebody has opened the app, and what they have at home. */
export function recordVisit(model: HomeModel, platform: VisitedPlatform): Unsubscribe {
  const now = new Date();
  return when(
    () => model.isLoaded,
    () => {
      visitDetails(platform, now)
        .then((details) => usage.record('enter-home', details, AREA, true))
        .catch((error: unknown) => logError('recordVisit', error));
      const devices = model.lights.map((light) => lightDetails(light.id, light));
      const groups = model.groups.map(({ id, model: kind, name, devices: members }) => ({
        gid: id,
        model: kind.identifier,
        groupName: name,
        devices: members.map((device) => lightDetails(device.code, device)),
      }));
      usage.record('get-user-resources', { devices, groups }, AREA);
    },
  );
}
