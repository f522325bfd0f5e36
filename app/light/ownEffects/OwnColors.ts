import { compareStructural } from 'mobx';
import { type Argb, BLACK, BLUE, GREEN, RED } from '../../base/color';
import type { Effect, OwnEffects } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { mostPixels } from '../../device/families/mostPixels';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import type { DiyLfx, DiyLfxSegment, GradientStop } from '../../device/records/Lfx';
import type { TabsModel } from '../frame/TabsModel';
import type { Light } from '../Light';
import { spreadPositions } from './pieces';

/** What a light without colors of the user's own begins with. */
const firstColors: readonly Argb[] = [RED, GREEN, BLUE];
const FIRST_LENGTH = 10;

/** Fills up the places that a light has for colors, without being seen. */
const unlit: DiyLfxSegment = { pixelCount: 0, position: 0, color: BLACK };

/** Without those that have no pixels and aren't seen. */
const colorsIn = (colors: readonly Partial<DiyLfxSegment>[]) =>
  colors
    .filter(({ pixelCount }) => pixelCount !== 0)
    .map(({ pixelCount, position, color }) => [pixelCount, position ?? 0, color]);

/** The colors that the user has given to a light, as the light takes them. */
export class OwnColors {
  readonly tabs: TabsModel;
  /** Plays them. */
  readonly #effect: () => Effect | undefined;

  constructor(tabs: TabsModel, effect: () => Effect | undefined) {
    this.tabs = tabs;
    this.#effect = effect;
  }

  get light(): Light {
    return this.tabs.light;
  }

  get form(): OwnEffects {
    const { ownEffects } = familyOf(this.light.model);
    if (!ownEffects) throw new Error('This light takes no colors of the user’s own');
    return ownEffects;
  }

  get mostColors(): number {
    return this.form.mostColors(this.light.model);
  }

  get mostPixels(): number {
    return mostPixels(this.light.model, this.light.state.lightsDriverType);
  }

  /** The light shows the colors in their places. */
  get hasPixels(): boolean {
    return this.light.state.lightsDriverType.color === 'ic';
  }

  get segments(): readonly DiyLfxSegment[] {
    return this.isEmpty ? this.#first : this.light.state.lfx.diy.segments;
  }

  get isEmpty(): boolean {
    return this.light.state.lfx.diy.segments.every(({ pixelCount }) => !pixelCount);
  }

  /** A gradient that the light keeps apart. */
  get stops(): readonly GradientStop[] {
    return this.light.state.lfx.diyGradientLfx.gradientColors;
  }

  readonly sendStops = (stops: readonly GradientStop[], number?: number): void =>
    this.#change((device) => device.setLfxGradient(stops, number));

  readonly send = (segments: readonly DiyLfxSegment[]): void =>
    this.#change((device, style) => device.saveDiyLfx(this.#asTaken(segments, style)));

  /** Gives them to a light that has none yet, and to members of a group that play others. */
  share(): void {
    const effect = this.#effect();
    if (!effect) return;
    const isApart = effect.mode === 'diyGradient' && this.form.gradient === 'apart';
    const { segments, stops } = this;
    const shown = isApart ? colorsIn(stops) : colorsIn(segments);
    void this.light.change(async (device, reached) => {
      const haveThem = reached.every(({ lfx }) =>
        compareStructural(
          shown,
          colorsIn(isApart ? lfx.diyGradientLfx.gradientColors : lfx.diy.segments),
        ),
      );
      if (haveThem) return;
      if (isApart) await device.setLfxGradient(stops);
      else await device.saveDiyLfx(this.#asTaken(segments, effect.number));
    });
  }

  #asTaken(segments: readonly DiyLfxSegment[], style: number): DiyLfx {
    const { wantsAll, isNumbered } = this.form;
    const missing = wantsAll ? Math.max(this.mostColors - segments.length, 0) : 0;
    return {
      modeId: isNumbered ? style : 0,
      segments: [...segments, ...Array<DiyLfxSegment>(missing).fill(unlit)],
    };
  }

  get #first(): readonly DiyLfxSegment[] {
    const pixelCount = this.hasPixels ? FIRST_LENGTH : this.form.wholeCount;
    const positions = spreadPositions(firstColors.length);
    return firstColors.map((color, index) => ({ pixelCount, position: positions[index], color }));
  }

  /** Whoever plays something else then plays them. */
  #change(send: (device: DeviceOperations, style: number) => Promise<void>): void {
    const effect = this.#effect();
    if (effect) void this.tabs.changeOf(effect, (device) => send(device, effect.number));
  }
}
