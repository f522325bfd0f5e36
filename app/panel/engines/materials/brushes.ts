import { mixColors } from '../../../base/color';
import { wrap } from '../../../base/interpolation';
import { chanceOf } from '../../animations/chance';

export const TURN = 2 * Math.PI;

/** From 0 to 1 and back within one round. */
export const swing = (round: number): number => (1 - Math.cos(TURN * round)) / 2;

/** What is left of a number behind its whole part, also below 0. */
export const part = (value: number): number => value - Math.floor(value);

/** A color between several, which lie evenly from 0 to 1. */
export function between(colors: readonly number[], place: number): number {
  const at = Math.min(1, Math.max(0, place)) * (colors.length - 1);
  const from = Math.min(colors.length - 2, Math.floor(at));
  return mixColors(colors[from] as number, colors[from + 1] as number, at - from);
}

/** Things at places of their own, always the same. Each number is from 0 to 1. */
export function scattered(
  count: number,
  seed: number,
): readonly (readonly [number, number, number])[] {
  const chance = chanceOf(seed);
  const any = () => chance(1000) / 1000;
  return Array.from({ length: count }, () => [any(), any(), any()] as const);
}

const GRAIN = 64;
const grains = Float32Array.from(scattered(GRAIN * GRAIN, 7), ([grain]) => grain);

const smooth = (share: number) => share * share * (3 - 2 * share);

/** Clouds from 0 to 1. They begin anew after `lap` downwards, so that they can move in a circle. */
export function cloud(x: number, y: number, lap: number): number {
  const [column, row] = [Math.floor(x), Math.floor(y)];
  const grain = (right: number, down: number) => {
    const line = wrap(row + down, lap);
    return grains[(line % GRAIN) * GRAIN + ((column + right) & (GRAIN - 1))] as number;
  };
  const [across, along] = [smooth(x - column), smooth(y - row)];
  const top = grain(0, 0) + (grain(1, 0) - grain(0, 0)) * across;
  const bottom = grain(0, 1) + (grain(1, 1) - grain(0, 1)) * across;
  return top + (bottom - top) * along;
}
