import { makeAutoObservable, observable, reaction, when } from 'mobx';
import type { LfxMode } from '../../device/enumerations';
import {
  type EffectPageKind,
  effectPagesOf,
  type FeatureParameter,
  featureConfigOf,
  type PageDescription,
  pageIndexOf,
} from '../../device/families/effectPages';
import { isParameterUsed } from '../../device/families/effectRules';
import { isSameEffect } from '../../device/records/LightsConfigData';
import { isColorMode, isWhiteMode } from '../../device/records/lfxModes';
import type { Lifetime } from '../../shell/Lifetime';
import { logDebug } from '../../shell/log';
import type { Light, LightState } from '../Light';
import { featureOn, modeOn, type Side, sidesOf } from './lightSides';

/**
 * What the pages of a light have in common. What the light plays is read from its record; this only
 * remembers what the user had on the pages that it doesn't play from.
 */
export class TarnelHomeModel {
  readonly light: Light;
  readonly #kinds: readonly EffectPageKind[];
  /** With the tabs. */
  chosen: EffectPageKind | undefined = undefined;
  readonly #numbers = observable.map<LfxMode, number>();
  readonly #sides = observable.map<EffectPageKind, Side>();

  constructor(light: Light, kinds: readonly EffectPageKind[], lifetime: Lifetime) {
    this.light = light;
    this.#kinds = kinds;
    makeAutoObservable(this, { light: false });
    lifetime.add(
      reaction(
        () => ({ mode: this.lights.lfx.modeType, number: this.lights.lfx.modeId }),
        ({ mode, number }) => this.#remember(mode, number),
        { fireImmediately: true },
      ),
    );
    lifetime.add(
      when(
        () => light.isStateKnown,
        // Nobody wants the page to move under their thumb when the light is changed elsewhere.
        () => {
          this.chosen ??= this.kind;
        },
      ),
    );
  }

  get lights(): LightState {
    return this.light.state;
  }

  /** Those that this kind of light has, as far as the app has them. */
  get pages(): readonly PageDescription[] {
    const { model, controller } = this.light;
    const config = featureConfigOf(model, controller?.device.linkKind);
    const all = effectPagesOf(this.lights.lightsDriverType, config);
    return all.filter(({ kind }) => this.#kinds.includes(kind));
  }

  /** Until the user chooses, the page that the light plays from, which it may not have told yet. */
  get kind(): EffectPageKind {
    const playing = this.pages[pageIndexOf(this.pages, this.lights.lfx.modeType)];
    return this.chosen ?? playing?.kind ?? 'regular';
  }

  /** A light that was rewired may have lost the page. */
  get selected(): number {
    return Math.max(
      this.pages.findIndex(({ kind }) => kind === this.kind),
      0,
    );
  }

  sideOf(page: PageDescription): Side {
    const sides = sidesOf(page);
    const playing = sides.find((side) => modeOn(page, side) === this.lights.lfx.modeType);
    const remembered = this.#sides.get(page.kind);
    const [first = 'color'] = sides;
    return playing ?? (remembered && sides.includes(remembered) ? remembered : first);
  }

  /** The number of the effect that a mode plays, or played last. */
  numberOf(mode: LfxMode): number {
    const { modeType, modeId } = this.lights.lfx;
    return modeType === mode ? modeId : (this.#numbers.get(mode) ?? 1);
  }

  /**
   * Effects are chosen by eye, so the light plays them as soon as their page is shown. A mere look at
   * the colors leaves it alone until one is picked.
   */
  select(index: number): void {
    const page = this.pages[index];
    if (!page) return;
    logDebug('TarnelHomeModel', `page changed: ${index}`);
    this.chosen = page.kind;
    if (page.kind === 'regular') void this.play(page);
  }

  /** Sends nothing to lights that play it already. */
  play(page: PageDescription, side = this.sideOf(page), number?: number): Promise<boolean> {
    const mode = modeOn(page, side);
    const wanted = number ?? this.numberOf(mode);
    const key = { modeType: mode, modeId: wanted };
    return this.light.change(
      async (device, reached) =>
        reached.some(({ lfx }) => !isSameEffect(lfx, key)) && device.setLfxMode(mode, wanted),
    );
  }

  /** The parameters of the effects on each page, in their order. */
  get parameterLists(): readonly (readonly FeatureParameter[])[] {
    return this.pages.map((page) => featureOn(page, this.sideOf(page))?.parameters ?? []);
  }

  isParameterUsed(parameter: FeatureParameter): boolean {
    const { lightsDriverType, lfx } = this.lights;
    return isParameterUsed(parameter, lightsDriverType, lfx.modeType, lfx.modeId);
  }

  #remember(mode: LfxMode, number: number): void {
    this.#numbers.set(mode, number);
    for (const page of this.pages) {
      const side = sidesOf(page).find((each) => modeOn(page, each) === mode);
      if (side) this.#sides.set(page.kind, side);
    }
    // Beside the colors stands the brightness of whatever is lit.
    if (isWhiteMode(mode)) this.#sides.set('solidColor', 'white');
    else if (isColorMode(mode)) this.#sides.set('solidColor', 'color');
  }
}
