export interface Point {
  x: number;
  y: number;
}

export type DragAxis = 'x' | 'y' | 'both';

/** Travel in pixels that a finger may make without moving the value. */
export interface DeadZone {
  /** After the press. */
  start: number;
  /** After the finger has rested. */
  resume: number;
}

export const noDeadZone: DeadZone = { start: 0, resume: 0 };
/** Keeps a value still under a tap, and under a thumb that rests before it lifts. */
export const steadyDeadZone: DeadZone = { start: 10, resume: 5 };

const REST_MS = 200;
/** Less than this is the trembling of a finger that rests. */
const REST_PIXELS = 1;

/**
 * Follows one finger from press to release. What the dead zones swallow is taken off all later
 * positions, so that the value goes on from where it stood instead of jumping.
 */
export class DragTracker {
  readonly #axis: DragAxis;
  readonly #deadZone: DeadZone;
  /** Where the current dead zone began. */
  #anchor: Point;
  #threshold: number;
  #correction: Point = { x: 0, y: 0 };
  #moving = false;
  #last: Point;
  #lastTime: number;

  constructor(press: Point, time: number, axis: DragAxis = 'both', deadZone = noDeadZone) {
    this.#axis = axis;
    this.#deadZone = deadZone;
    this.#anchor = press;
    this.#threshold = deadZone.start;
    this.#last = press;
    this.#lastTime = time;
  }

  /** The corrected position, or nothing while a dead zone swallows the movement. */
  move(point: Point, time: number): Point | undefined {
    if (this.#moving && time - this.#lastTime > REST_MS) {
      this.#moving = false;
      this.#anchor = this.#last;
      this.#threshold = this.#deadZone.resume;
    }
    if (!this.#moving) {
      if (this.#distance(this.#anchor, point) < this.#threshold) return undefined;
      if (this.#threshold > 0) {
        this.#correction = {
          x: this.#correction.x + this.#anchor.x - point.x,
          y: this.#correction.y + this.#anchor.y - point.y,
        };
      }
      this.#moving = true;
      this.#rememberMove(point, time);
    } else if (this.#distance(this.#last, point) >= REST_PIXELS) {
      this.#rememberMove(point, time);
    }
    return { x: point.x + this.#correction.x, y: point.y + this.#correction.y };
  }

  #rememberMove(point: Point, time: number): void {
    this.#last = point;
    this.#lastTime = time;
  }

  #distance(from: Point, to: Point): number {
    const x = this.#axis === 'y' ? 0 : to.x - from.x;
    const y = this.#axis === 'x' ? 0 : to.y - from.y;
    return Math.hypot(x, y);
  }
}
