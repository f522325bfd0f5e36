import { makeAutoObservable } from 'mobx';
import { type Argb, cctColor } from '../../base/color';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import type { TabsModel } from '../frame/TabsModel';
import type { LightState } from '../Light';
import { temperatureOf, whiteLevels } from '../solid/whiteTemperature';
import { type CctValue, cctValueAt, gradientOf, type SceneColorPresets } from './SceneColorPresets';
import type { PresetsStore } from './ScenePresetsStore';

const RAINBOW: readonly Argb[] = [0xffff0000, 0xffffff00, 0xff00ff00, 0xff0000ff, 0xffff00ff];

type ListName = keyof SceneColorPresets;

/** Between warm and cool. */
export const NEUTRAL = 0x80 / 0xff;

const SHOWN_PRESETS = 4;

const temperatureIn = (value: CctValue) => (value >>> 8) / 0xff;

/** Colors at hand for what a light plays: one tap gives them to it. */
export class PresetsModel {
  readonly tabs: TabsModel;
  readonly #store: PresetsStore;
  /** For the white beside the colors. */
  readonly #isWhite: boolean;
  /** The one whose colors are changed, and which of them. */
  edited: number | undefined = undefined;
  editedColor = 0;

  constructor(tabs: TabsModel, store: PresetsStore, isWhite: boolean) {
    this.tabs = tabs;
    this.#store = store;
    this.#isWhite = isWhite;
    makeAutoObservable(this, { tabs: false });
  }

  /** The list whose colors fit the effect. */
  get list(): ListName {
    const { played, light } = this.tabs;
    const isStill = played?.mode === 'solidColor' || played?.mode === 'solidColorW';
    if (this.#isWhite) return isStill ? 'cct' : 'dynamicCct';
    if (isStill) return 'monoSolid';
    if (played?.colors === 'gradient') return 'gradient';
    return light.state.lightsDriverType.color === 'ic' ? 'solid' : 'monoDynamic';
  }

  get isWhite(): boolean {
    return this.#isWhite;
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
    const { solid, gradient, monoSolid, monoDynamic, cct, dynamicCct } = this.#store.presets;
    const white = (value: CctValue) => [cctColor(temperatureIn(value))];
    return {
      solid: solid.map(({ fx, fx2, bg }) => [fx, fx2, bg]),
      gradient: gradient.map(({ colors }) => colors.map(({ color }) => color)),
      monoSolid: monoSolid.map((color) => [color]),
      monoDynamic: monoDynamic.map((color) => [color]),
      cct: cct.map(white),
      dynamicCct: dynamicCct.map(white),
    }[this.list].slice(0, SHOWN_PRESETS);
  }

  /** What the light shows. */
  get current(): readonly Argb[] {
    const { lfx } = this.tabs.light.state;
    const { color, secondary, tertiaryColor } = lfx;
    switch (this.list) {
      case 'solid':
        return secondary !== undefined && tertiaryColor !== undefined
          ? [color, secondary, tertiaryColor]
          : (this.presets[0] ?? []);
      case 'gradient':
        return lfx.gradient?.length ? lfx.gradient.map((stop) => stop.color) : this.#ownColors;
      case 'monoSolid':
        return [lfx.solidColor];
      case 'monoDynamic':
        return [color];
      default:
        return [cctColor(this.temperature)];
    }
  }

  /** Of the effect, until it is given others. */
  get #ownColors(): readonly Argb[] {
    return this.tabs.played?.palette ?? RAINBOW;
  }

  get selected(): number {
    const { current } = this;
    return this.presets.findIndex(
      (preset) =>
        preset.length === current.length &&
        preset.every((color, index) => color === current[index]),
    );
  }

  /** Colors of an effect that it makes use of. */
  isUsed(index: number): boolean {
    const colors = this.tabs.played?.colors;
    if (this.list !== 'solid' || !Array.isArray(colors)) return true;
    const slots = [['fx'], ['fx2'], ['fx3', 'bg']][index] ?? [];
    return slots.some((slot) => colors.includes(slot));
  }

