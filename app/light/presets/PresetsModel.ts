import { makeAutoObservable } from 'mobx';
import { type Argb, RAINBOW } from '../../base/color';
import type { ColorSlot } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import type { LightAction } from '../../device/session/DeviceTarget';
import type { TabsModel } from '../frame/TabsModel';
import { type ListName, presetLists } from './presetLists';
import { cctValueAt, type Presets, temperatureIn } from './SceneColorPresets';
import type { PresetsStore } from './ScenePresetsStore';

/** Between warm and cool. */
export const NEUTRAL = 0x80 / 0xff;

const SHOWN_PRESETS = 4;
/** What the colors of a set are for. */
const slots: readonly (readonly ColorSlot[])[] = [['fx'], ['fx2'], ['fx3', 'bg']];

/** Colors at hand for what a light plays: one tap gives them to it. */
export class PresetsModel {
  readonly tabs: TabsModel;
  readonly #store: PresetsStore;
  /** For the white beside the colors. */
  readonly isWhite: boolean;
  /** The preset whose colors are being changed, or 'played' for colors that only the light has. */
  edited: number | 'played' | undefined = undefined;
  /** The color in it that is being changed. */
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
    const { colored, light } = this.tabs;
    if (this.#isStill) return 'monoSolid';
    if (colored?.colors === 'gradient') return 'gradient';
    return light.state.lightsDriverType.color === 'ic' ? 'solid' : 'monoDynamic';
  }

  get #whites(): 'cct' | 'dynamicCct' {
    return this.#isStill ? 'cct' : 'dynamicCct';
  }

  get #isStill(): boolean {
    const mode = this.tabs.colored?.mode;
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
    return this.#presetsIn(list).map((preset) => this.#usedOf(presetLists[list].colorsOf(preset)));
  }

  /** Where sets have more colors than an effect of a matrix uses, the others aren't shown. */
  #usedOf(colors: readonly Argb[]): readonly Argb[] {
    const { places } = this;
    return places ? places.flatMap((place) => colors[place] ?? []) : colors;
  }

  /** The places in a set that are shown; all without it. */
  get places(): readonly number[] | undefined {
    const { light } = this.tabs;
    if (this.list !== 'solid' || familyOf(light.model).colorPresets !== 'matrix') return undefined;
    const used = slots.flatMap((_, place) => (this.#isPlaceUsed(place) ? place : []));
    return used.length > 0 ? used : undefined;
  }

  #presetsIn<List extends ListName>(list: List): readonly Presets[List][] {
    return this.#store.presets[list];
  }

  get editedColors(): readonly Argb[] {
    const { edited, current } = this;
    return typeof edited === 'number' ? (this.presets[edited] ?? []) : current;
  }

  /** What the light shows. */
  get current(): readonly Argb[] {
    return this.#playedColors(this.list) ?? this.#ownColors;
  }

  #playedColors<List extends ListName>(list: List): readonly Argb[] | undefined {
    const { playedIn, colorsOf } = presetLists[list];
    const played = playedIn(this.tabs.light.state.lfx);
    return played === undefined ? undefined : this.#usedOf(colorsOf(played));
  }

  /** Of the effect, until it is given others. */
  get #ownColors(): readonly Argb[] {
    return this.isGradient ? (this.tabs.colored?.palette ?? RAINBOW) : (this.presets[0] ?? []);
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
    const colors = this.tabs.colored?.colors;
    const hasBackground = Array.isArray(colors) && colors.includes('bg');
    const names = ['FX', 'FX2', hasBackground ? 'BG' : 'FX3'];
    return this.places?.map((place) => names[place] ?? '') ?? names;
  }

  /** Colors of an effect that it makes use of. */
  isUsed(index: number): boolean {
    return this.#isPlaceUsed(this.places?.[index] ?? index);
  }

  #isPlaceUsed(place: number): boolean {
    const colors = this.tabs.colored?.colors;
    if (this.list !== 'solid' || !Array.isArray(colors)) return true;
    return slots[place]?.some((slot) => colors.includes(slot)) === true;
  }

  apply(index: number): void {
    this.#giveFrom(this.list, index);
    if (this.edited !== undefined) this.edited = index;
  }

  reset(): void {
    if (this.isWhite) this.#give(this.#whites, cctValueAt(NEUTRAL));
    else void this.tabs.light.change((device) => device.setLfxGradient([], 0));
  }

  edit(index: PresetsModel['edited']): void {
    this.edited = index;
    this.editedColor = 0;
  }

  /**
   * Opens or closes the color wheel. People begin with what the light shows, and no preset changes that they haven't
   * chosen.
   */
  toggleEditing(): void {
    const { edited, selected } = this;
    this.edit(edited === undefined ? (selected < 0 ? 'played' : selected) : undefined);
  }

  chooseColor(index: number): void {
    this.editedColor = index;
  }

  /** Shown at once, and kept in the preset that is in hand. */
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
    if (edited === undefined) return;
    const presets = this.#presetsIn(list);
    const { playedIn, startWith, changed } = presetLists[list];
    const preset =
      edited === 'played'
        ? (playedIn(this.tabs.light.state.lfx) ?? startWith?.(this.current))
        : presets[edited];
    if (preset === undefined) return;
    const next = changed(preset, this.places?.[editedColor] ?? editedColor, to);
    if (edited !== 'played') this.#store.update({ [list]: presets.with(edited, next) });
    this.#give(list, next);
  }

  #giveFrom<List extends ListName>(list: List, index: number): void {
    const preset = this.#presetsIn(list)[index];
    if (preset !== undefined) this.#give(list, preset);
  }

  #give<List extends ListName>(list: List, preset: Presets[List]): void {
    const { light, played, colored } = this.tabs;
    const shown = light.state;
    const give: LightAction = (device, reached, isSure) =>
      presetLists[list].give(device, preset, { shown, reached, isSure });
    void (played || !colored ? light.change(give) : this.tabs.changeOf(colored, give));
  }
}
