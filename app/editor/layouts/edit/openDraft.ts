import type { LedPanelLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { readLayout, writeLayout } from '../../../panel/layouts/layoutText';
import { layoutLibrary } from '../../../panel/library/LayoutLibrary';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { offerDraft } from '../../offerDraft';

export interface OpenedDraft {
  /** What its changes are kept by until they are saved. */
  draftName: string;
  /** What somebody has made of the layout before, without saving it. */
  draft?: LedPanelLayoutDiagram;
}

export async function openDraft(layout: LedPanelLayoutDiagram): Promise<OpenedDraft> {
  const { id, name } = layout;
  const file = id === undefined ? undefined : await layoutLibrary().fileNameOf(id);
  const draftName = `layout-${file ?? 'new'}`;
  const draft = await offerDraft(services.get(PlatformService).files, draftName, (bytes) =>
    readLayout(new TextDecoder().decode(bytes)),
  );
  if (draft?.kind !== 'panels') return { draftName };
  return { draftName, draft: { ...draft, name, ...(id !== undefined && { id }) } };
}

export const encodeDraft = (layout: LedPanelLayoutDiagram): Uint8Array =>
  new TextEncoder().encode(writeLayout(layout));
