import { rgb } from './colors';

/** A whole number from 0 up to, but not including, `count`. */
export type Chance = (count: number) => number;

/** Gives random numbers that are the same for the same seed, so that a preview and its recording show the same. */
export function chanceOf(seed: number): Chance {
  // A variable would be a new object in memory with each number.
  const state = Int32Array.of(seed);
  return (count) => {
    const next = ((state[0] as number) + 0x6d2b79f5) | 0;
    state[0] = next;
    let mixed = Math.imul(next ^ (next >>> 15), next | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * Math.max(0, count));
  };
}

/** Each channel is below `levels`. */
export function randomColor(chance: Chance, levels = 255): number {
  const red = chance(levels);
  const green = chance(levels);
  return rgb(red, green, chance(levels));
}
