/*
 * Renames or deletes a stored layout, each after asking the user, and shows that the app is busy
 * meanwhile.
 */
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import { layoutLibrary, type StoredLayout } from '../../../panel/library/LayoutLibrary';
import { askLayoutName } from '../askLayoutName';

export async function renameLayout(layout: StoredLayout): Promise<void> {
  const name = await askLayoutName(layout.name);
  // Giving up and keeping the old name both end here, without writing to the library.
  if (name === undefined || name === layout.name) return;
  await withBusy(() => layoutLibrary().save({ ...layout, name }), { text: messages.saving });
}

export async function deleteLayout(layout: StoredLayout): Promise<void> {
  const isWanted = await confirmLoss({
    title: messages.deleteLayout,
    content: layout.name || messages.unnamed,
  });
  // Any answer but a yes leaves the layout as it is.
  if (isWanted) await withBusy(() => layoutLibrary().remove(layout));
}
