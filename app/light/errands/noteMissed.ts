import { reaction } from 'mobx';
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
  const ofMesh = () => groups().filter(({ kind }) => kind === 'mesh');
  const deafSince = (device: Device) => {
    if (isReset(device)) return Number.NEGATIVE_INFINITY;
    return device.isUnheard ? device.heardAt : undefined;
  };
  return reaction(
    () => {
      const devices = ofMesh().flatMap(({ members }) => members.map(({ device }) => device));
      return new Set(devices.filter((device) => deafSince(device) !== undefined));
    },
    (deaf, before) => {
      for (const { members, told } of ofMesh()) {
        for (const { device } of members) {
          if (!deaf.has(device) || before?.has(device)) continue;
          told.noteLost(device, performance.now() - (deafSince(device) ?? 0));
        }
      }
    },
    { fireImmediately: true },
  );
}
