import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { shownName } from '../shownName';

/** What stands for a light wherever the user is asked about it. */
export function shownTarget(target: DeviceTarget): {
  id: string;
  name: string;
  model: DeviceModel;
} {
  if (target.kind === 'group') {
    const { group } = target;
    return { id: group.uuid, name: shownName(group), model: group.model };
  }
  const { device } = target.controller;
  return { id: device.code, name: shownName(device), model: device.model };
}
