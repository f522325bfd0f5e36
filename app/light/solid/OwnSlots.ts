import { makeAutoObservable, observable, runInAction } from 'mobx';
import type { Argb } from '../../base/color';
import type { CustomColors } from '../../store/CustomColors';

type Slots = ReadonlyMap<number, Argb>;

/**
 * What people have put into slots, whites in a code of their own. Each light of a group keeps its own colors: what
 * is shown in a slot is that of the first light with something in it.
 */
export class OwnSlots {
  readonly #store: CustomColors;
  /** By the code of the light. Empty until they are read: by then, a slot only looks free. */
  readonly #kept = observable.map<string, Slots>([], { deep: false });

  constructor(store: CustomColors) {
    this.#store = store;
    makeAutoObservable(this);
  }

  async load(codes: readonly string[]): Promise<void> {
    const stored = await Promise.all(
      codes.map(async (code): Promise<[string, Slots]> => [code, await this.#store.load(code)]),
    );
    runInAction(() => this.#kept.replace(stored));
  }

  get areRead(): boolean {
    return this.#kept.size > 0;
  }

  get codes(): readonly string[] {
    return [...this.#kept.keys()];
  }

  /** Some lights keep something else than others, or nothing, in the same slot. */
  get doDiffer(): boolean {
    const all = [...this.#kept.values()];
    const used = new Set(all.flatMap((slots) => [...slots.keys()]));
    return [...used].some((slot) => new Set(all.map((slots) => slots.get(slot))).size > 1);
  }

  shownIn(slot: number): Argb | undefined {
    const all = [...this.#kept.values()];
    return all.map((slots) => slots.get(slot)).find((color) => color !== undefined);
  }

  /** Codes of the lights that keep just what is shown. */
  ownersOf(slot: number): readonly string[] {
    const shown = this.shownIn(slot);
    if (shown === undefined) return [];
    return this.codes.filter((code) => this.#kept.get(code)?.get(slot) === shown);
  }

  put(slot: number, color: Argb, codes: readonly string[]): void {
    for (const code of codes) {
      this.#kept.set(code, new Map([...(this.#kept.get(code) ?? []), [slot, color]]));
    }
  }

  async save(slot: number, codes: readonly string[]): Promise<void> {
    for (const code of codes) {
      const color = this.#kept.get(code)?.get(slot);
      if (color !== undefined) await this.#store.save(code, slot, color);
    }
  }
}
