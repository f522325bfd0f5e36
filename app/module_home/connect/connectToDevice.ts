import { showLoadingDialog } from '../../common/waiting/showLoadingDialog';
import { connectGroup } from '../../device/session/connectGroup';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';

export interface ConnectFlow {
  /** It is being added: once connected it is stored, also in the user's account. */
  isNew?: boolean;
  /** Where the user goes then; otherwise to the page of the target's family. */
  whenConnected?: () => void;
}

/**
 * Connects what the user has tapped, asks for its password if it has one, and opens its page.
 * False when the user has given up. Rejects when it can't be had; the user has been told by then.
 */
export async function connectToDevice(
  target: DeviceTarget,
  { whenConnected }: ConnectFlow = {},
): Promise<boolean> {
  const { name, model } = target.kind === 'single' ? target.controller.device : target.group;
  const waiting = showLoadingDialog(messages.connectingToDevice(name));
  try {
    const attempt =
      target.kind === 'single' ? target.controller.start() : connectGroup(target.group);
    if ((await attempt.result).cancelled) return false;
  } finally {
    waiting.close();
  }
  if (whenConnected) whenConnected();
  else void services.get(NavigatorService).push(model.homeUri, { target });
  return true;
}
