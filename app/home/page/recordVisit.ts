import { when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { phoneDetails } from '../../cloud/AppInfo';
import type { PhoneInfo } from '../../platform/PhoneInfo';
import { usage } from '../../shell/usage';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

const AREA = 'module-home';

const lightDetails = (did: string, { model, name }: Pick<HomeItem, 'model' | 'name'>) => ({
  did,
  model: model.identifier,
  deviceName: name,
});

/** Tells the usage log that somebody has opened the app, and what they have at home. */
export function recordVisit(model: HomeModel, phone: PhoneInfo): Unsubscribe {
  usage.record('enter-home', phoneDetails(phone), AREA, true);
  return when(
    () => model.isLoaded,
    () => {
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
