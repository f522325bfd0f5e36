/*
 * Adds a settings row that asks for confirmation, lets the home account remove the light's device
 * by its code, and goes back to the home page once that has succeeded.
 */
import { HomeAccountService } from '../../../cloud/HomeAccount';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { DeleteIcon } from '../../../common/icon/icons';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';

export const removeRow: SettingsRow = {
  key: 'remove',
  icon: DeleteIcon,
  title: 'removeDevice',
  isDanger: true,
  open: (light) => void removeLight(light),
};

async function removeLight({ controller, name }: Light): Promise<void> {
  const isSure = await confirmLoss({
    title: messages.removeThisDevice,
    content: name,
    confirmText: messages.remove,
  });
  // A light without a controller has no device code to send, so even a confirmed removal ends
  // here.
  if (!isSure || !controller) return;
  const { code } = controller.device;
  // The signal ties the request to the waiting dialog, which can be given up. Without done, the
  // settings stay open.
  const { done } = await withBusy(
    ({ signal }) => services.get(HomeAccountService).remove([code], [], signal),
    { canGiveUp: true },
  );
  // The node's page lets go of the node when it closes.
  if (done) services.get(NavigatorService).popToHome();
}
