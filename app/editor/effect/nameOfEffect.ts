import { effectText } from '../../l10n/effectText';
import { messages } from '../../l10n/messages';
import type { EffectDocument } from '../../panel/documents/EffectDocument';

/** People name their own; those that come with the app have names in each language. */
export function nameOfEffect({ id, name }: EffectDocument): string {
  if (!name) return messages.unnamed;
  return id === undefined ? effectText(name) : name;
}
