import { makeAutoObservable, observableRef } from 'mobx';
import type { LedSize } from '../../../base/leds';
import type { LedPanel, LedPanelLayoutDiagram, Point } from '../../../panel/layouts/LayoutDiagram';
import { writeLayout } from '../../../panel/layouts/layoutText';
import {
  addPanel,
  blankLayout,
  fitToPanels,
  freePorts,
  type NewPanel,
  placeFor,
  removePanel,
  replacePanel,
  resizeLayout,
  turnPanel,
} from '../../../panel/layouts/panels';
import { EditHistory } from '../../EditHistory';
import { nearestEdge } from './nearestEdge';

const isSame = (one: LedPanelLayoutDiagram, other: LedPanelLayoutDiagram): boolean =>
  one === other || writeLayout(one) === writeLayout(other);

/** A layout while it is edited. What changes it gives whether it could. */
export class LayoutEditor {
  layout: LedPanelLayoutDiagram;
  /** The panel that a sheet is open for. */
  selected: number | undefined = undefined;
  readonly history: EditHistory<LedPanelLayoutDiagram>;
  /** Whether somebody has chosen the size of the canvas. */
  #isSized: boolean;
  readonly #opened: LedPanelLayoutDiagram;

  /** A draft is what somebody has made of the layout before, without saving it. */
  constructor(opened: LedPanelLayoutDiagram, draft?: LedPanelLayoutDiagram) {
    this.#opened = opened;
    this.layout = draft ?? opened;
    const { id, width, height } = this.layout;
    this.#isSized =
      id !== undefined || width !== blankLayout.width || height !== blankLayout.height;
    this.history = new EditHistory((next) => this.#put(next), {
      // A layout is a few numbers: all that was done to it can be undone.
      depth: Number.POSITIVE_INFINITY,
      isSaved: !draft,
      isSame: (before) => isSame(before, this.layout),
    });
    makeAutoObservable(this, { layout: observableRef, history: false });
  }

  #put(next: LedPanelLayoutDiagram): LedPanelLayoutDiagram | undefined {
    const before = this.layout;
    if (isSame(next, before)) return undefined;
    this.layout = next;
    return before;
  }

  /** Whether there is something to save: it shows something, and not what was opened. */
  get hasNews(): boolean {
    return this.hasPanels && !isSame(this.layout, this.#opened);
  }

  get hasPanels(): boolean {
    return this.layout.ledPanels.length > 0;
  }

  get freePorts(): number[] {
    return freePorts(this.layout);
  }

  get canAdd(): boolean {
    return this.freePorts.length > 0;
  }

  /** As it is saved: what is drawn beside the panels of a new canvas would be seen on the page only. */
  get finished(): LedPanelLayoutDiagram {
    return this.#isSized ? this.layout : fitToPanels(this.layout);
  }

  get canFit(): boolean {
    return fitToPanels(this.layout) !== this.layout;
  }

  panel(id: number): LedPanel | undefined {
    return this.layout.ledPanels.find((panel) => panel.id === id);
  }

  select(id: number | undefined): void {
    this.selected = id;
  }

  add(panel: NewPanel): boolean {
    return this.#do(addPanel(this.layout, panel));
  }

  change(id: number, changes: Partial<Omit<LedPanel, 'id'>>): boolean {
    return this.#doWith(id, (panel) => replacePanel(this.layout, { ...panel, ...changes }));
  }

  turn(id: number): boolean {
    return this.#doWith(id, (panel) => turnPanel(this.layout, panel));
  }

  remove(id: number): boolean {
    return this.#doWith(id, (panel) => removePanel(this.layout, panel));
  }

  resize(size: LedSize): boolean {
    const isDone = this.#do(resizeLayout(this.layout, size));
    this.#isSized ||= isDone;
    return isDone;
  }

  fit(): boolean {
    return this.#do(fitToPanels(this.layout));
  }

  /**
   * Puts a panel as near to a place as the canvas allows, until `history.endDrag()`. It joins an edge
   * that is at most `reach` cells away: no finger is as exact as that.
   */
  drag(id: number, to: Point, reach = 0): void {
    const panel = this.panel(id);
    if (!panel) return;
    const wanted = nearestEdge(panel, to, this.layout, reach);
    const topLeft = placeFor(panel, wanted, this.layout);
    const moved = replacePanel(this.layout, { ...panel, topLeft });
    if (moved) this.history.drag(moved);
  }

  #doWith(id: number, change: (panel: LedPanel) => LedPanelLayoutDiagram | undefined): boolean {
    const panel = this.panel(id);
    return panel !== undefined && this.#do(change(panel));
  }

  #do(next: LedPanelLayoutDiagram | undefined): boolean {
    if (next) this.history.do(next);
    return next !== undefined;
  }
}
