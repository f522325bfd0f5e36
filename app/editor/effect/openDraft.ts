import { readDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { offerDraft } from '../offerDraft';

export interface OpenedDraft {
  /** What its changes are kept by until they are saved. */
  draftName: string;
  /** What somebody has made of the effect before, without saving it. */
  draft?: EffectDocument;
}

/** Of new effects, one draft of each kind is kept. */
export async function openDraft({ id, category }: EffectDocument): Promise<OpenedDraft> {
  const draftName = `effect-${id ?? category}`;
  const draft = await offerDraft(services.get(PlatformService).files, draftName, (bytes) =>
    readDocument(new TextDecoder().decode(bytes)),
  );
  return draft
    ? { draftName, draft: { ...draft, ...(id !== undefined && { id }) } }
    : { draftName };
}
