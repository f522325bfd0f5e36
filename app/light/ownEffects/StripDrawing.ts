import type { Argb } from '../../base/color';

/** A color on the strip, where a finger can take hold of it. */
export interface StripMark {
  /** From 0 at the beginning of the shown part of the strip to 1 at its end. */
  readonly place: number;
  readonly color: Argb;
  /** What stands in its pin, and is told to those who don't see where it lies. */
  readonly value: string;
  /** Some stay where they are. */
  readonly canMove: boolean;
}

export interface NewColor {
  readonly color: Argb;
  readonly length: number;
  /** Before the selected color, not behind it. */
  readonly isBefore: boolean;
}

/** Colors on the picture of the strip, whatever they do to it. */
export interface StripDrawing {
  /** Of the shown part of the strip, one for each pixel; what has none is dark. */
  readonly pixels: readonly (Argb | undefined)[];
  readonly marks: readonly StripMark[];
  /** The part of the strip that a color fills, if it is one. */
  partOf(index: number): readonly [from: number, to: number] | undefined;
  /** The color that a place belongs to. */
  markAt(place: number): number;
  setColor(index: number, color: Argb): void;
  /** Moves its colors along the strip. */
  readonly dragged?: Dragged;
}

/** What follows a finger or keys. */
export interface Dragged {
  hold(): void;
  /** Gives the number of the color afterwards: some change places with others. */
  move(index: number, place: number): number;
  /** By keys, in the smallest steps. */
  moveBy(index: number, steps: number): number;
  release(): void;
  cancel(): void;
}

/** A drawing to which the user can add colors, and take them away. */
export interface OpenDrawing extends StripDrawing {
  readonly mostColors: number;
  /** Of the colors that a light can take. */
  readonly colorCount: number;
  add(index: number, added: NewColor): void;
  remove(index: number): void;
}
