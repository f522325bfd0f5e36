import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import { madeOnce } from '../../base/madeOnce';
import { MatrixPresetsStore } from '../../light/presets/MatrixPresetsStore';
import { type Preference, type Preferences, preference } from '../../shell/preferences';
import type { PanelTarget } from '../PanelTarget';
import { eraser, type Ink } from './board/Sketch';

export type DrawingTool = 'brush' | 'eraser' | 'hand';

/** What people draw with. It belongs to who draws, not to the drawing. */
export class Pen {
  tool: DrawingTool = 'brush';
  /** The same colors as for the effects of a matrix: people who have mixed one find it everywhere. */
  readonly #presets: MatrixPresetsStore;
  /** Among all inks. */
  readonly #chosen: Preference<number, never>;

  constructor(preferences?: Preferences) {
    this.#presets = new MatrixPresetsStore(preferences);
    this.#chosen = preference('graffiti_ink', 'integer', 0, preferences);
    makeAutoObservable(this);
  }

  /** Single colors first, then those that change along a line. */
  get inks(): readonly Ink[] {
    const { monoSolid, gradient } = this.#presets.presets;
    return [
      ...monoSolid.map((color) => ({ color, gradient: undefined })),
      ...gradient.map((stops) => ({ color: stops[0]?.color ?? 0, gradient: stops })),
    ];
  }

  get chosen(): number {
    return this.inks[this.#chosen.get()] ? this.#chosen.get() : 0;
  }

  get ink(): Ink {
    return this.tool === 'eraser' ? eraser : (this.inks[this.chosen] ?? eraser);
  }

  take(tool: DrawingTool): void {
    this.tool = tool;
  }

  /** Chooses a color, and the brush with it: people want to draw with that color. */
  choose(place: number): void {
    this.tool = 'brush';
    this.#chosen.keep(place);
  }

  /** Mixes another ink in place of one: a gradient keeps the distances between its colors. */
  mix(place: number, colors: readonly Argb[]): void {
    const { monoSolid, gradient } = this.#presets.presets;
    const [first] = colors;
    const old = gradient[place - monoSolid.length];
    if (old) {
      const mixed = old.map((stop, index) => ({ ...stop, color: colors[index] ?? stop.color }));
      this.#presets.update({ gradient: gradient.with(place - monoSolid.length, mixed) });
    } else if (first !== undefined) {
      this.#presets.update({ monoSolid: monoSolid.with(place, first) });
    }
    this.choose(place);
  }
}

/** The board and the tools stand apart on their page, and mean the same pen. */
export const penFor = madeOnce((_: PanelTarget) => new Pen());
