import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import { clamp } from '../../base/interpolation';
import { segmentPixels } from '../picture/ownPixels';
import type { OwnColors } from './OwnColors';
import { colorsOf, LEAST_STEPS, type Piece, piecesOf, segmentsOf } from './pieces';
import { Sketch } from './Sketch';
import type { Dragged, NewColor, OpenDrawing, StripMark } from './StripDrawing';

/** Pixels of one color. */
export const LONGEST_PIECE = 150;
export const FIRST_PIECE = 10;

/** How large the strip can be drawn; at 1, all pixels that a light can have are on the picture. */
export const SCALES = { smallest: 0.8, largest: 20 };
/** What the colors fill of the picture, so that there is room to go on. */
const FILLED = 0.8;

/** Colors side by side, each along some pixels. */
export class SegmentsDrawing implements OpenDrawing, Dragged {
  readonly dragged: Dragged = this;
  readonly colors: OwnColors;
  readonly #sketch: Sketch<readonly Piece[]>;
  /** Until it is full, the picture keeps its scale, so that nothing moves but what is dragged. */
  keptScale: number | undefined = undefined;

  constructor(colors: OwnColors) {
    this.colors = colors;
    this.#sketch = new Sketch<readonly Piece[]>({
      stored: () => piecesOf(colors.segments),
      send: (pieces) => colors.send(segmentsOf(pieces, colors.mostColors)),
      isSlow: () => colors.light.isSlow,
    });
    makeAutoObservable(this, { colors: false, dragged: false });
  }

  get pieces(): readonly Piece[] {
    return this.#sketch.drawn;
  }

  get mostColors(): number {
    return this.colors.mostColors;
  }

  get colorCount(): number {
    return colorsOf(this.pieces);
  }

  get length(): number {
    return this.pieces.reduce((sum, { length }) => sum + length, 0);
  }

  /** Colors that were made for a light with more pixels keep them, and can be seen and made shorter. */
  get #room(): number {
    return Math.max(this.colors.mostPixels, this.length);
  }

  /** Pixels that the picture has room for. */
  get shownLength(): number {
    return Math.max(Math.round(this.#room / this.scale), 1);
  }

  get pixels(): readonly (Argb | undefined)[] {
    const lit = segmentPixels(segmentsOf(this.pieces, this.mostColors));
    return Array.from({ length: this.shownLength }, (_, pixel) => lit[pixel]);
  }

  get marks(): readonly StripMark[] {
    return this.pieces.map(({ length, color }, index) => ({
      place: Math.min(this.#endOf(index) / this.shownLength, 1),
      color,
      value: String(length),
      canMove: true,
    }));
  }

  /** So large that all colors are seen, with room for more, unless the user wanted another one. */
  get scale(): number {
    const filled = this.length / this.#room;
    return (
      this.keptScale ?? clamp(FILLED / Math.max(filled, FILLED / SCALES.largest), 1, SCALES.largest)
    );
  }

  /** Gives the end of the range that it has come to. */
  setScale(scale: number): keyof typeof SCALES | undefined {
    const { smallest, largest } = SCALES;
    // All colors stay on the picture.
    const whole = this.#room / Math.max(this.length, 1);
    this.keptScale = clamp(Math.min(scale, whole), smallest, largest);
    if (scale <= smallest) return 'smallest';
    return scale >= largest && whole >= largest ? 'largest' : undefined;
  }

  partOf(index: number): readonly [number, number] {
    const end = this.#endOf(index);
    const start = end - (this.pieces[index]?.length ?? 0);
    return [start / this.shownLength, Math.min(end / this.shownLength, 1)];
  }

  markAt(place: number): number {
    const found = this.marks.findIndex((mark) => place <= mark.place);
    return found < 0 ? this.pieces.length - 1 : found;
  }

  setColor(index: number, color: Argb): void {
    this.#edit(index, { color });
  }

  /** Pixels that a piece could have. */
  mostLengthOf(index: number): number {
    const own = this.pieces[index]?.length ?? 0;
    // Others may take more than there is, and a longer one may come from another light.
    return Math.max(own, Math.min(LONGEST_PIECE, this.colors.mostPixels - this.length + own));
  }

  setLength(index: number, length: number): void {
    const least = this.pieces[index]?.isBlend ? LEAST_STEPS : 1;
    this.#edit(index, { length: clamp(Math.round(length), least, this.mostLengthOf(index)) });
  }

  /** Blending takes some of the colors that the light can hold. */
  canBlend(index: number): boolean {
    const piece = this.pieces[index];
    if (!piece || index === 0) return false;
    return piece.isBlend || this.colorCount - 1 + LEAST_STEPS <= this.mostColors;
  }

  setBlend(index: number, isBlend: boolean): void {
    const { length = 0 } = this.pieces[index] ?? {};
    this.#edit(index, { isBlend, length: isBlend ? Math.max(length, LEAST_STEPS) : length });
  }

  hold(): void {
    this.keptScale = this.scale;
    this.#sketch.hold();
  }

  move(index: number, place: number): number {
    const [start] = this.partOf(index);
    this.setLength(index, (place - start) * this.shownLength);
    return index;
  }

  moveBy(index: number, steps: number): number {
    this.keptScale = this.scale;
    this.setLength(index, (this.pieces[index]?.length ?? 0) + steps);
    this.#makeRoom();
    return index;
  }

  release(): void {
    this.#sketch.release();
    this.#makeRoom();
  }

  cancel(): void {
    this.#sketch.cancel();
  }

  add(index: number, { color, length, isBefore }: NewColor): void {
    const at = isBefore ? index : index + 1;
    this.#draw(this.pieces.toSpliced(at, 0, { length, color, isBlend: false }));
    this.#makeRoom();
  }

  remove(index: number): void {
    this.#draw(this.pieces.toSpliced(index, 1));
    this.keptScale = undefined;
  }

  #edit(index: number, changes: Partial<Piece>): void {
    const piece = this.pieces[index];
    if (!piece) return;
    const changed = { ...piece, ...changes };
    const isSame = Object.entries(changes).every(
      ([name, value]) => piece[name as keyof Piece] === value,
    );
    if (!isSame || !this.colors.areKept) this.#draw(this.pieces.with(index, changed));
  }

  /** Before the first color there is none that could turn into it. */
  #draw([first, ...others]: readonly Piece[]): void {
    if (first) this.#sketch.change([{ ...first, isBlend: false }, ...others]);
  }

  #endOf(index: number): number {
    return this.pieces.slice(0, index + 1).reduce((sum, { length }) => sum + length, 0);
  }

  /** The last color can always be made longer. */
  #makeRoom(): void {
    if (this.length > 0.95 * this.shownLength) this.keptScale = undefined;
  }
}
