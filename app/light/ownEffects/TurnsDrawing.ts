/*
 * Shows colors as equal parts of a strip and turns edits of them into segments for the light. Each
 * edit builds a new array and passes through one Sketch, which holds it during a drag and decides
 * when it is sent. Marks, parts and counts are derived from what the Sketch has drawn, so they
 * follow the finger too. A drag calls hold, then move, then release or cancel.
 */
import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import { clamp } from '../../base/interpolation';
import type { DiyLfxSegment } from '../../device/records/Lfx';
import type { OwnColors } from './OwnColors';
import { spreadPositions } from './pieces';
import { Sketch } from './Sketch';
import type { Dragged, NewColor, OpenDrawing, StripMark } from './StripDrawing';

/** Colors of a light that shows one at a time: each fills it when its turn comes. */
export class TurnsDrawing implements OpenDrawing, Dragged {
  readonly dragged: Dragged = this;
  readonly #colors: OwnColors;
  readonly #sketch: Sketch<readonly Argb[]>;

  constructor(colors: OwnColors) {
    this.#colors = colors;
    this.#sketch = new Sketch<readonly Argb[]>({
      // Segments without pixels drop out, because flatMap adds nothing for an empty array.
      stored: () => colors.segments.flatMap(({ pixelCount, color }) => (pixelCount ? color : [])),
      send: (drawn) => this.#send(drawn),
      isSlow: () => colors.light.isSlow,
    });
    makeAutoObservable(this, { dragged: false });
  }

  get pixels(): readonly Argb[] {
    return this.#sketch.drawn;
  }

  get marks(): readonly StripMark[] {
    const { pixels } = this;
    return pixels.map((color, index) => ({
      place: (index + 0.5) / pixels.length,
      color,
      value: String(index + 1),
      canMove: pixels.length > 1,
    }));
  }

  get mostColors(): number {
    return this.#colors.mostColors;
  }

  get colorCount(): number {
    return this.pixels.length;
  }

  partOf(index: number): readonly [number, number] {
    return [index / this.colorCount, (index + 1) / this.colorCount];
  }

  markAt(place: number): number {
    // A place of 1 would fall behind the last color, hence the clamp. With 4 colors, 0.6 gives
    // floor(2.4) = 2, while 1 gives 4 and is brought back to 3.
    return clamp(Math.floor(place * this.colorCount), 0, this.colorCount - 1);
  }

  setColor(index: number, color: Argb): void {
    this.#sketch.change(this.pixels.with(index, color));
  }

  hold(): void {
    this.#sketch.hold();
  }

  /** Moves a color, so that its turn comes sooner or later. */
  move(index: number, place: number): number {
    const turn = this.markAt(place);
    const color = this.pixels[index];
    if (turn === index || color === undefined) return index;
    // The color is taken out first, so the turn counts in the finished list: moving 0 to 2 in a,
    // b, c gives b, c, a.
    this.#sketch.change(this.pixels.toSpliced(index, 1).toSpliced(turn, 0, color));
    return turn;
  }

  moveBy(index: number, steps: number): number {
    // Aims at the middle of the wanted part, away from its borders: with 4 colors, one step from 1
    // gives 2.5 / 4, which markAt turns into 2.
    return this.move(index, (index + steps + 0.5) / this.colorCount);
  }

  release(): void {
    this.#sketch.release();
  }

  cancel(): void {
    this.#sketch.cancel();
  }

  add(index: number, { color, isBefore }: NewColor): void {
    this.#sketch.change(this.pixels.toSpliced(isBefore ? index : index + 1, 0, color));
  }

  remove(index: number): void {
    this.#sketch.change(this.pixels.toSpliced(index, 1));
  }

  #send(colors: readonly Argb[]): void {
    const positions = spreadPositions(colors.length);
    // Every color gets the whole count, since the colors take turns and don't share the strip.
    const pixelCount = this.#colors.form.wholeCount;
    this.#colors.send(
      colors.map(
        (color, index): DiyLfxSegment => ({ pixelCount, position: positions[index], color }),
      ),
    );
  }
}
