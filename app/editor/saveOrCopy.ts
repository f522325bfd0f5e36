import { cutText } from '../base/cutText';
import { CopyIcon, SaveIcon } from '../common/icon/icons';
import { showActionSheet } from '../common/sheet/showActionSheet';
import { messages } from '../l10n/messages';

/** For what is stored already. Gives what has been stored now, or nothing. */
export async function saveOrCopy<Stored>(
  save: () => Promise<Stored | undefined>,
  saveCopy: () => Promise<Stored | undefined>,
): Promise<Stored | undefined> {
  let saved: Stored | undefined;
  const by = (way: typeof save) => async () => {
    saved = await way();
  };
  await showActionSheet(
    [
      { icon: SaveIcon, label: messages.save, onSelect: by(save) },
      { icon: CopyIcon, label: messages.saveAsACopy, onSelect: by(saveCopy) },
    ],
    { label: messages.save },
  );
  return saved;
}

/** The name that a copy is offered. What is too long goes from the name, or it would be the same. */
export function nameOfCopy(name: string | undefined, longest: number): string {
  return name
    ? messages.copyOfLayout(cutText(name, longest - messages.copyOfLayout('').length))
    : '';
}
