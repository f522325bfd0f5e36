import { makeAutoObservable } from 'mobx';

/** Which cards the user has ticked, while they choose what to rename or remove. */
export class Selection {
  isActive = false;
  readonly ids = new Set<string>();

  constructor() {
    makeAutoObservable(this);
  }

  /** Does nothing when it is going on: a second held card changes no choice. */
  begin(id?: string): void {
    if (this.isActive) return;
    this.isActive = true;
    this.ids.clear();
    if (id !== undefined) this.ids.add(id);
  }

  toggle(id: string): void {
    if (!this.ids.delete(id)) this.ids.add(id);
  }

  replace(ids: readonly string[]): void {
    this.ids.clear();
    for (const id of ids) this.ids.add(id);
  }

  end(): void {
    this.isActive = false;
  }
}
