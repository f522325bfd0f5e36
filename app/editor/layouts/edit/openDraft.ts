/*
 * Finds out whether a panel layout has a kept draft to go on with, and turns a layout into the
 * bytes of such a draft.
 */
import type { LedPanelLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { readLayout, writeLayout } from '../../../panel/layouts/layoutText';
import { layoutLibrary } from '../../../panel/library/LayoutLibrary';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { type OpenedDraft, offerDraft } from '../../offerDraft';

export async function openDraft(
  layout: LedPanelLayoutDiagram,
  isResumed?: boolean,
): Promise<OpenedDraft<LedPanelLayoutDiagram>> {
  const { id, name } = layout;
  const file = id === undefined ? undefined : await layoutLibrary().fileNameOf(id);
  const draftName = `layout-${file ?? 'new'}`;
  const { files } = services.get(PlatformService);
  const draft = await offerDraft(files, draftName, readLayout, isResumed);
  // No draft gives false here too, just as a draft of another kind does.
  const isUsable = draft?.kind === 'panels';
  return {
    draftName,
    draft: isUsable ? { ...draft, name, ...(id !== undefined && { id }) } : undefined,
  };
}

export const encodeDraft = (layout: LedPanelLayoutDiagram): Uint8Array =>
  new TextEncoder().encode(writeLayout(layout));
