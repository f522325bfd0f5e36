import { makeAutoObservable, observable, runInAction } from 'mobx';

/** What undo takes back at once. Each edit undoes one that was made; the last has to run first. */
type Step<Edit> = { edits: Edit[] };

/** A moment to which the document can come back without a trace. */
export interface Moment<Edit> {
  readonly newest: Step<Edit>;
  readonly undone: readonly Step<Edit>[];
}

interface HistoryOptions<Edit> {
  depth?: number;
  /** False for what isn't stored anywhere yet, such as a draft. */
  isSaved?: boolean;
  /** For documents that are their own edits: a drag that ends where it began is none. */
  isSame?: (before: Edit) => boolean;
}

/**
 * Everything that people change in a document, so that they can undo it.
 *
 *     const history = new EditHistory<Edit>((edit) => drawing.apply(edit));
 *     history.do({ kind: 'paint', cells, color });   one step
 *     history.drag({ kind: 'move', panel, to });     one step with all that follows until endDrag()
 *
 * `apply` carries an edit out and returns the one that undoes it, or nothing when it has changed
 * nothing. It is the only way to change the document, also for undo and redo: whoever follows the
 * document, such as a live picture, hears of every edit there. A document that is replaced as a
 * whole is its own edit: put the new one in place and return the old one. Live pictures take what is
 * the same object for unchanged: put changed copies in place, also of pixels.
 */
export class EditHistory<Edit extends {}> {
  /** Grows with every edit: for those who follow a document that isn't observable itself. */
  version = 0;

  readonly #apply: (edit: Edit) => Edit | undefined;
  readonly #depth: number;
  readonly #done = observable.array<Step<Edit>>([], { deep: false });
  readonly #undone = observable.array<Step<Edit>>([], { deep: false });
  /** Stands for the document as it is when nothing more can be undone. */
  #first: Step<Edit> = { edits: [] };
  readonly #saved = observable.box<Step<Edit> | undefined>(this.#first, { deep: false });
  #dragged: Step<Edit> | undefined;
  #beforeDrag: Moment<Edit> | undefined;
  readonly #isSame: (before: Edit) => boolean;

  constructor(
    apply: (edit: Edit) => Edit | undefined,
    { depth = 100, isSaved = true, isSame = () => false }: HistoryOptions<Edit> = {},
  ) {
    this.#apply = apply;
    this.#depth = depth;
    this.#isSame = isSame;
    if (!isSaved) this.#saved.set(undefined);
    makeAutoObservable(this);
  }

  get canUndo(): boolean {
    return this.#done.length > 0;
  }

  get canRedo(): boolean {
    return this.#undone.length > 0;
  }

  /** Whether closing the editor would lose something. */
  get isChanged(): boolean {
    return this.#saved.get() !== this.#newest;
  }

  /** Several edits are undone at once. */
  do(...edits: Edit[]): void {
    this.endDrag();
    for (const edit of edits) this.drag(edit);
    this.endDrag();
  }

  /** For each movement of a finger: undo takes back all of them at once. */
  drag(edit: Edit): void {
    const reversal = this.#apply(edit);
    if (reversal === undefined) return;
    this.version += 1;
    if (this.#dragged) {
      this.#dragged.edits.push(reversal);
      return;
    }
    this.#beforeDrag = this.#now;
    this.#undone.clear();
    this.#dragged = { edits: [reversal] };
    this.#done.push(this.#dragged);
    if (this.#done.length > this.#depth) this.#first = this.#done.shift() as Step<Edit>;
  }

  endDrag(): void {
    const { edits = [] } = this.#dragged ?? {};
    const [first] = edits;
    if (this.#beforeDrag && first && edits.length > 1 && this.#isSame(first)) {
      this.#done.pop();
      this.#undone.replace([...this.#beforeDrag.undone]);
    }
    this.#dragged = undefined;
  }

  /**
   * The same as `do`, but what was undone before can still be done again, on top of this: `onTop` makes
   * of each such edit one that fits.
   */
  doBelow(edit: Edit, onTop: (undone: Edit) => Edit): void {
    const undone = this.#undone.map(({ edits }) => ({ edits: edits.map(onTop) }));
    this.do(edit);
    this.#undone.replace(undone);
  }

  /** For `returnTo`. */
  moment(): Moment<Edit> {
    this.endDrag();
    return this.#now;
  }

  /**
   * Everything since that moment is as if it had never been, other than with undo. False if that is too
   * long ago.
   */
  returnTo({ newest, undone }: Moment<Edit>): boolean {
    this.endDrag();
    // Somebody may also have undone what was made before.
    while (this.#undone.includes(newest)) this.redo();
    if (newest !== this.#first && !this.#done.includes(newest)) return false;
    while (this.#newest !== newest) this.undo();
    this.#undone.replace([...undone]);
    return true;
  }

  undo(): void {
    this.#reverse(this.#done, this.#undone);
  }

  redo(): void {
    this.#reverse(this.#undone, this.#done);
  }

  /** What is edited while it is being written stays unsaved. */
  async save(write: () => Promise<void>): Promise<void> {
    this.endDrag();
    const written = this.#newest;
    await write();
    runInAction(() => this.#saved.set(written));
  }

  /** The user leaves and doesn't want what has changed. */
  giveUp(): void {
    this.endDrag();
    this.#saved.set(this.#newest);
  }

  get #now(): Moment<Edit> {
    return { newest: this.#newest, undone: [...this.#undone] };
  }

  get #newest(): Step<Edit> {
    return this.#done.at(-1) ?? this.#first;
  }

  #reverse(from: Step<Edit>[], to: Step<Edit>[]): void {
    this.endDrag();
    const step = from.pop();
    if (!step) return;
    this.version += 1;
    step.edits = step.edits
      .toReversed()
      .map((edit) => this.#apply(edit))
      .filter((reversal) => reversal !== undefined);
    to.push(step);
  }
}
