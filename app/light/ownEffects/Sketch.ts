import { makeAutoObservable, observableRef } from 'mobx';

export interface SketchParts<Drawn> {
  /** What the light has. */
  stored: () => Drawn;
  send: (drawn: Drawn) => unknown;
  /** Values come too slowly for a drag: only what the finger lets go of is sent. */
  isSlow: () => boolean;
}

/** What the user is drawing. The light follows the finger, and its late answers don't disturb it. */
export class Sketch<Drawn> {
  readonly #parts: SketchParts<Drawn>;
  /** From before the finger came down. */
  #before: Drawn | undefined;
  held: Drawn | undefined = undefined;

  constructor(parts: SketchParts<Drawn>) {
    this.#parts = parts;
    makeAutoObservable(this, { held: observableRef });
  }

  get drawn(): Drawn {
    return this.held ?? this.#parts.stored();
  }

  hold(): void {
    this.#before = this.drawn;
    this.held = this.drawn;
  }

  change(drawn: Drawn): void {
    if (this.held !== undefined) this.held = drawn;
    if (this.held === undefined || !this.#parts.isSlow()) this.#parts.send(drawn);
  }

  release(): void {
    const { held } = this;
    if (held === undefined) return;
    this.held = undefined;
    if (this.#parts.isSlow() && held !== this.#before) this.#parts.send(held);
  }

  /** The finger turned out to mean something else. */
  cancel(): void {
    const { held } = this;
    this.held = undefined;
    if (this.#before !== undefined && held !== this.#before && !this.#parts.isSlow()) {
      this.#parts.send(this.#before);
    }
  }
}
