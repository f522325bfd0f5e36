/*
 * Offers two ways to a new layout: importing a drawing, or starting from a blank canvas. Both lead
 * to the layout editor, and what that page closes with is the result.
 */
import { DocumentIcon, PanelLayoutIcon } from '../../../common/icon/icons';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import type { LayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { blankLayout } from '../../../panel/layouts/panels';
import type { StoredLayout } from '../../../panel/library/LayoutLibrary';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { layoutEditor } from '../../pages';
import { importLayout } from './importLayout';

/** Lets the user make a layout, from a drawing or of panels. Gives it once it is stored. */
export async function askNewLayout(light: Light): Promise<StoredLayout | undefined> {
  // Filled by whichever choice is taken. It stays undefined when the sheet is closed, the import
  // gives nothing, or the editor is left without saving.
  let made: StoredLayout | undefined;
  const edit = async (layout: LayoutDiagram | undefined) => {
    if (!layout) return;
    made = await services.get(NavigatorService).open(layoutEditor, { light, layout });
  };
  // The sheet's promise must not settle before the chosen action is over, or `made` would be
  // returned too early.
  await showActionSheet(
    [
      {
        icon: DocumentIcon,
        label: messages.dxf,
        onSelect: async () => edit(await importLayout()),
      },
      {
        icon: PanelLayoutIcon,
        label: messages.regular,
        detail: messages.setByActualPanelSizeAndLayout,
        onSelect: () => edit(blankLayout),
      },
    ],
    { title: messages.newLayout },
  );
  return made;
}
