/*
 * Holds the names of one kind of slot for one owner, in an observable map filled from the local
 * store. An entry can have an empty name: the slot is then in use but shown by its number. Writes
 * reach the store before the map, so views never show a name that wasn't saved.
 */
import { makeAutoObservable, observable, runInAction } from 'mobx';
import type { LightRows } from '../../../store/LightRows';
import type { SlotKind } from './slotKinds';

/** What the user calls the channels, scenes or triggers of a light, counted from 0. */
export class SlotNames {
  readonly kind: SlotKind;
  readonly #rows: LightRows;
  readonly #owner: string;
  readonly #names = observable.map<number, string>();

  constructor(kind: SlotKind, rows: LightRows, owner: string) {
    this.kind = kind;
    this.#rows = rows;
    this.#owner = owner;
    makeAutoObservable(this, { kind: false });
  }

  async load(): Promise<void> {
    const rows = await this.#rows.list(this.kind.table, this.#owner);
    runInAction(() => {
      // Replaces the whole map, so names whose rows are gone disappear too.
      this.#names.replace(rows.map(({ index, name = '' }): [number, string] => [index, name]));
    });
  }

  nameOf(slot: number): string {
    // An empty name must fall back as well, hence `||`: slot 2 without a name is shown as number
    // 3.
    return this.givenNameOf(slot) || this.kind.numbered(slot + 1);
  }

  givenNameOf(slot: number): string | undefined {
    return this.#names.get(slot);
  }

  /** Somebody has given it a name, or put something into it. */
  isUsed(slot: number): boolean {
    return this.#names.has(slot);
  }

  async noteUse(slot: number): Promise<void> {
    // Without this check, a name given earlier would be overwritten with the empty one.
    if (!this.isUsed(slot)) await this.rename(slot, '');
  }

  async rename(slot: number, name: string): Promise<void> {
    const { table } = this.kind;
    await this.#rows.put(table, this.#owner, { index: slot }, { index: slot, name });
    runInAction(() => this.#names.set(slot, name));
  }
}
