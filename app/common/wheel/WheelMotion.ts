import { clamp, wrap } from '../../base/interpolation';
import { wantsStillness } from '../motion/wantsStillness';

/** Rows that turn past the middle, with a number for each; looping wheels count on without end. */
export interface WheelShape {
  count: number;
  isLooping: boolean;
}

export interface WheelListener {
  onMove(position: number): void;
  onRest(): void;
}

/** Seconds in which a thrown wheel loses most of its speed. */
const THROW_TIME = 0.26;
/** Seconds in which a wheel that was let go slides into place. */
const SNAP_TIME = 0.07;
/** Rows a second below which a release is no throw. */
const LEAST_THROW = 2;
/** Beyond the first and last row the wheel follows the finger by this share only. */
const RESISTANCE = 0.3;
/** Less of a row than this is no motion that anyone sees. */
const STANDSTILL = 0.02;
/** Only so many milliseconds before the release tell how fast the finger was. */
const SPEED_WINDOW = 100;

export function indexAt(position: number, { count, isLooping }: WheelShape): number {
  const row = Math.round(position);
  return isLooping ? wrap(row, count) : clamp(row, 0, count - 1);
}

/** Where a wheel comes to rest that is let go with a speed in rows a second: always on a row. */
export function restingPlace(position: number, speed: number, shape: WheelShape): number {
  const row = Math.round(position + speed * THROW_TIME);
  return shape.isLooping ? row : clamp(row, 0, shape.count - 1);
}

/** The place from which a row is reached by the shorter way. */
export function nearestPlace(position: number, index: number, shape: WheelShape): number {
  if (!shape.isLooping) return index;
  return index + Math.round((position - index) / shape.count) * shape.count;
}

interface Sample {
  position: number;
  time: number;
}

/** Turns a wheel: with the finger, on after it, and always onto a row. Positions count in rows. */
export class WheelMotion {
  shape: WheelShape;
  #position: number;
  readonly #listener: WheelListener;
  #frame = 0;
  #target: number | undefined;
  #samples: Sample[] = [];

  constructor(shape: WheelShape, position: number, listener: WheelListener) {
    this.shape = shape;
    this.#position = position;
    this.#listener = listener;
  }

  get position(): number {
    return this.#position;
  }

  /** Tells whether the wheel was seen turning. */
  stop(): boolean {
    const wasTurning = Math.abs((this.#target ?? this.#position) - this.#position) > 0.1;
    cancelAnimationFrame(this.#frame);
    this.#target = undefined;
    this.#samples = [];
    return wasTurning;
  }

  /** Under the finger. */
  pull(position: number, time: number): void {
    this.#samples = this.#samples.filter((sample) => time - sample.time < SPEED_WINDOW);
    this.#samples.push({ position, time });
    const { count, isLooping } = this.shape;
    const inside = isLooping ? position : clamp(position, 0, count - 1);
    this.#moveTo(inside + (position - inside) * RESISTANCE);
  }

  release(time: number): void {
    const speed = this.#speedAt(time);
    const target = restingPlace(this.#position, speed, this.shape);
    this.#turnTo(target, Math.abs(speed) > LEAST_THROW ? THROW_TIME : SNAP_TIME);
  }

  turnToIndex(index: number): void {
    this.#turnTo(nearestPlace(this.#position, index, this.shape), SNAP_TIME);
  }

  /** Several calls add up while the wheel still turns. */
  turnBy(rows: number): void {
    const from = this.#target ?? Math.round(this.#position);
    this.#turnTo(restingPlace(from + rows, 0, this.shape), SNAP_TIME);
  }

  #speedAt(time: number): number {
    const recent = this.#samples.filter((sample) => time - sample.time < SPEED_WINDOW);
    const first = recent[0];
    const last = recent.at(-1);
    if (!first || !last || last.time === first.time) return 0;
    return ((last.position - first.position) / (last.time - first.time)) * 1000;
  }

  #turnTo(target: number, slowdown: number): void {
    this.stop();
    this.#target = target;
    const start = performance.now();
    const distance = target - this.#position;
    const isStill = wantsStillness();
    const step = () => {
      // A frame's own time may lie before the start, and would turn the wheel far the other way.
      const passed = (performance.now() - start) / 1000;
      const left = isStill ? 0 : distance * Math.exp(-passed / slowdown);
      if (Math.abs(left) > STANDSTILL) {
        this.#frame = requestAnimationFrame(step);
        this.#moveTo(target - left);
        return;
      }
      this.#target = undefined;
      this.#moveTo(target);
      this.#listener.onRest();
    };
    this.#frame = requestAnimationFrame(step);
  }

  #moveTo(position: number): void {
    this.#position = position;
    this.#listener.onMove(position);
  }
}
