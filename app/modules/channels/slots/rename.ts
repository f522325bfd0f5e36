/*
 * Asks for names in a text dialog. Slots are renamed and saved here at once, while for groups only
 * the text is given back and the caller saves it.
 */
import { showTextDialog } from '../../../common/sheet/showTextDialog';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { SlotNames } from './SlotNames';

/** Asks for another name of a channel, scene or trigger. */
export async function renameSlot(names: SlotNames, slot: number): Promise<void> {
  const { longestName: maxLength, question, field } = names.kind;
  const before = names.nameOf(slot);
  const name = await showTextDialog({
    title: messages[question],
    label: messages[field],
    maxLength,
    initialText: before,
  });
  // An unchanged text isn't saved: it may be the numbered default, which would then be stored as a
  // given name.
  if (name !== undefined && name !== before) await withBusy(() => names.rename(slot, name));
}

export const askSlotName = (title: string, maxLength: number, initialText = '') =>
  showTextDialog({ title, maxLength, initialText });
