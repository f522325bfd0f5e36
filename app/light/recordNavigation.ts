import type { DeviceTarget } from '../device/session/DeviceTarget';
import { deviceInfoToJson, deviceLinkToJson } from '../device/session/deviceInfoToJson';
import { usage } from '../shell/usage';

/**
 * Tells the usage log that the user has come to the page of a device or a group: `module-common` when
 * they have chosen it, with all that is known of it, and `global` whenever such a page opens.
 */
export function recordNavigation(target: DeviceTarget, area: 'module-common' | 'global'): void {
  const detailsOf = area === 'global' ? deviceLinkToJson : deviceInfoToJson;
  if (target.kind === 'single') {
    usage.record('nav-to-device-home', detailsOf(target.controller.device), area);
    return;
  }
  const { uuid, model, name, members } = target.group;
  const details = {
    gid: uuid,
    model: model.identifier,
    homeUri: model.homeUri,
    groupName: name,
    devices: members.map(({ device }) => detailsOf(device)),
  };
  usage.record('nav-to-group-home', details, area);
}
