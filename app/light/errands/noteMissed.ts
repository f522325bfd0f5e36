import { compareStructural, reaction, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { Device } from '../../device/records/Device';
import type { DeviceGroup } from '../../device/session/DeviceGroup';

/**
 * Until the returned function is called, notes which lights of mesh groups can't have heard what was passed on to them:
 * nobody asks for it, and they don't say so. A light without power hears nothing, and one that was reset has lost it all.
 */
export function noteMissed(
  groups: () => readonly DeviceGroup[],
  isReset: (device: Device) => boolean,
): Unsubscribe {
  const ofMesh = () => groups().filter(({ kind }) => kind === 'mesh');
  const devices = () => [
    ...new Set(ofMesh().flatMap(({ members }) => members.map(({ device }) => device))),
  ];
  const deafSince = (device: Device) => {
    if (isReset(device)) return Number.NEGATIVE_INFINITY;
    return device.isUnheard ? device.heardAt : undefined;
  };
  return reaction(
    () => devices().flatMap((device) => (deafSince(device) === undefined ? [] : device.code)),
    (deaf, before = []) => {
      const added = devices().filter(({ code }) => deaf.includes(code) && !before.includes(code));
      runInAction(() => {
        for (const device of added) {
          const duringMs = performance.now() - (deafSince(device) ?? 0);
          device.isBehind = true;
          for (const { members, told } of ofMesh()) {
            const isMember = members.some((member) => member.device === device);
            if (isMember) told.noteLost(device, duringMs);
          }
        }
      });
    },
    { equals: compareStructural, fireImmediately: true },
  );
}
