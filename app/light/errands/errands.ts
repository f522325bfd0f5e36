import { autorun } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { HomeApi } from '../../cloud/HomeApi';
import { isOfMesh } from '../../device/catalogue/DeviceModel';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import type { Device } from '../../device/records/Device';
import { correctClock, isClockWrong, setRemoteClock } from '../../device/session/correctClock';
import type { DeviceControllers } from '../../device/session/DeviceControllers';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { tellMissed } from '../../device/session/tellMissed';
import type { Mesh } from '../mesh/Mesh';
import type { Errand } from './runErrands';

export interface Home {
  devices: Pick<DeviceManager, 'stored' | 'seen'>;
  controllers: Pick<DeviceControllers, 'of'>;
  /** Of lights that are driven together. Observable. */
  groups: () => readonly DeviceGroup[];
  /** Only for those who have such lights. Observable. */
  mesh: () => Mesh | undefined;
  cloud: Pick<HomeApi, 'setClock'>;
}

/**
 * All that the app does for lights while nobody touches anything. What holds only while a page is open, such as a group
 * that is brought in line, belongs to that page.
 */
export function errandsOf(home: Home): readonly Errand[] {
  const { devices, controllers, groups, mesh, cloud } = home;
  const inMesh = (isDue: (device: Device, mesh: Mesh) => boolean) => {
    const opened = mesh();
    if (!opened) return [];
    return devices.seen.filter((device) => {
      const { model, rssi, link, heldBy, needsFirmware } = device;
      const isFree = link === 'disconnected' && heldBy === undefined && !needsFirmware;
      return isOfMesh(model) && rssi !== undefined && isFree && isDue(device, opened);
    });
  };
  const groupsMissedBy = (device: Device) =>
    groups().filter(
      ({ kind, members, told }) =>
        kind === 'mesh' &&
        members.some((member) => member.device === device) &&
        told.isMissedBy(device),
    );

  return [
    {
      what: 'find its place in the mesh and in its groups, or leave if that was left halfway',
      lights: () => inMesh((device, opened) => opened.isAstray(device)),
      tell: async (device, signal) => mesh()?.putRight(device, { signal, isErrand: true }),
    },
    {
      what: 'hear what their groups were told while they were away',
      lights: () =>
        inMesh((device, opened) => !opened.isReset(device) && groupsMissedBy(device).length > 0),
      tell: (device) => {
        const member = controllers.of(device);
        return member.visit(() =>
          Promise.all(groupsMissedBy(device).map((group) => tellMissed(group, member))),
        );
      },
    },
    {
      what: 'hear what time it is',
      lights: () =>
        devices.stored().filter((device) => device.link === 'ready' && isClockWrong(device)),
      tell: (device, signal) =>
        device.linkFacts?.isFar
          ? setRemoteClock(cloud, device)
          : correctClock(controllers.of(device), signal),
    },
  ];
}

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
