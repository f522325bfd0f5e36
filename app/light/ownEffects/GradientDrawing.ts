/*
 * Edits a gradient as a row of color stops with positions from 0 to 255. Reading goes through
 * `stops`, which is what the sketch has drawn; each edit builds a new array and hands it to the
 * sketch, which is given the stored segments and the way to send new ones. Recoloring and moving
 * touch one stop, while adding and removing space all of them out anew.
 */
import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import { clamp } from '../../base/interpolation';
import type { DiyLfxSegment } from '../../device/records/Lfx';
import { gradientMarks, shownGradient } from './gradientLook';
import type { OwnColors } from './OwnColors';
import { lengthOf, spreadPositions } from './pieces';
import { FIRST_PIECE } from './SegmentsDrawing';
import { Sketch } from './Sketch';
import type { Dragged, NewColor, OpenDrawing, StripMark } from './StripDrawing';

type Stop = DiyLfxSegment & { readonly position: number };

/** Colors that turn into each other along the whole strip, from the first to the last. */
export class GradientDrawing implements OpenDrawing, Dragged {
  readonly dragged: Dragged = this;
  readonly #colors: OwnColors;
  readonly #sketch: Sketch<readonly Stop[]>;

  constructor(colors: OwnColors) {
    this.#colors = colors;
    this.#sketch = new Sketch({
      stored: () => withEnds(colors.segments),
      send: colors.send,
      isSlow: () => colors.light.isSlow,
    });
    // `dragged` is this very object, so it is kept out of what MobX observes.
    makeAutoObservable(this, { dragged: false });
  }

  get stops(): readonly Stop[] {
    return this.#sketch.drawn;
  }

  get pixels(): readonly Argb[] {
    return shownGradient(this.stops);
  }

  get marks(): readonly StripMark[] {
    return gradientMarks(this.stops, (index) => index > 0 && index < this.stops.length - 1);
  }

  get mostColors(): number {
    return this.#colors.mostColors;
  }

  get colorCount(): number {
    return this.stops.length;
  }

  partOf(): undefined {
    return undefined;
  }

  markAt(place: number): number {
    const distances = this.marks.map((mark) => Math.abs(mark.place - place));
    // Of two marks that are equally near, the one with the lower index wins. Without marks the
    // result is -1.
    return distances.indexOf(Math.min(...distances));
  }

  setColor(index: number, color: Argb): void {
    this.#edit(index, { color });
  }

  hold(): void {
    this.#sketch.hold();
  }

  move(index: number, place: number): number {
    const before = this.stops[index - 1]?.position ?? 0;
    const after = this.stops[index + 1]?.position ?? 255;
    // A stop may reach its neighbors but not pass them, so its index stays valid during a drag.
    // Between neighbors at 50 and 120, a place of 0.6 gives 153, which is held at 120.
    this.#edit(index, { position: clamp(Math.round(255 * place), before, after) });
    return index;
  }

  moveBy(index: number, steps: number): number {
    // One step is 1/255 of the strip: from position 100, a step of 1 asks for the place 101/255,
    // which `move` rounds back to 101.
    return this.move(index, ((this.stops[index]?.position ?? 0) + steps) / 255);
  }

  release(): void {
    this.#sketch.release();
  }

  cancel(): void {
    this.#sketch.cancel();
  }

  add(index: number, { color, isBefore }: NewColor): void {
    const free = this.#colors.mostPixels - lengthOf(this.stops);
    // With too few pixels left for a first piece, the new stop gets none instead of a part. Its
    // position of 0 is a placeholder that `#spread` replaces.
    const pixelCount = free < FIRST_PIECE ? 0 : FIRST_PIECE;
    const at = isBefore ? index : index + 1;
    this.#spread(this.stops.toSpliced(at, 0, { color, pixelCount, position: 0 }));
  }

  remove(index: number): void {
    this.#spread(this.stops.toSpliced(index, 1));
  }

  #edit(index: number, changes: Partial<Stop>): void {
    const stop = this.stops[index];
    // An index without a stop changes nothing.
    if (stop) this.#sketch.change(this.stops.with(index, { ...stop, ...changes }));
  }

  #spread(stops: readonly Stop[]): void {
    const positions = spreadPositions(stops.length);
    this.#sketch.change(
      stops.map((stop, index) => ({ ...stop, position: positions[index] as number })),
    );
  }
}

/** A gradient reaches from the one end of the strip to the other. */
function withEnds(segments: readonly DiyLfxSegment[]): readonly Stop[] {
  const last = segments.length - 1;
  return segments.map((segment, index) => {
    // Stored positions of 10, 90 and 200 become 0, 90 and 255. A single segment is first and last
    // at once and gets 255, as the start needs `last > 0`.
    const inner = index === last ? 255 : (segment.position ?? 0);
    return { ...segment, position: index === 0 && last > 0 ? 0 : inner };
  });
}
