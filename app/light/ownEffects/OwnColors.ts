import { compareStructural } from 'mobx';
import { BLACK } from '../../base/color';
import type { Effect, OwnEffects } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { mostPixels } from '../../device/families/mostPixels';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import type { DiyLfx, DiyLfxSegment, GradientStop } from '../../device/records/Lfx';
import type { TabsModel } from '../frame/TabsModel';
import type { Light } from '../Light';
import { hasOwnSegments, ownSegments } from '../picture/ownSegments';

/** Fills up the places that a light has for colors, without being seen. */
const unlit: DiyLfxSegment = { pixelCount: 0, position: 0, color: BLACK };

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

  /** Members of a group may each have their own. What is drawn next takes the place of all of them. */
  get segments(): readonly DiyLfxSegment[] {
    const { state, states } = this.light;
    const { lfx } = states.find((each) => hasOwnSegments(each.lfx)) ?? state;
    return ownSegments(lfx);
  }

  /** By all that hear of a change. */
  get areKept(): boolean {
    return this.light.states.every(({ lfx }) => compareStructural(lfx.diy.segments, this.segments));
  }

  /** A gradient that the light keeps apart. */
  get stops(): readonly GradientStop[] {
    return this.light.state.lfx.diyGradientLfx.gradientColors;
  }

  readonly sendStops = (stops: readonly GradientStop[], number?: number): void =>
    this.#change((device) => device.setLfxGradient(stops, number));

  readonly send = (segments: readonly DiyLfxSegment[]): void =>
    this.#change((device, style) => device.saveDiyLfx(this.#asTaken(segments, style)));

  #asTaken(segments: readonly DiyLfxSegment[], style: number): DiyLfx {
    const { wantsAll, isNumbered } = this.form;
    const missing = wantsAll ? Math.max(this.mostColors - segments.length, 0) : 0;
    return {
      modeId: isNumbered ? style : 0,
      segments: [...segments, ...Array<DiyLfxSegment>(missing).fill(unlit)],
    };
  }

  /** Changes the colors. A light that plays something else then plays these. */
  #change(change: (device: DeviceOperations, style: number) => Promise<void>): void {
    const effect = this.#effect();
    if (!effect) return;
    void this.tabs.changeOf(effect, (device) => change(device, effect.number));
  }
}