  apply(index: number): void {
    this.#send(index);
    if (this.edited !== undefined) this.edited = index;
  }

  reset(): void {
    if (this.isWhite) this.#sendTemperature(NEUTRAL);
    else void this.tabs.light.change((device) => device.setLfxGradient([], 0));
  }

  edit(index: number | undefined): void {
    this.edited = index;
    this.editedColor = 0;
  }

  chooseColor(index: number): void {
    this.editedColor = index;
  }

  /** Kept and shown at once. */
  setColor(color: Argb): void {
    const { edited, editedColor, list } = this;
    if (edited === undefined) return;
    const { presets } = this.#store;
    const changes: Partial<SceneColorPresets> = {};
    if (list === 'monoSolid' || list === 'monoDynamic') {
      changes[list] = presets[list].with(edited, color);
    } else if (list === 'solid') {
      const field = (['fx', 'fx2', 'bg'] as const)[editedColor] ?? 'fx';
      const preset = presets.solid[edited];
      if (preset) changes.solid = presets.solid.with(edited, { ...preset, [field]: color });
    } else if (list === 'gradient') {
      const colors = presets.gradient[edited]?.colors.map((stop, index) =>
        index === editedColor ? color : stop.color,
      );
      if (colors) changes.gradient = presets.gradient.with(edited, gradientOf(...colors));
    }
    this.#store.update(changes);
    this.#send(edited);
  }

  /** From 0 (warm) to 1 (cool). */
  get temperature(): number {
    const { solidWhiteBri, solidColdWhiteBri, whiteBri, coldWhiteBri } = this.tabs.light.state.lfx;
    return this.list === 'cct'
      ? temperatureOf(solidWhiteBri, solidColdWhiteBri)
      : temperatureOf(whiteBri, coldWhiteBri);
  }

  /** Without a preset in hand, it is only for the light. */
  setTemperature(temperature: number): void {
    const { edited, list } = this;
    if (edited !== undefined && (list === 'cct' || list === 'dynamicCct')) {
      const changed = this.#store.presets[list].with(edited, cctValueAt(temperature));
      this.#store.update({ [list]: changed });
    }
    this.#sendTemperature(temperature);
  }

  #send(index: number): void {
    const { list } = this;
    const { solid, gradient, monoSolid, monoDynamic, ...whites } = this.#store.presets;
    if (list === 'cct' || list === 'dynamicCct') {
      const white = whites[list][index];
      if (white !== undefined) this.#sendTemperature(temperatureIn(white));
      return;
    }
    const { light } = this.tabs;
    const { brightness } = light.state.lfx;
    const set = solid[index];
    const stops = gradient[index]?.colors.map(({ pos, color }) => ({ position: pos, color }));
    const still = monoSolid[index];
    const moving = monoDynamic[index];
    const actions: Record<typeof list, (device: DeviceOperations) => unknown> = {
      solid: (device) => set && device.setLfxColor(set.fx, set.fx2, set.bg),
      gradient: (device) => stops && device.setLfxGradient(stops),
      monoSolid: (device) => still !== undefined && device.setSolidColor(still, brightness),
      monoDynamic: (device) => moving !== undefined && device.setLfxColor(moving),
    };
    void light.change(async (device) => actions[list](device));
  }

  /** Lights that have it already aren't told. */
  #sendTemperature(temperature: number): void {
    const [white, cold] = whiteLevels(temperature);
    const isStill = this.list === 'cct';
    const hasIt = ({ lfx }: LightState) =>
      isStill
        ? lfx.solidWhiteBri === white && lfx.solidColdWhiteBri === cold
        : lfx.whiteBri === white && lfx.coldWhiteBri === cold;
    void this.tabs.light.change(async (device, reached) => {
      if (reached.every(hasIt)) return;
      await (isStill ? device.setSolidColorTemp(white, cold) : device.setLfxColorTemp(white, cold));
    });
  }
}
