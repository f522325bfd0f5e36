import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import { type MaterialName, materialNames } from '../../../panel/engines/materials/materials';
import type { PanelTarget } from '../../PanelTarget';

/** Draws a material as an effect for a panel. */
export type DrawMaterial = (name: MaterialName) => Promise<EffectDocument>;

/** The material that somebody looks at, which also plays on the panel. */
export class ShownMaterial {
  place: number;
  /** Nothing while it is drawn. */
  effect: EffectDocument | undefined = undefined;
  readonly #panel: PanelTarget;
  readonly #draw: DrawMaterial;

  constructor(name: MaterialName, panel: PanelTarget, draw: DrawMaterial) {
    this.place = materialNames.indexOf(name);
    this.#panel = panel;
    this.#draw = draw;
    makeAutoObservable(this, { effect: observableRef });
  }

  get name(): MaterialName {
    return materialNames[this.place] as MaterialName;
  }

  async turnTo(place: number): Promise<void> {
    this.place = place;
    this.effect = undefined;
    const effect = await this.#draw(this.name);
    // People who swipe quickly want none of those on the way.
    if (this.place !== place) return;
    runInAction(() => {
      this.effect = effect;
    });
    this.#panel.show(effect);
    // The panel has been playing by itself what was added to its favorites.
    if (!this.#panel.isLive) await this.#panel.setLive(this.#panel.canBeLive);
  }
}
