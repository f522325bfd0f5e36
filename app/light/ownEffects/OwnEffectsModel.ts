import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import { showWarningToast } from '../../common/notice/toasts';
import type { Effect, EffectList } from '../../device/families/FamilyDescription';
import { effectText } from '../../l10n/effectText';
import { messages } from '../../l10n/messages';
import type { TabContent, TabsModel } from '../frame/TabsModel';
import type { GradientPresets } from '../presets/GradientPresets';
import { GradientDrawing } from './GradientDrawing';
import { OwnColors } from './OwnColors';
import { PresetGradient } from './PresetGradient';
import { SegmentsDrawing } from './SegmentsDrawing';
import type { NewColor, OpenDrawing, StripDrawing } from './StripDrawing';
import { TurnsDrawing } from './TurnsDrawing';

export interface OwnKind {
  readonly name: 'solidColors' | 'gradient' | 'white' | 'favorites';
  readonly list: EffectList;
}

function kindOf(list: EffectList): OwnKind {
  if (list.page === 'favorites') return { name: 'favorites', list };
  if (list.side === 'white') return { name: 'white', list };
  return { name: list.effects[0]?.mode === 'diyGradient' ? 'gradient' : 'solidColors', list };
}

/** What people make up themselves for a light: its colors, and what they do. */
export class OwnEffectsModel {
  readonly tabs: TabsModel;
  readonly tab: TabContent;
  readonly colors: OwnColors;
  readonly segments: SegmentsDrawing;
  readonly gradient: PresetGradient;
  readonly #turns: TurnsDrawing;
  readonly #sharedGradient: GradientDrawing;
  /** The color that is being worked on; at first the last one, to go on from there. */
  chosen = Number.POSITIVE_INFINITY;

  constructor(tabs: TabsModel, tab: TabContent, presets: GradientPresets) {
    this.tabs = tabs;
    this.tab = tab;
    this.colors = new OwnColors(tabs, () => this.style);
    this.segments = new SegmentsDrawing(this.colors);
    this.gradient = new PresetGradient(this.colors, presets);
    this.#turns = new TurnsDrawing(this.colors);
    this.#sharedGradient = new GradientDrawing(this.colors);
    makeAutoObservable(this, {
      tabs: false,
      tab: false,
      colors: false,
      segments: false,
      gradient: false,
    });
  }

  get list(): EffectList | undefined {
    return this.tabs.listOn(this.tab);
  }

  get kinds(): readonly OwnKind[] {
    return this.tabs.listsOn(this.tab).map(kindOf);
  }

  get kind(): OwnKind['name'] {
    return this.list ? kindOf(this.list).name : 'solidColors';
  }

  chooseKind(name: OwnKind['name']): void {
    const chosen = this.kinds.find((kind) => kind.name === name);
    if (chosen) this.tabs.open(this.tab, chosen.list);
  }

  get styles(): readonly Effect[] {
    return this.list?.effects ?? [];
  }

  /** What the colors do, or would do. */
  get style(): Effect | undefined {
    return this.tabs.effectOn(this.tab);
  }

  /** Tells the user if there are too few colors for it. */
  chooseStyle(style: Effect): void {
    if (this.#hasEnough(style, this.drawing.marks.length)) void this.tabs.play(style);
  }

  get drawing(): StripDrawing {
    if (this.style?.mode === 'diyGradient') {
      return this.colors.form.gradient === 'apart' ? this.gradient : this.#sharedGradient;
    }
    return this.colors.hasPixels ? this.segments : this.#turns;
  }

  /** Colors can be added and removed. */
  get open(): OpenDrawing | undefined {
    const { drawing } = this;
    return 'add' in drawing ? (drawing as OpenDrawing) : undefined;
  }

  /** Another phone may have removed the selected color. */
  get selected(): number {
    return Math.min(this.chosen, this.drawing.marks.length - 1);
  }

  select(index: number): void {
    this.chosen = index;
  }

  /** Of the selected part of the strip. */
  get color(): Argb | undefined {
    return this.drawing.marks[this.selected]?.color;
  }

  get canMoveColors(): boolean {
    return this.drawing.marks.some(({ canMove }) => canMove);
  }

  /** The color before it turns into the selected one. */
  get isBlend(): boolean {
    return this.segments.pieces[this.selected]?.isBlend === true;
  }

  get canBlend(): boolean {
    return this.segments.canBlend(this.selected);
  }

  /** Pixels that one more color could have; tells the user if there is no place for it. */
  roomForColor(): number | undefined {
    const { open, colors } = this;
    if (!open) return undefined;
    if (open.colorCount >= open.mostColors) {
      const isFew = open.mostColors === 7;
      showWarningToast(messages[isFew ? 'onlyAddUpToSevenColors' : 'onlyAddUpTo14DiyColors']);
      return undefined;
    }
    const room = open === this.segments ? colors.mostPixels - this.segments.length : 1;
    if (room > 0) return room;
    showWarningToast(messages.totalPixelsCannotExceed(colors.mostPixels));
    return undefined;
  }

  add(added: NewColor): void {
    const { selected } = this;
    this.open?.add(selected, added);
    this.chosen = added.isBefore ? selected : selected + 1;
  }

  /** Whether the chosen color may go. If it is the last one, or the style needs it, the user is told. */
  mayRemove(): boolean {
    const left = this.drawing.marks.length - 1;
    if (left > 0) return !this.style || this.#hasEnough(this.style, left);
    showWarningToast(messages.atLeastOneColorMustBeRetained);
    return false;
  }

  remove(): void {
    this.open?.remove(this.selected);
  }

  #hasEnough({ number, name }: Effect, count: number): boolean {
    const { leastColors } = this.colors.form;
    if (!leastColors || count >= leastColors(number)) return true;
    showWarningToast(messages.needsTwoColors(effectText(name)));
    return false;
  }
}
