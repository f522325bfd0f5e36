import type { LfxMode } from '../enumerations';
import type { Effect } from './FamilyDescription';

/** What sets an effect apart from the others of its list. */
export type EffectTraits = Partial<Omit<Effect, 'mode' | 'number' | 'name'>>;

export function effect(
  mode: LfxMode,
  number: number,
  name: string,
  traits: EffectTraits = {},
): Effect {
  return { mode, number, name, directions: [], unused: [], canPause: false, colors: [], ...traits };
}

/** Effects that a light numbers in their order. */
export function inOrder(
  mode: LfxMode,
  names: readonly string[],
  traitsOf: (number: number) => EffectTraits = () => ({}),
  first = 1,
): Effect[] {
  return names.map((name, index) => effect(mode, first + index, name, traitsOf(first + index)));
}

/** Numbers of effects, both ends included. */
type Range = readonly [first: number, last: number];

export const among =
  (...ranges: Range[]) =>
  (number: number): boolean =>
    ranges.some(([first, last]) => number >= first && number <= last);
