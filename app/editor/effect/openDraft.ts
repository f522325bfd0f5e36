import { readDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type OpenedDraft, offerDraft } from '../offerDraft';

/** Of new effects, one draft of each kind is kept. */
export const draftNameOf = ({ id, category }: EffectDocument): string => `effect-${id ?? category}`;

export async function openDraft(
  document: EffectDocument,
  isResumed?: boolean,
): Promise<OpenedDraft<EffectDocument>> {
  const { id } = document;
  const draftName = draftNameOf(document);
  const { files } = services.get(PlatformService);
  const draft = await offerDraft(files, draftName, readDocument, isResumed);
  return { draftName, draft: draft && { ...draft, ...(id !== undefined && { id }) } };
}
