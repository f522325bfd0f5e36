import type { DeviceTarget } from '../device/session/DeviceTarget';
import { deviceInfoToJson } from '../device/session/deviceInfoToJson';
import { usage } from '../shell/usage';

/** Tells the usage log that the user has come to the page of a device or a group. */
export function recordNavigation(target: DeviceTarget, area: 'module-common' | 'global'): void {
  if (target.kind === 'single') {
    usage.record('nav-to-device-home', deviceInfoToJson(target.controller.device), area);
    return;
  }
  const { uuid, model, name, members } = target.group;
  const details = {
    gid: uuid,
    model: model.identifier,
    homeUri: model.homeUri,
    groupName: name,
    devices: members.map(({ device }) => deviceInfoToJson(device)),
  };
  usage.record('nav-to-group-home', details, area);
}
