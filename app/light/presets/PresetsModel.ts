import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import type { TabsModel } from '../frame/TabsModel';
import { type ListName, presetLists } from './presetLists';
import { cctValueAt, type Presets, temperatureIn } from './SceneColorPresets';
import type { PresetsStore } from './ScenePresetsStore';

const RAINBOW: readonly Argb[] = [
  0xffff0000, 0xffffff00, 0xff00ff00, 0xff00ffff, 0xff0000ff, 0xffff00ff, 0xffff0000,
];

/** Between warm and cool. */
export const NEUTRAL = 0x80 / 0xff;

const SHOWN_PRESETS = 4;

/** Colors at hand for what a light plays: one tap gives them to it. */
export class PresetsModel {
  readonly tabs: TabsModel;
  readonly #store: PresetsStore;
  /** For the white beside the colors. */
  readonly isWhite: boolean;
  /** The one whose colors are changed, and which of them. */
  edited: number | undefined = undefined;
  editedColor = 0;

  constructor(tabs: TabsModel, store: PresetsStore, isWhite: boolean) {
    this.tabs = tabs;
    this.#store = store;
    this.isWhite = isWhite;
    makeAutoObservable(this, { tabs: false, isWhite: false });
  }

  /** The list whose colors fit the effect. */
  get list(): ListName {
    if (this.isWhite) return this.#whites;
    const { played, light } = this.tabs;
    if (this.#isStill) return 'monoSolid';
    if (played?.colors === 'gradient') return 'gradient';
    return light.state.lightsDriverType.color === 'ic' ? 'solid' : 'monoDynamic';
  }

  get #whites(): 'cct' | 'dynamicCct' {
    return this.#isStill ? 'cct' : 'dynamicCct';
  }

  get #isStill(): boolean {
    const mode = this.tabs.played?.mode;
    return mode === 'solidColor' || mode === 'solidColorW';
  }

  get isGradient(): boolean {
    return this.list === 'gradient';
  }

  /** The light has colors of its own for them. */
  get canReset(): boolean {
    return this.isWhite || this.isGradient;
  }

  /** As they look, each with its colors from the first to the last. There is room for four. */
  get presets(): readonly (readonly Argb[])[] {
    return this.#colorsIn(this.list).slice(0, SHOWN_PRESETS);
  }

  #colorsIn<List extends ListName>(list: List): readonly (readonly Argb[])[] {
    return this.#store.presets[list].map(presetLists[list].colorsOf);
  }

  /** What the light shows. */
  get current(): readonly Argb[] {
    return this.#playedColors(this.list) ?? this.#ownColors;
  }

  #playedColors<List extends ListName>(list: List): readonly Argb[] | undefined {
    const { playedIn, colorsOf } = presetLists[list];
    const played = playedIn(this.tabs.light.state.lfx);
    return played === undefined ? undefined : colorsOf(played);
  }

  /** Of the effect, until it is given others. */
  get #ownColors(): readonly Argb[] {
    return this.isGradient ? (this.tabs.played?.palette ?? RAINBOW) : (this.presets[0] ?? []);
  }

  get selected(): number {
    const { current } = this;
    return this.presets.findIndex(
      (preset) =>
        preset.length === current.length &&
        preset.every((color, index) => color === current[index]),
    );
  }

  /** The last color of some effects is what the others run on. */
  get slotNames(): readonly string[] {
    const colors = this.tabs.played?.colors;
    const hasBackground = Array.isArray(colors) && colors.includes('bg');
    return ['FX', 'FX2', hasBackground ? 'BG' : 'FX3'];
  }

  /** Colors of an effect that it makes use of. */
  isUsed(index: number): boolean {
    const colors = this.tabs.played?.colors;
    if (this.list !== 'solid' || !Array.isArray(colors)) return true;
    const slots = [['fx'], ['fx2'], ['fx3', 'bg']][index] ?? [];
    return slots.some((slot) => colors.includes(slot));
  }

  apply(index: number): void {
    this.#giveFrom(this.list, index);
    if (this.edited !== undefined) this.edited = index;
  }

  reset(): void {
    if (this.isWhite) this.#give(this.#whites, cctValueAt(NEUTRAL));
    else void this.tabs.light.change((device) => device.setLfxGradient([], 0));
  }

  edit(index: number | undefined): void {
    this.edited = index;
    this.editedColor = 0;
  }

  /** What the light shows is in hand then. If it is none of the presets, it takes the place of the first. */
  toggleEditing(): void {
    const { edited, selected } = this;
    if (edited === undefined && selected < 0) this.#keepPlayed(this.list);
    this.edit(edited === undefined ? Math.max(selected, 0) : undefined);
  }

  #keepPlayed<List extends ListName>(list: List): void {
    const played = presetLists[list].playedIn(this.tabs.light.state.lfx);
    const presets: readonly Presets[List][] = this.#store.presets[list];
    if (played !== undefined) this.#store.update({ [list]: presets.with(0, played) });
  }

  chooseColor(index: number): void {
    this.editedColor = index;
  }

  /** Kept and shown at once. */
  setColor(color: Argb): void {
    this.#change(this.list, color);
  }

  /** From 0 (warm) to 1 (cool). */
  get temperature(): number {
    const white = presetLists[this.#whites].playedIn(this.tabs.light.state.lfx);
    return white === undefined ? NEUTRAL : temperatureIn(white);
  }

  /** Without a preset in hand, it is only for the light. */
  setTemperature(temperature: number): void {
    const white = cctValueAt(temperature);
    if (this.edited === undefined) this.#give(this.#whites, white);
    else this.#change(this.#whites, white);
  }

  #change<List extends ListName>(list: List, to: number): void {
    const { edited, editedColor } = this;
    const presets: readonly Presets[List][] = this.#store.presets[list];
    const preset = edited === undefined ? undefined : presets[edited];
    if (edited === undefined || preset === undefined) return;
    const changed = presetLists[list].changed(preset, editedColor, to);
    this.#store.update({ [list]: presets.with(edited, changed) });
    this.#give(list, changed);
  }

  #giveFrom<List extends ListName>(list: List, index: number): void {
    const preset = this.#store.presets[list][index];
    if (preset !== undefined) this.#give(list, preset);
  }

  #give<List extends ListName>(list: List, preset: Presets[List]): void {
    const { light } = this.tabs;
    const shown = light.state;
    void light.change((device, reached) =>
      presetLists[list].give(device, preset, { shown, reached }),
    );
  }
}
