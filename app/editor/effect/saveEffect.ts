import { cutText } from '../../base/cutText';
import { CopyIcon, SaveIcon } from '../../common/icon/icons';
import { showActionSheet } from '../../common/sheet/showActionSheet';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { encodeBeside } from './encodeEffect';
import { recentEffects } from './recentEffects';

const LONGEST_NAME = 16;

export const askEffectName = (initialText = '', subtitle?: string) =>
  showTextDialog({
    title: messages.effectName,
    ...(subtitle !== undefined && { subtitle }),
    initialText,
    maxLength: LONGEST_NAME,
    hint: messages.upToCharacters(LONGEST_NAME),
  });

/** What is too long goes from the name, or the copy would be named like the effect. */
function nameOfCopy(name: string | undefined): string {
  if (!name) return '';
  const room = LONGEST_NAME - messages.copyOfLayout('').length;
  return messages.copyOfLayout(cutText(name, room));
}

/** Asks for what is needed, and gives the effect as it is stored; nothing when it isn't. */
export async function saveEffect(document: EffectDocument): Promise<EffectDocument | undefined> {
  if (document.id === undefined) {
    return storeEffect(document, await askEffectName('', messages.itWillSaveInRecentEffects));
  }
  let saved: EffectDocument | undefined;
  await showActionSheet(
    [
      {
        icon: SaveIcon,
        label: messages.save,
        onSelect: async () => {
          saved = await storeEffect(document, document.name || (await askEffectName()));
        },
      },
      {
        icon: CopyIcon,
        label: messages.saveAsACopy,
        onSelect: async () => {
          const name = await askEffectName(nameOfCopy(document.name));
          saved = await storeEffect({ ...document, id: undefined }, name);
        },
      },
    ],
    { label: messages.save },
  );
  return saved;
}

/** Among the recent effects, where it can be changed later. */
export async function storeEffect(
  document: EffectDocument,
  name: string | undefined,
): Promise<EffectDocument | undefined> {
  if (!name) return undefined;
  const outcome = await withBusy(() => recentEffects().save({ ...document, name }, encodeBeside), {
    text: messages.saving,
  });
  return outcome.done ? outcome.value : undefined;
}
