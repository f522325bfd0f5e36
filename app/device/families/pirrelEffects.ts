/*
 * Describes the effects of a pirrel light as plain data for three pages. A page names the controls
 * that it shows, and an effect names in `unused` those that don't apply to it. Apart from the two
 * adjustable effects, numbers come from the order in which `inOrder` gets the names.
 */
import { effect, inOrder } from './effect';
import { each, rhythmDimmedEffects } from './effectNames';
import type { EffectList } from './FamilyDescription';
import { FIRST_MUSIC } from './pirrelOperations';

/**
 * Places decide the numbers, so moving a name here renumbers those behind it.
 */
const fixedEffects = [
  'Seven Color Gradient',
  'Seven Color Jump',
  'Seven Color Breathe',
  'Seven Color Strobe',
  ...each('Breathe'),
  ...each('Strobe'),
];

/**
 * Of the music effects only number 103, which is `FIRST_MUSIC + 2`, takes a color.
 */
export const pirrelEffects: readonly EffectList[] = [
  {
    page: 'effects',
    side: 'color',
    controls: ['brightness', 'speed', 'color'],
    canLoop: true,
    effects: [
      ...inOrder('regular', fixedEffects, () => ({ unused: ['color'] })),
      effect('regular', 32, 'Adjustable Color Breathe', { colors: ['fx'] }),
      effect('regular', 33, 'Adjustable Color Strobe', { colors: ['fx'] }),
    ],
  },
  {
    page: 'music',
    side: 'color',
    controls: ['sensitivity', 'color'],
    canLoop: true,
    effects: inOrder(
      'rhythm',
      rhythmDimmedEffects,
      (number) => ({ unused: number === FIRST_MUSIC + 2 ? [] : ['color'] }),
      FIRST_MUSIC,
    ),
  },
  {
    page: 'ownEffects',
    side: 'color',
    controls: ['speed'],
    canLoop: false,
    effects: inOrder('diy', ['Gradient', 'Breath', 'Jump', 'Strobe']),
  },
];
