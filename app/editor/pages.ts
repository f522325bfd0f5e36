import type { LedSize } from '../base/leds';
import type { Light } from '../light/Light';
import type { GraffitiBoard } from '../panel/animations/graffiti';
import type { EffectDocument } from '../panel/documents/EffectDocument';
import type { MaterialName } from '../panel/engines/materials/materials';
import type { LayoutDiagram } from '../panel/layouts/LayoutDiagram';
import type { StoredLayout } from '../panel/library/LayoutLibrary';
import { page } from '../shell/pages/page';
import type { PanelTarget } from './PanelTarget';

/** All layouts, to edit, rename and delete them. */
export const layouts = page<{ light: Light }>('/layout_diagrams');

/** Lets the user choose a layout, or make one. Hands it back; it's up to the opener to use it. */
export const layoutChoice = page<{ light: Light; inUse: LayoutDiagram }, StoredLayout>(
  '/layout_diagrams/choice',
);

/** Edits a layout, or one that isn't stored yet. Hands it back as it was saved. */
export const layoutEditor = page<
  {
    /** On whose pages somebody has come here. */
    light: Light;
    layout: LayoutDiagram;
    /** The layout was opened among all others, not for the light. */
    isAmongOthers?: boolean;
    isResumed?: boolean;
  },
  StoredLayout
>('/layout_diagram_editor');

/** Where people begin a new effect for a panel, or go on with one that they have made lately. */
export const newEffect = page<{
  light: Light;
  /** The app was loaded anew while somebody made it. */
  layoutToCome?: Promise<StoredLayout | undefined>;
}>('/scene_pre_creation');

/**
 * Edits an effect on the panel that it is for. What was saved is among the recent effects; what was
 * sent, in the light.
 */
export const effectEditor = page<{
  light: Light;
  layout: LayoutDiagram;
  document: EffectDocument;
  /** On the page where people begin new effects, not on the light's own. */
  isAmongOthers?: boolean;
  /** The app was loaded anew under somebody's hands: they go on with what isn't saved. */
  isResumed?: boolean;
}>('/scene_template');

/** Draws one frame. Hands it back when the user is done; `onDrawn` gets it after each line. */
export const drawingBoard = page<
  { panel: PanelTarget; board: GraffitiBoard; onDrawn?: (board: GraffitiBoard) => void },
  GraffitiBoard
>('/graffiti_board');

/** The moving pictures that come with the app, for lights without a tab for them. */
export const materials = page<{ light: Light; layout: LayoutDiagram }>('/materials');

/** Shows one of them large and plays it on the panel; from there, people swipe to the others. */
export const material = page<{ light: Light; layout: LayoutDiagram; name: MaterialName }>(
  '/materials/one',
);

/** Lets the user choose a ready effect or, without a category, one of those made lately, for a panel. */
export const effectChoice = page<
  { category?: 'basic' | 'musical'; panel?: LedSize | undefined; light?: Light },
  EffectDocument
>('/scene_pre_creation/effects');
