/*
 * Reads one music mode of a matrix from the light's config and sends changes of it back as
 * commands. Apart from the index of the chosen color nothing is stored here, so a change is seen
 * once the light's config has it. Changes to the gradient all meet in #setColors, which sends the
 * whole list with its axis.
 */
import { makeAutoObservable } from 'mobx';
import { type Argb, BLACK } from '../../../../base/color';
import { clamp } from '../../../../base/interpolation';
import type { SolidColorType } from '../../../../device/enumerations';
import type { GradientStop } from '../../../../device/records/Lfx';
import { defaultMatrixMode, type MatrixMusicMode } from '../../../../device/records/MusicConfig';
import type { Light } from '../../../../light/Light';
import { musicConfigOf } from '../musicConfigOf';

export const FEWEST_COLORS = 2;
export const MOST_COLORS = 4;
const NEW_COLOR: Argb = 0xffff0000;
const LAST_POSITION = 255;

/** What a matrix does with music: how its columns stand, and their colors. */
export class MatrixMusicModel {
  readonly light: Light;
  /** From 1. */
  readonly #mode: number;
  /** Of the colors that the columns change between. */
  chosen = 0;

  constructor(light: Light, mode: number) {
    this.light = light;
    this.#mode = mode;
    // The light is left out, so MobX doesn't make that field observable here.
    makeAutoObservable(this, { light: false });
  }

  get mode(): MatrixMusicMode {
    // Modes count from 1 but the list from 0, so mode 1 reads entry 0. A mode missing from the
    // config falls back to the defaults.
    return musicConfigOf(this.light)?.matrixModes[this.#mode - 1] ?? defaultMatrixMode();
  }

  get colors(): readonly Argb[] {
    return this.mode.gradient.map(({ color }) => color);
  }

  get selected(): number {
    // The list may shrink while an index is remembered: with 2 chosen and two colors left, this
    // gives 1. An empty list gives 0.
    return clamp(this.chosen, 0, Math.max(this.colors.length - 1, 0));
  }

  /** What the columns show; nothing where they are dark. */
  get shownColors(): readonly Argb[] {
    const { colorType, secondColor } = this.mode;
    if (colorType === 'gradient') return this.colors;
    return secondColor === BLACK ? [] : [secondColor];
  }

  select(index: number): void {
    this.chosen = index;
  }

  setPattern(pattern: number): Promise<boolean> {
    return this.light.change((device) => device.setMatrixMusicMode(this.#mode, pattern));
  }

  setDotColor(color: Argb): Promise<boolean> {
    return this.light.change((device) => device.setMatrixMusicDotColor(this.#mode, color));
  }

  setColorType(type: SolidColorType): Promise<boolean> {
    return this.light.change((device) => device.setMatrixMusicColColorType(this.#mode, type));
  }

  setColumnColor(color: Argb): Promise<boolean> {
    return this.light.change((device) => device.setMatrixMusicColColor(this.#mode, color));
  }

  setColor(color: Argb): Promise<boolean> {
    // A light may have told of none.
    return this.#setColors(this.colors.toSpliced(this.selected, 1, color));
  }

  async add(): Promise<void> {
    if (this.colors.length < MOST_COLORS) await this.#setColors([...this.colors, NEW_COLOR]);
  }

  async remove(): Promise<void> {
    if (this.colors.length <= FEWEST_COLORS) return;
    // With three colors and the last selected, two remain and chosen goes from 2 to 1. It is set
    // before the await because MobX counts only the part of an async method up to there as its
    // action.
    const others = this.colors.toSpliced(this.selected, 1);
    // Otherwise the next color that is added would be selected in its place.
    this.chosen = Math.min(this.selected, others.length - 1);
    await this.#setColors(others);
  }

  reverse(): Promise<boolean> {
    return this.#setColors(this.colors.toReversed());
  }

  turn(): Promise<boolean> {
    // Sends the same colors along the other axis; anything but horizontal becomes horizontal.
    return this.#setColors(this.colors, this.mode.gradientAxis !== 'horizontal');
  }

  #setColors(
    colors: readonly Argb[],
    isHorizontal = this.mode.gradientAxis === 'horizontal',
  ): Promise<boolean> {
    const axis = isHorizontal ? 'horizontal' : 'vertical';
    return this.light.change((device) =>
      device.setMatrixMusicColGradientColor(this.#mode, axis, evenly(colors)),
    );
  }
}

/** From the first to the last position, at equal distances. */
function evenly(colors: readonly Argb[]): GradientStop[] {
  // At least 1, so that a single color lands at 0 instead of dividing by zero. Three colors lie at
  // 0, 128 (127.5 rounded) and 255, four at 0, 85, 170 and 255.
  const gaps = Math.max(colors.length - 1, 1);
  return colors.map((color, index) => ({
    color,
    position: Math.round((index * LAST_POSITION) / gaps),
  }));
}
