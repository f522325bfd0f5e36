import { makeAutoObservable, observable, runInAction } from 'mobx';
import type { LightRows } from '../../../store/LightRows';
import type { SlotKind } from './slotKinds';

/** What the user calls the channels, scenes or triggers of one controller, counted from 0. */
export class SlotNames {
  readonly kind: SlotKind;
  readonly #rows: LightRows;
  readonly #deviceCode: string | undefined;
  readonly #names = observable.map<number, string>();

  /** A group of controllers has no names of its own. */
  constructor(kind: SlotKind, rows: LightRows, deviceCode: string | undefined) {
    this.kind = kind;
    this.#rows = rows;
    this.#deviceCode = deviceCode;
    makeAutoObservable(this, { kind: false });
  }

  get canRename(): boolean {
    return this.#deviceCode !== undefined;
  }

  async load(): Promise<void> {
    if (this.#deviceCode === undefined) return;
    const rows = await this.#rows.list(this.kind.table, this.#deviceCode);
    runInAction(() => {
      this.#names.replace(rows.map(({ index, name = '' }): [number, string] => [index, name]));
    });
  }

  nameOf(slot: number): string {
    return this.givenNameOf(slot) || this.kind.numbered(slot + 1);
  }

  givenNameOf(slot: number): string | undefined {
    return this.#names.get(slot);
  }

  async rename(slot: number, name: string): Promise<void> {
    if (this.#deviceCode === undefined) return;
    const { table } = this.kind;
    await this.#rows.put(table, this.#deviceCode, { index: slot }, { index: slot, name });
    runInAction(() => this.#names.set(slot, name));
  }
}
