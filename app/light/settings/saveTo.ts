import { logError } from '../../base/log';
import { pause } from '../../base/waiting';
import { withBusy } from '../../common/waiting/withBusy';
import type { LightAction } from '../../device/session/DeviceTarget';
import { READ_AFTER_MS } from '../../device/session/SentChanges';
import { messages } from '../../l10n/messages';
import type { Light } from '../Light';
import { tellNotReceived } from '../tellNotReceived';

/**
 * Changes settings that people confirm by a button, and gives whether the light has them then. If it
 * hasn't, the user has been told, and its record shows what it had before.
 */
export async function saveTo(
  light: Light,
  action: LightAction,
  isSaved: () => boolean,
  tellFailure = () => tellNotReceived([light.name]),
): Promise<boolean> {
  async function save(): Promise<boolean> {
    if (!(await light.change(action))) return false;
    try {
      await pause(READ_AFTER_MS);
      await light.controller?.settle();
      if (isSaved()) return true;
      tellFailure();
      return false;
    } catch (error) {
      logError('saveTo', `re-sync data failed: ${error}`);
      // A change that still waits for the light is told of later, if the light stays away.
      if (!light.controller?.changes.areWaiting) tellFailure();
      return false;
    }
  }
  const outcome = await withBusy(save, { text: messages.saving });
  return outcome.done && outcome.value;
}
