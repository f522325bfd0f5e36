import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { DeviceTarget } from '../../device/session/DeviceTarget';

/** What stands for a light wherever the user is asked about it. */
export function shownTarget(target: DeviceTarget): {
  id: string;
  name: string;
  model: DeviceModel;
} {
  if (target.kind === 'group') {
    const { uuid, name, model } = target.group;
    return { id: uuid, name: name || model.name, model };
  }
  const { code, name, model } = target.controller.device;
  return { id: code, name: name || model.name, model };
}
