import { rgb } from './colors';

export interface Chance {
  /** A whole number from 0 up to, but not including, `count`. */
  (count: number): number;
  /** Has the numbers of a step follow, or those of a place in the step: always the same, whatever came before. */
  readonly turnTo: (step: number, place?: number) => void;
}

/** Gives random numbers that are the same for the same seed, so that a preview and its recording show the same. */
export function chanceOf(seed: number): Chance {
  // A variable would be a new object in memory with each number.
  const state = Int32Array.of(seed);
  const next = (count: number) => {
    const now = ((state[0] as number) + 0x6d2b79f5) | 0;
    state[0] = now;
    let mixed = Math.imul(now ^ (now >>> 15), now | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * Math.max(0, count));
  };
  const turnTo = (step: number, place = 0) => {
    state[0] = seed + Math.imul(step, 0x9e3779b1) + Math.imul(place, 0x85ebca6b);
  };
  return Object.assign(next, { turnTo });
}

/** Each channel is below `levels`. */
export function randomColor(chance: Chance, levels = 255): number {
  const red = chance(levels);
  const green = chance(levels);
  return rgb(red, green, chance(levels));
}
