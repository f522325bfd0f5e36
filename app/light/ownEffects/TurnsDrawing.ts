import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import type { DiyLfxSegment } from '../../device/records/Lfx';
import type { NewColor, OpenDrawing, StripMark } from './Drawing';
import type { OwnColors } from './OwnColors';
import { spreadPositions } from './pieces';

/** Colors of a light that shows one at a time: each fills it when its turn comes. */
export class TurnsDrawing implements OpenDrawing {
  readonly #colors: OwnColors;

  constructor(colors: OwnColors) {
    this.#colors = colors;
    makeAutoObservable(this);
  }

  get pixels(): readonly Argb[] {
    return this.#colors.segments.flatMap(({ pixelCount, color }) => (pixelCount ? color : []));
  }

  get marks(): readonly StripMark[] {
    const { pixels } = this;
    return pixels.map((color, index) => ({
      place: (index + 0.5) / pixels.length,
      color,
      value: String(index + 1),
      canMove: false,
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
    return Math.min(Math.floor(place * this.colorCount), this.colorCount - 1);
  }

  setColor(index: number, color: Argb): void {
    this.#send(this.pixels.with(index, color));
  }

  add(index: number, { color, isBefore }: NewColor): void {
    this.#send(this.pixels.toSpliced(isBefore ? index : index + 1, 0, color));
  }

  remove(index: number): void {
    this.#send(this.pixels.toSpliced(index, 1));
  }

  #send(colors: readonly Argb[]): void {
    const positions = spreadPositions(colors.length);
    const pixelCount = this.#colors.form.wholeCount;
    this.#colors.send(
      colors.map(
        (color, index): DiyLfxSegment => ({ pixelCount, position: positions[index], color }),
      ),
    );
  }
}
