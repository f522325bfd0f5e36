import type { Lifetime } from '../../shell/Lifetime';
import type { Light } from '../Light';
import { type TabContent, TabPlace, TabsModel } from './TabsModel';

/**
 * The tabs of a page that goes from one part of a light to another. Each part has a model of its own, so that
 * something still on its way to one lamp, such as the end of a drag, can't reach the next. The models are kept:
 * people who come back to a part find the effects that they had chosen there.
 */
export class PartTabs<Tab extends TabContent = TabContent> {
  readonly #place = new TabPlace();
  readonly #models = new Map<Light, TabsModel<Tab>>();
  readonly #lifetime: Lifetime;

  constructor(lifetime: Lifetime) {
    this.#lifetime = lifetime;
  }

  of(part: Light, tabs: readonly Tab[]): TabsModel<Tab> {
    const known = this.#models.get(part);
    if (known) return known;
    const model = new TabsModel(part, tabs, this.#lifetime, this.#place);
    this.#models.set(part, model);
    return model;
  }
}
