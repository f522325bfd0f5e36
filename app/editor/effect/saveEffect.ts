/*
 * Asks for a name where one is needed and stores an effect among the recent ones. `saveEffect`
 * chooses the dialogs by whether the document has an id, and both ways end in `storeEffect`, which
 * gives the stored document or `undefined`.
 */
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { nameOfCopy, saveOrCopy } from '../saveOrCopy';
import { encodeBeside } from './encodeEffect';
import { recentEffects } from './recentEffects';

const LONGEST_NAME = 16;

export const askEffectName = (
  initialText = '',
  { title = messages.effectName, subtitle }: { title?: string; subtitle?: string } = {},
) =>
  showTextDialog({
    title,
    label: messages.effectName,
    ...(subtitle !== undefined && { subtitle }),
    initialText,
    maxLength: LONGEST_NAME,
    hint: messages.upToCharacters(LONGEST_NAME),
  });

/** Asks for what is needed, and gives the effect as it is stored; nothing when it isn't. */
export async function saveEffect(document: EffectDocument): Promise<EffectDocument | undefined> {
  // Without an id there is nothing to replace, so the choice between saving and copying is
  // skipped.
  if (document.id === undefined) {
    const name = await askEffectName('', {
      title: messages.saveAsLightingEffect,
      subtitle: messages.itWillSaveInRecentEffects,
    });
    return storeEffect(document, name);
  }
  // Saving keeps id and name, and asks only if the name is empty.
  return saveOrCopy(
    async () => storeEffect(document, document.name || (await askEffectName())),
    async () => {
      const name = await askEffectName(nameOfCopy(document.name, LONGEST_NAME));
      // The copy must not carry the id of the effect that it was made from.
      return storeEffect({ ...document, id: undefined }, name);
    },
  );
}

/** Among the recent effects, where it can be changed later. */
export async function storeEffect(
  document: EffectDocument,
  name: string | undefined,
): Promise<EffectDocument | undefined> {
  // An empty name counts like none at all: nothing is stored.
  if (!name) return undefined;
  const outcome = await withBusy(() => recentEffects().save({ ...document, name }, encodeBeside), {
    text: messages.saving,
  });
  return outcome.done ? outcome.value : undefined;
}
