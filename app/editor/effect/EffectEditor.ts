import { makeAutoObservable, observableRef } from 'mobx';
import { changeSettings } from '../../panel/documents/changeSettings';
import { isSameDocument } from '../../panel/documents/documentText';
import type { AnimationLayer, EffectDocument } from '../../panel/documents/EffectDocument';
import { showsAnything } from '../../panel/documents/showsAnything';
import { EditHistory } from '../EditHistory';

function withLayer(
  document: EffectDocument,
  index: number,
  changes: Partial<AnimationLayer>,
): EffectDocument {
  const layer = document.layers[index];
  if (!layer) return document;
  return { ...document, layers: document.layers.with(index, { ...layer, ...changes }) };
}

function withSettings(document: EffectDocument, index: number, settings: object): EffectDocument {
  const animation = document.layers[index]?.animation;
  if (!animation) return document;
  return withLayer(document, index, { animation: changeSettings(animation, settings) });
}

/** An effect while it is edited: always a whole document, which never changes in place. */
export class EffectEditor {
  document: EffectDocument;
  readonly history: EditHistory<EffectDocument>;
  /** Without what isn't saved. */
  stored: EffectDocument;

  /** A draft is what somebody has made of the effect before, without saving it. */
  constructor(opened: EffectDocument, draft?: EffectDocument) {
    this.stored = opened;
    this.document = draft ?? opened;
    this.history = new EditHistory((next) => this.#put(next), {
      isSaved: !draft,
      isSame: (before) => isSameDocument(before, this.document),
    });
    makeAutoObservable(this, { document: observableRef, stored: observableRef, history: false });
  }

  #put(next: EffectDocument): EffectDocument | undefined {
    const before = this.document;
    if (next === before) return undefined;
    const { id, name } = before;
    // Undo doesn't take back that it was saved.
    this.document = next.id === id && next.name === name ? next : { ...next, id, name };
    return before;
  }

  /** Goes on with the document as it was stored, with its name. */
  keepAs(stored: EffectDocument): void {
    this.history.giveUp();
    this.stored = stored;
    this.document = stored;
  }

  /** There is something to see: it can be recorded and saved. */
  get hasContent(): boolean {
    return showsAnything(this.document);
  }

  /** Whether the effect has no place among the recent ones yet. */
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
    return this.history.isChanged && !isSameDocument(this.document, this.stored);
  }

  /** One step of undo. */
  change(next: EffectDocument): void {
    this.history.do(next);
  }

  changeLayer(index: number, changes: Partial<AnimationLayer>): void {
    this.change(withLayer(this.document, index, changes));
  }

  /** For each movement of a finger: all are one step until `history.endDrag`. */
  dragSettings(index: number, settings: object): void {
    this.history.drag(withSettings(this.document, index, settings));
  }

  changeSettings(index: number, settings: object): void {
    this.change(withSettings(this.document, index, settings));
  }

  /** What was undone before can be done again: `onTop` gives the settings that it has then. */
  changeSettingsBelow(index: number, settings: object, onTop: (undone: object) => object): void {
    this.history.doBelow(withSettings(this.document, index, settings), (undone) => {
      const animation = undone.layers[index]?.animation;
      return animation ? withSettings(undone, index, onTop(animation.parameters)) : undone;
    });
  }

  addLayer(layer: AnimationLayer): void {
    const { document } = this;
    this.change({ ...document, layers: [...document.layers, layer] });
  }

  removeLayer(index: number): void {
    const { document } = this;
    this.change({ ...document, layers: document.layers.toSpliced(index, 1) });
  }
}
