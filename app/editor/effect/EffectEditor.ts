import { makeAutoObservable, observableRef } from 'mobx';
import type { Animation } from '../../panel/animations/animations';
import { changeSettings } from '../../panel/documents/changeSettings';
import { isSameDocument } from '../../panel/documents/documentText';
import type { AnimationLayer, EffectDocument } from '../../panel/documents/EffectDocument';
import { EditHistory } from '../EditHistory';

/** Some effects begin with nothing: no frames, no strokes, no words. */
function isEmpty({ name, parameters }: Animation): boolean {
  if (name === 'Empty') return parameters.unknownLayer === undefined;
  if ('frames' in parameters) return parameters.frames.length === 0;
  if ('boards' in parameters) return parameters.boards.length === 0;
  if ('text' in parameters) return parameters.text.trim() === '';
  if (!('board' in parameters)) return false;
  const { strokes, picture } = parameters.board;
  return strokes.length === 0 && picture.length === 0;
}

/** An effect while it is edited: always a whole document, which never changes in place. */
export class EffectEditor {
  document: EffectDocument;
  readonly history: EditHistory<EffectDocument>;
  readonly #opened: EffectDocument;

  /** A draft is what somebody has made of the effect before, without saving it. */
  constructor(opened: EffectDocument, draft?: EffectDocument) {
    this.#opened = opened;
    this.document = draft ?? opened;
    this.history = new EditHistory((next) => this.#put(next), { isSaved: !draft });
    makeAutoObservable(this, { document: observableRef, history: false });
  }

  #put(next: EffectDocument): EffectDocument | undefined {
    const before = this.document;
    if (next === before) return undefined;
    this.document = next;
    return before;
  }

  /** There is something to see: it can be recorded and saved. */
  get hasContent(): boolean {
    return this.document.layers.some(({ visible, animation }) => visible && !isEmpty(animation));
  }

  /** It has no place among the recent effects yet. */
  get isNew(): boolean {
    return this.document.id === undefined;
  }

  /** What is made of ready animations and words is worth keeping as it comes. */
  get canSave(): boolean {
    const { category } = this.document;
    const isReady = this.isNew && (category === 'basic' || category === 'text');
    return this.hasContent && (isReady || this.history.isChanged);
  }

  /** Whether leaving would lose something. Looks at all of it: not for each change. */
  hasNews(): boolean {
    return this.history.isChanged && !isSameDocument(this.document, this.#opened);
  }

  /** One step of undo. */
  change(next: EffectDocument): void {
    this.history.do(next);
  }

  changeLayer(index: number, changes: Partial<AnimationLayer>): void {
    this.change(this.#withLayer(index, changes));
  }

  /** For each movement of a finger: all are one step until `history.endDrag`. */
  dragSettings(index: number, settings: object): void {
    this.history.drag(this.#withSettings(index, settings));
  }

  changeSettings(index: number, settings: object): void {
    this.change(this.#withSettings(index, settings));
  }

  addLayer(layer: AnimationLayer): void {
    const { document } = this;
    this.change({ ...document, layers: [...document.layers, layer] });
  }

  removeLayer(index: number): void {
    const { document } = this;
    this.change({ ...document, layers: document.layers.toSpliced(index, 1) });
  }

  #withSettings(index: number, settings: object): EffectDocument {
    const animation = this.document.layers[index]?.animation;
    if (!animation) return this.document;
    return this.#withLayer(index, { animation: changeSettings(animation, settings) });
  }

  #withLayer(index: number, changes: Partial<AnimationLayer>): EffectDocument {
    const { document } = this;
    const layer = document.layers[index];
    if (!layer) return document;
    return { ...document, layers: document.layers.with(index, { ...layer, ...changes }) };
  }
}
