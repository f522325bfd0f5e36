import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { familyOf } from '../../device/families/familyOf';
import type { Device } from '../../device/records/Device';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { MeshService } from '../mesh/meshService';
import { shownName } from '../shownName';

/**
 * A light that was reset has another address in the mesh, and the buttons of a remote control still switch the old
 * one. Leads to the page where the user chooses the light for them again.
 */
export async function offerRemote(
  light: Device,
  open: (remote: DeviceTarget) => Promise<unknown>,
): Promise<void> {
  const mesh = await services.get(MeshService)();
  if (!mesh.links.moved.delete(light.code)) return;
  const devices = services.get(DeviceManagerService).stored();
  const remote = devices.find(({ model }) => familyOf(model).sleeps);
  if (!remote) return;
  const isWanted = await showConfirmDialog({
    title: messages.remoteForgetsLight,
    content: messages.remoteForgetsLightHint(shownName(light)),
    confirmText: messages.openRemoteControl,
    dismissible: true,
  });
  if (!isWanted) return;
  const controller = services.get(DeviceControllersService).of(remote);
  await open({ kind: 'single', controller });
}
