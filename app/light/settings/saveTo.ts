import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { logWarn } from '../../shell/log';
import type { Light, LightAction } from '../Light';

/**
 * Changes settings that people confirm by a button, and gives whether the light has them then. If it
 * hasn't, the user has been told, and its record shows what it had before.
 */
export async function saveTo(
  light: Light,
  action: LightAction,
  isSaved: () => boolean = () => true,
): Promise<boolean> {
  async function save(): Promise<boolean> {
    if (!(await light.change(action))) return false;
    try {
      await light.controller?.settle();
      return isSaved();
    } catch (error) {
      logWarn('saveTo', error);
      return false;
    }
  }
  const outcome = await withBusy(save, { text: messages.saving });
  return outcome.done && outcome.value;
}
