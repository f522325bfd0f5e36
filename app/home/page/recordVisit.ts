/*
 * Reports a visit to the usage log once the home has loaded. The user's lights and groups are
 * recorded right then, the details of the phone only after a pause, so they come second.
 */
import { when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logError } from '../../base/log';
import { pause } from '../../base/waiting';
import { type KnownPlatform, phoneDetails } from '../../cloud/phoneDetails';
import { usage } from '../../shell/usage';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

const AREA = 'module-home';

/** By then people can switch their lights. */
const SETTLED_MS = 2000;

const lightDetails = (did: string, { model, name }: Pick<HomeItem, 'model' | 'name'>) => ({
  did,
  model: model.identifier,
  deviceName: name,
});

/** Tells the usage log that somebody has opened the app, and what they have at home. */
export function recordVisit(home: HomeModel, platform: KnownPlatform): Unsubscribe {
  // Taken before any waiting, so that neither loading nor the pause shifts the time of the visit.
  const now = new Date();
  // Fires once at most. The returned function ends the wait for loading, not a pause that has
  // already begun.
  return when(
    () => home.isLoaded,
    () => {
      pause(SETTLED_MS)
        .then(() => phoneDetails(platform, now))
        .then((details) => usage.record('enter-home', details, AREA, true))
        .catch((error: unknown) => logError('recordVisit', error));
      // Read at once, so this is the home as it was when loaded, not two seconds later.
      const devices = home.lights.map((light) => lightDetails(light.id, light));
      const groups = home.groups.map(({ id, model, name, devices: members }) => ({
        gid: id,
        model: model.identifier,
        groupName: name,
        devices: members.map((device) => lightDetails(device.code, device)),
      }));
      usage.record('get-user-resources', { devices, groups }, AREA);
    },
  );
}
