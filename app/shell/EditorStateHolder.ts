import { compareStructural, makeAutoObservable, observableRef } from 'mobx';

type ChangeTest<State> = (before: State, after: State) => boolean;

/** The record that an editor works on, and whether leaving the editor would lose something. */
export class EditorStateHolder<State extends object> {
  /** Stays true until the editor has saved. */
  modified = false;
  current: State;
  readonly #isWorthSaving: ChangeTest<State>;

  /** Without a test of its own, every change is worth saving. */
  constructor(initial: State, isWorthSaving: ChangeTest<State> = () => true) {
    this.current = initial;
    this.#isWorthSaving = isWorthSaving;
    makeAutoObservable(this, { current: observableRef });
  }

  /** Puts a new record in the place of the current one; an equal one changes nothing. */
  set(next: State): void {
    const before = this.current;
    if (compareStructural(before, next)) return;
    this.current = next;
    if (this.#isWorthSaving(before, next)) this.modified = true;
  }

  markSaved(): void {
    this.modified = false;
  }
}
