import { messages } from '../../l10n/lightMessages';
import { DeleteIcon, EditIcon } from '../icon/icons';
import type { SheetAction } from './showActionSheet';

type OnSelect = SheetAction['onSelect'];

/** What people can do with most things in a list. */
export const renameAction = (onSelect: OnSelect): SheetAction => ({
  icon: EditIcon,
  label: messages.rename,
  onSelect,
});

export const deleteAction = (onSelect: OnSelect): SheetAction => ({
  icon: DeleteIcon,
  label: messages.delete,
  isDanger: true,
  onSelect,
});
