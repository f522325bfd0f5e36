/*
 * Lists the effects of this family for three places: colored effects, white effects and music. The
 * names are numbered in their order, the white ones from FIRST_WHITE and the music ones from
 * FIRST_MUSIC, and the number alone decides which controls an effect leaves unused. A name put in
 * between therefore shifts the numbers behind it, and the ranges below have to move along.
 */
import { among, inOrder } from './effect';
import { regularPixelEffects, rhythmPixelEffects, whitePixelEffects } from './effectNames';
import type { EffectList, FeatureParameter } from './FamilyDescription';
import { FIRST_MUSIC, FIRST_WHITE } from './sennikOperations';

/** Only strips of later generations have these. */
const laterEffects = ['Rainbow Comet', 'Rainbow Segment', 'Rainbow Wave', 'Rainbow Jump'];

/**
 * The names are filtered before they are numbered, so the missing ones leave no gap in the
 * numbers.
 */
const names = regularPixelEffects.filter((name) => !laterEffects.includes(name));
const whiteNames = whitePixelEffects.map((name) => name.replace('White Color', 'Pure White'));

/**
 * Both ends of a range count: [3, 3] is effect 3 alone. One table serves the three lists.
 */
const hasNoLength = among([3, 3], [74, 100], [142, 144], [201, 204], [207, 208], [215, 218]);
/**
 * 202 takes a color, while 203 is odd and 216 is too high, so both leave the control unused.
 */
const takesColor = (number: number) => number % 2 === 0 && number <= 214;

const color: readonly FeatureParameter[] = ['color'];
const lengthOf = (number: number): FeatureParameter[] => (hasNoLength(number) ? ['pixel'] : []);

export const sennikEffects: readonly EffectList[] = [
  {
    page: 'effects',
    side: 'color',
    controls: ['brightness', 'speed', 'pixel'],
    canLoop: true,
    effects: inOrder('regular', names, (number) => ({ unused: lengthOf(number) })),
  },
  {
    page: 'effects',
    side: 'white',
    controls: ['brightness', 'speed', 'pixel'],
    canLoop: true,
    loop: 'regular',
    effects: inOrder(
      'regularW',
      whiteNames,
      (number) => ({ unused: lengthOf(number) }),
      FIRST_WHITE,
    ),
  },
  {
    page: 'music',
    side: 'color',
    controls: ['sensitivity', 'pixel', 'color'],
    canLoop: true,
    effects: inOrder(
      'rhythm',
      rhythmPixelEffects,
      (number) => ({ unused: [...lengthOf(number), ...(takesColor(number) ? [] : color)] }),
      FIRST_MUSIC,
    ),
  },
];
