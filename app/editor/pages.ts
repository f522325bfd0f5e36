import type { LayoutDiagram } from '../panel/layouts/LayoutDiagram';
import type { StoredLayout } from '../panel/library/LayoutLibrary';
import { page } from '../shell/pages/page';

/** All layouts, to edit, rename and delete them. */
export const layouts = page('/layout_diagrams');

/** Lets the user choose a layout, or make one. Hands it back; it's up to the opener to use it. */
export const layoutChoice = page<{ inUse?: LayoutDiagram | undefined }, StoredLayout>(
  '/layout_diagrams/choice',
);

/** Edits a layout, or one that isn't stored yet. Hands it back as it was saved. */
export const layoutEditor = page<{ layout: LayoutDiagram; isNew?: boolean }, StoredLayout>(
  '/layout_diagram_editor',
);
