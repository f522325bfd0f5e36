import { readDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type OpenedDraft, offerDraft } from '../offerDraft';

/** Of new effects, one draft of each kind is kept. */
export async function openDraft({
  id,
  category,
}: EffectDocument): Promise<OpenedDraft<EffectDocument>> {
  const draftName = `effect-${id ?? category}`;
  const { files } = services.get(PlatformService);
  const draft = await offerDraft(files, draftName, readDocument);
  return { draftName, draft: draft && { ...draft, ...(id !== undefined && { id }) } };
}
