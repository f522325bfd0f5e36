import type { ComponentType } from 'react';
import type { TextKey } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import type { AnimationName, AnimationOf } from '../../panel/animations/animations';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import type { LayoutDiagram } from '../../panel/layouts/LayoutDiagram';
import type { EditHistory } from '../EditHistory';
import type { PanelTarget } from '../PanelTarget';

/** What the tool for one kind of effect gets. It draws nothing but what stands around the effect. */
export interface ToolProps<Name extends AnimationName = AnimationName> {
  /** What it edits. Nothing in it changes in place, also no pixels. */
  animation: AnimationOf<Name>;
  /** `panel.layout` has the size to draw for. */
  panel: PanelTarget;
  /** Of the whole effect. The page has buttons for undo and redo already. */
  history: Pick<EditHistory<EffectDocument>, 'moment' | 'returnTo'>;
  /** Other settings, as one step of undo. The page shows them in its picture and on the panel. */
  change(settings: Partial<AnimationOf<Name>['parameters']>): void;
  /**
   * The same, but what was undone before can be done again: `onTop` changes its settings to go with the new
   * ones.
   */
  changeBelow(
    settings: Partial<AnimationOf<Name>['parameters']>,
    onTop: (undone: AnimationOf<Name>['parameters']) => Partial<AnimationOf<Name>['parameters']>,
  ): void;
  /** Changes settings with each movement of a finger: all are one step until `endDrag`. */
  drag(settings: Partial<AnimationOf<Name>['parameters']>): void;
  endDrag(): void;
}

/**
 * The editor of one kind of effect. It is named in `tools.ts`, from where its code comes when such an
 * effect is opened.
 */
export interface Tool<Name extends AnimationName = AnimationName> {
  /** The animations that it can edit. */
  edits: readonly Name[];
  /** What people begin with on this panel, where that isn't the same on all. */
  begin?(document: EffectDocument, panel: { light: Light; layout: LayoutDiagram }): EffectDocument;
  /** Stands below the picture, or beside it in wide windows, and scrolls if it is too long. */
  Controls: ComponentType<ToolProps<Name>>;
  /**
   * In place of the picture, in the same black box, for those who draw on it. The panel then shows what
   * the board gives to `panel.show(colors)`.
   */
  Board?: ComponentType<ToolProps<Name>>;
  /**
   * The controls stand on a tab with this name, and what they are for is in the list of layers like any
   * ready animation.
   */
  tab?: TextKey;
  /** How many animations may lie above what is edited; none unless it says so. */
  layersAbove?: number;
}
