import { makeAutoObservable } from 'mobx';
import {
  type AnimationName,
  creativeNames,
  musicNames,
  newAnimation,
} from '../../../panel/animations/animations';
import {
  type AnimationLayer,
  type EffectDocument,
  newLayer,
} from '../../../panel/documents/EffectDocument';
import type { Moment } from '../../EditHistory';
import type { EffectEditor } from '../EffectEditor';

export type LayerPanel = 'animation' | 'blend' | 'speed' | 'settings';

const includes = (names: readonly string[], { animation }: AnimationLayer) =>
  names.includes(animation.name);

/** Which layer somebody is working on, and what they change about it. */
export class LayerChoice {
  readonly editor: EffectEditor;
  /** So many layers at the bottom belong to the effect: they are neither removed nor exchanged. */
  readonly #fixed: number;
  selected: number | undefined = undefined;
  opened: LayerPanel | undefined = undefined;
  /** The effect as it was when the panel was opened, or before its layer was added. */
  #before: { document: EffectDocument; moment: Moment<EffectDocument> } | undefined = undefined;

  constructor(editor: EffectEditor, fixed: number) {
    this.editor = editor;
    this.#fixed = fixed;
    makeAutoObservable(this, { editor: false });
  }

  /** Nothing once undo has taken the layer away. */
  get layer(): AnimationLayer | undefined {
    return this.selected === undefined ? undefined : this.editor.document.layers[this.selected];
  }

  get index(): number {
    return this.layer ? (this.selected as number) : -1;
  }

  get panel(): LayerPanel | undefined {
    return this.layer && this.opened;
  }

  /** There is nothing below the first one to blend with. */
  get canBlend(): boolean {
    return this.index > 0;
  }

  get canRemove(): boolean {
    return this.index >= this.#fixed;
  }

  /** Music sets the speed of what follows it. */
  get hasSpeed(): boolean {
    return this.layer !== undefined && includes(creativeNames, this.layer);
  }

  /** What could play in place of its animation. */
  get names(): readonly AnimationName[] {
    return this.layer && includes(musicNames, this.layer) ? musicNames : creativeNames;
  }

  /** Once more to have it closed. */
  select(index: number): void {
    this.opened = undefined;
    this.selected = index === this.index ? undefined : index;
  }

  close(): void {
    this.opened = undefined;
    this.selected = undefined;
  }

  open(panel: LayerPanel): void {
    this.#before = this.#now();
    this.opened = panel;
  }

  /** The new layer plays the first animation until another is chosen, or goes if the user cancels. */
  add(): void {
    const before = this.#now();
    const [first] = creativeNames;
    if (!first) return;
    this.editor.addLayer(newLayer(newAnimation(first)));
    this.selected = before.document.layers.length;
    this.open('animation');
    this.#before = before;
  }

  remove(): void {
    const { index } = this;
    this.close();
    this.editor.removeLayer(index);
  }

  /** All settings are those that the animation begins with; who comes back to the first finds theirs. */
  play(name: AnimationName): void {
    const before = this.#before?.document.layers[this.index]?.animation;
    const animation = before?.name === name ? before : newAnimation(name);
    this.editor.changeLayer(this.index, { animation });
  }

  #now() {
    const moment = this.editor.history.moment();
    return { document: this.editor.document, moment };
  }

  done(): void {
    this.editor.history.endDrag();
    this.opened = undefined;
  }

  /** All is as it was before the panel was opened. */
  cancel(): void {
    const { editor } = this;
    if (this.#before && !editor.history.returnTo(this.#before.moment)) {
      editor.change(this.#before.document);
    }
    this.opened = undefined;
    if (!this.layer) this.selected = undefined;
  }
}
