import { autorun } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { Device } from '../../device/records/Device';
import type { DeviceGroup } from '../../device/session/DeviceGroup';

/**
 * Until the returned function is called, notes which lights of mesh groups can't have heard what was passed on to them:
 * lights don't confirm such messages. A light without power hears nothing, and a light that was reset has lost all that
 * it was told.
 */
export function noteMissed(
  groups: () => readonly DeviceGroup[],
  isReset: (device: Device) => boolean,
): Unsubscribe {
  return autorun(() => {
    for (const { kind, members, told } of groups()) {
      if (kind !== 'mesh') continue;
      for (const { device } of members) {
        if (isReset(device)) told.noteMissed(device, Number.NEGATIVE_INFINITY);
        else if (device.isUnheard) told.noteMissed(device, device.heardAt);
      }
    }
  });
}
