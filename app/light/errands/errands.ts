import type { HomeApi } from '../../cloud/HomeApi';
import { isOfMesh } from '../../device/catalogue/DeviceModel';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import { clockOffset } from '../../device/operations/clock';
import type { Device } from '../../device/records/Device';
import { correctClock, isClockWrong } from '../../device/session/correctClock';
import type { DeviceControllers } from '../../device/session/DeviceControllers';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import type { DeviceNumbers } from '../../device/session/DeviceNumbers';
import { setRemoteClock } from '../../device/session/setRemoteClock';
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
  clockOffsets: DeviceNumbers;
}

/**
 * All that the app does for lights while nobody touches anything. What holds only while a page is open, such as a group
 * that is brought in line, belongs to that page.
 */
export function errandsOf({
  devices,
  controllers,
  groups,
  mesh,
  cloud,
  clockOffsets,
}: Home): readonly Errand[] {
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
  const ready = () => devices.stored().filter(({ link }) => link === 'ready');
  const isFar = ({ linkFacts }: Device) => linkFacts?.isFar === true;
  /** Lights behind the cloud are told with each start of the app. */
  const toldFarAway = new Map<string, number>();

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
        const controller = controllers.of(device);
        const tellAll = () =>
          Promise.all(groupsMissedBy(device).map((group) => tellMissed(group, controller)));
        return controller.visit(tellAll);
      },
    },
    {
      what: 'hear what time it is',
      lights: () =>
        ready().filter((device) => !isFar(device) && isClockWrong(device, clockOffsets)),
      tell: (device, signal) => correctClock(controllers.of(device), clockOffsets, signal),
    },
    {
      what: 'hear from the cloud what time it is',
      lights: () =>
        ready()
          .filter(isFar)
          .filter((device) => toldFarAway.get(device.code) !== clockOffset(device)),
      tell: async (device) => {
        const offset = clockOffset(device);
        await setRemoteClock(cloud, device);
        toldFarAway.set(device.code, offset);
      },
    },
  ];
}
