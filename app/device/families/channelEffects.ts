/*
 * Builds the lists of effects for the effects page and the music page, giving each effect its
 * number, name and traits. Places count through both lists, 1 to 24 for the regular names and 25
 * to 40 for those for music, so one set of ranges serves both. Inserting or moving a name shifts
 * the places behind it, and the ranges then have to be changed with it.
 */
import { among, type EffectTraits, inOrder } from './effect';
import type { EffectList, FeatureParameter } from './FamilyDescription';

/** The number of their first effect for music. */
export const FIRST_MUSIC = 101;

const regularNames = [
  'Rainbow',
  'Full Color Twinkle Stars',
  'Twinkle Stars',
  'Fire',
  'Stacking',
  'Comet',
  'Wave',
  'Chasing',
  'Red Blue White',
  'Green Yellow White',
  'Red Green White',
  'Red Yellow',
  'Red White',
  'Green White',
  'Gradient',
  'Wiping',
  'Breath',
  'Full Color Comet Wiping',
  'Comet Wiping',
  'Pixel Dot Wiping',
  'Full Color Meteor Rain',
  'Meteor Rain',
  'Color Dots',
  'Color Block',
];

const musicNames = [
  'Full Color Rhythm Spectrum',
  'Rhythm Spectrum',
  'Full Color Rhythm of Stars',
  'Rhythm of Stars',
  'Full Color Beat Ejection',
  'Beat Ejection',
  'Gradient Energy',
  'Energy',
  'Gradient Pulse',
  'Pulse',
  'Full Color Ripple',
  'Ripple',
  'Love&Peace',
  'Christmas',
  'HeatBeat',
  'Party',
];

const directions = ['forward', 'backward'] as const;

/** By their place among all effects, those for music behind the others. */
const hasOwnColors = among([1, 2], [4, 4], [9, 15], [18, 18], [21, 21], [23, 25]);
/**
 * Up to 36, the odd places are the variants in many colors, such as 31, 'Gradient Energy'. From 37
 * on every effect counts, whether odd or even.
 */
const musicHasOwnColors = (place: number) => place >= 37 || (place >= 25 && place % 2 === 1);
const hasNoDirection = among([2, 3], [15, 15], [17, 20], [25, 28], [31, 40]);
/**
 * Not the same as having no direction: 18 to 20, 31 and 32 still take a length.
 */
const hasNoLength = among([2, 3], [15, 15], [17, 17], [25, 28], [33, 40]);

/**
 * Takes a place, not the number of a music effect: 102 comes in as 102 - 101 + 1 + 24 = 26, which
 * keeps its color but has neither length nor direction.
 */
function traitsAt(place: number): EffectTraits {
  const hasColors = hasOwnColors(place) || musicHasOwnColors(place);
  const unused: FeatureParameter[] = [];
  if (hasColors) unused.push('color');
  if (hasNoLength(place)) unused.push('pixel');
  return {
    directions: hasNoDirection(place) ? [] : directions,
    unused,
    colors: hasColors ? [] : ['fx'],
  };
}

/** Of controllers with several channels. */
export const channelEffects: readonly EffectList[] = [
  {
    page: 'effects',
    side: 'color',
    controls: ['brightness', 'speed', 'pixel', 'effectDir', 'color'],
    canLoop: false,
    effects: inOrder('regular', regularNames, traitsAt),
  },
  {
    page: 'music',
    side: 'color',
    controls: ['sensitivity', 'pixel', 'effectDir', 'color'],
    canLoop: false,
    effects: inOrder(
      'rhythm',
      musicNames,
      (number) => traitsAt(number - FIRST_MUSIC + 1 + regularNames.length),
      FIRST_MUSIC,
    ),
  },
];
