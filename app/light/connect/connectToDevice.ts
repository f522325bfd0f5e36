import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { type DeviceTarget, leaderOf } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { logWarn } from '../../shell/log';
import { openDeviceHome } from '../openDeviceHome';
import { recordNavigation } from '../recordNavigation';
import { askPassword } from './askPassword';
import { connectionHelp } from './connectionHelp';
import { rememberTarget } from './rememberTarget';
import { startSession } from './startSession';

const TAG = 'DeviceConnect';

export interface ConnectFlow {
  /** It is being added: once connected it is stored, also in the user's account. */
  isNew?: boolean;
  /** Where the user goes then; otherwise to the page of the target's family. */
  whenConnected?: (() => void) | undefined;
}

/**
 * Connects what the user has tapped, asks for its password if it has one, and opens its page.
 * False when the user has given up. Rejects when it can't be had; the user has been told by then.
 */
export async function connectToDevice(
  target: DeviceTarget,
  { isNew = false, whenConnected = () => openTarget(target, isNew) }: ConnectFlow = {},
): Promise<boolean> {
  if (!(await connectPatiently(target))) return false;
  rememberTarget(target, isNew);
  whenConnected();
  return true;
}

/** Tries for as long as the user wants to. */
async function connectPatiently(target: DeviceTarget): Promise<boolean> {
  // Members of other groups have no password to ask for.
  const holder = leaderOf(target);
  // Whoever has it open has shown before to know its password, which only the network never asks.
  let isUnlocked = holder?.device.link === 'ready' && holder.device.linkKind !== 'lan';
  for (;;) {
    try {
      const started = await startSession(target, isUnlocked);
      if (started.cancelled) return false;
      const { password } = started.value;
      if (password === undefined) return true;
      isUnlocked = holder !== undefined && (await askPassword(holder, password));
      if (isUnlocked) continue;
      await holder?.disconnect();
      return false;
    } catch (error) {
      logWarn(TAG, `error = ${error}`);
      const { title, hint } = connectionHelp(target, error);
      const again = showConfirmDialog({ title, content: hint, confirmText: messages.tryAgain });
      if ((await again) !== true) throw error;
    }
  }
}

function openTarget(target: DeviceTarget, isNew: boolean): void {
  openDeviceHome(target, { isNew });
  recordNavigation(target, 'module-common');
}
