/*
 * Decides which pages of effects a light gets from the way its color and white channels are
 * driven. The tables are built once on loading: `numbered` turns short rows into effects, and the
 * place of a row gives its number. `sceneEffects` then picks among them, first the lists for color
 * and then those for white. A row that is moved or inserted renumbers those behind it, so the
 * tables must keep their order.
 */
import type { Argb } from '../../base/color';
import type { LfxMode } from '../enumerations';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import { effect } from './effect';
import type { ColorSlot, Effect, EffectList, FeatureParameter } from './FamilyDescription';

/** What an effect can be told: its speed, also its direction, or that it stands still, too. */
type Traits = 'still' | 'speed' | 'direction' | 'pause' | 'directionPause';
/**
 * Either the effect runs through a gradient, or these are the slots that the user can fill. An
 * empty list means that it takes no color.
 */
type Colors = 'gradient' | readonly ColorSlot[];
/**
 * Colors that are left out fall back to the usual ones of the table, and no palette means that the
 * effect gets no such key.
 */
type Row = readonly [name: string, traits: Traits, colors?: Colors, palette?: readonly Argb[]];

/**
 * Given to each row whose traits start with `direction`, which covers `directionPause` too.
 */
const directions = ['forward', 'backward', 'mirrorOutward', 'mirrorInward'] as const;
const one: Colors = ['fx'];
const two: Colors = ['fx', 'fx2'];
const three: Colors = ['fx', 'fx2', 'fx3'];
const onGround: Colors = ['fx', 'bg'];
/**
 * Opaque colors from white through yellow to red.
 */
const flames = [0xffffffff, 0xffffdb38, 0xffff4f4f, 0xffff2a2a];

/** Numbered in their order. */
const numbered = (mode: LfxMode, rows: readonly Row[], usual: Colors = []): Effect[] =>
  rows.map(([name, traits, colors = usual, palette], index) =>
    effect(mode, index + 1, name, {
      directions: traits.startsWith('direction') ? directions : [],
      unused: traits === 'still' ? ['speed'] : [],
      canPause: traits === 'pause' || traits === 'directionPause',
      colors,
      ...(palette && { palette }),
    }),
  );

/**
 * One row gives one effect, with number 1, and the cast lets it be taken out without a check for
 * undefined.
 */
const [solidColor] = numbered('solidColor', [['Static', 'still', one]]) as [Effect];
const [solidWhite] = numbered('solidColorW', [['Static', 'still', one]]) as [Effect];
/**
 * Has the same mode and number as `solidWhite` and differs in its name and in taking no color.
 */
const [illumination] = numbered('solidColorW', [['Illumination', 'still']]) as [Effect];

const gradientStyles = numbered(
  'diyGradient',
  [
    ['Static', 'still'],
    ['Dynamic', 'direction'],
    ['Stars', 'speed'],
    ['Scan', 'speed'],
    ['Sine', 'direction'],
    ['Plasma', 'speed'],
  ],
  'gradient',
);

/**
 * Shares the mode `diy` with `dimmedStyles`, but the numbers differ: Jump is 6 here and 1 there. A
 * stored number can't be read without knowing the kind of light.
 */
const pixelStyles = numbered('diy', [
  ['Static', 'still'],
  ['Segment', 'direction'],
  ['Solid Fade', 'speed'],
  ['Comet', 'direction'],
  ['Wave', 'direction'],
  ['Jump', 'speed'],
  ['Breath', 'speed'],
  ['Strobe', 'speed'],
]);

const dimmedStyles = numbered('diy', [
  ['Jump', 'speed'],
  ['Breath', 'speed'],
  ['Strobe', 'speed'],
  ['Gradient', 'speed'],
]);

/**
 * The solid color and Rainbow both have number 1. They don't clash, since their modes differ, and
 * only mode and number together name an effect.
 */
const pixelEffects = [
  solidColor,
  ...numbered('regular', [
    ['Rainbow', 'directionPause', 'gradient'],
    ['Fire', 'direction', 'gradient', flames],
    ['Comet', 'directionPause', onGround],
    ['Wave', 'directionPause', onGround],
    ['Stars', 'speed', onGround],
    ['Breath', 'speed', onGround],
    ['Color Twinkles', 'speed', 'gradient'],
    ['Glitter', 'speed', onGround],
    ['Theater', 'directionPause', 'gradient'],
    ['Drip', 'direction', onGround],
    ['Meteor', 'direction', onGround],
    ['Rainbow Spin', 'speed', 'gradient'],
    ['Stacking', 'directionPause', onGround],
    ['Full Color Stack', 'directionPause', ['bg']],
    ['Juggle', 'speed', 'gradient'],
    ['Color Snake', 'directionPause', three],
    ['Segment Spin', 'directionPause', two],
    ['Comet Spin', 'direction', onGround],
    ['Dot Spin', 'direction', onGround],
    ['Rainbow Meteor', 'direction', 'gradient'],
    ['Gradual Snake', 'directionPause', two],
    ['Lightning', 'speed', onGround],
    ['Static Colors', 'speed', three],
    ['Dissolve', 'speed', two],
    ['Night Lake', 'speed', onGround],
    ['Twinkle Up', 'speed', 'gradient'],
    ['Scan', 'speed', one],
    ['Ripple', 'speed', onGround],
    ['Rainbow Ripple', 'speed', 'gradient'],
    ['Bouncing Ball', 'direction', three],
  ]),
];

/** Some models know only these, in colors of their own. */
const fewPixelEffects = [
  illumination,
  solidColor,
  ...numbered('regular', [
    ['Rainbow', 'directionPause', 'gradient'],
    ['Fire', 'direction', 'gradient', flames],
    ['Wave', 'directionPause'],
    ['Stars', 'speed'],
    ['Breath', 'speed'],
    ['Color Twinkles', 'speed', 'gradient'],
    ['Theater', 'directionPause', 'gradient'],
    ['Rainbow Spin', 'speed', 'gradient'],
    ['Stacking', 'directionPause'],
    ['Color Snake', 'directionPause'],
    ['Lightning', 'speed'],
  ]),
];

/**
 * Effects for lights that change color as a whole. Only the solid color and the last row let the
 * user choose the color.
 */
const dimmedEffects = [
  solidColor,
  ...numbered('regular', [
    ['Seven Color Jump', 'direction'],
    ['Seven Color Breathe', 'direction'],
    ['Seven Color Strobe', 'direction'],
    ['Seven Color Heartbeat', 'direction'],
    ['Seven Color Gradient', 'direction'],
    ['One Color Breathe', 'direction', one],
  ]),
];

/**
 * The usual color is `one`, so every row can be tinted without saying so.
 */
const whitePixelEffects = [
  solidWhite,
  ...numbered(
    'regularW',
    [
      ['Breath', 'speed'],
      ['Stars', 'speed'],
      ['Meteor', 'direction'],
      ['Comet Spin', 'speed'],
      ['Dot Spin', 'pause'],
      ['Segment Spin', 'pause'],
      ['Chasing Dots', 'directionPause'],
      ['Comet', 'directionPause'],
      ['Comet 2', 'directionPause'],
      ['Wave', 'directionPause'],
      ['Stacking', 'direction'],
      ['Flowing Water', 'directionPause'],
      ['Glitter', 'speed'],
      ['Drip', 'direction'],
      ['Juggle', 'speed'],
      ['Lightning', 'speed'],
      ['Dissolve', 'speed'],
      ['Night Lake', 'speed'],
      ['Scan', 'speed'],
      ['Ripple', 'speed'],
      ['Bouncing Ball', 'direction'],
    ],
    one,
  ),
];

const whiteDimmedEffects = [
  solidWhite,
  ...numbered(
    'regularW',
    [
      ['White Color Breathe', 'direction'],
      ['White Color Strobe', 'direction'],
      ['White Color Heartbeat', 'direction'],
    ],
    one,
  ),
];

const pixelMusic = numbered(
  'rhythm',
  [
    ['Spectrum', 'speed'],
    ['Stars', 'speed'],
    ['Energy', 'speed'],
    ['Pulse', 'speed'],
    ['Ejection', 'direction'],
    ['VU Meter', 'direction'],
    ['Party', 'speed'],
    ['New Year', 'speed'],
  ],
  'gradient',
);

/**
 * Not a cut from `pixelMusic`, since the numbers close up: Pulse is 3 here and 4 there.
 */
const fewPixelMusic = numbered(
  'rhythm',
  [
    ['Spectrum', 'speed'],
    ['Stars', 'speed'],
    ['Pulse', 'speed'],
    ['VU Meter', 'direction'],
  ],
  'gradient',
);

const dimmedMusic = numbered('rhythm', [
  ['Music Breathe', 'direction'],
  ['Music Jump', 'direction'],
  ['Monochrome Music Breathe', 'direction', one],
]);

const whitePixelMusic = numbered(
  'rhythmW',
  [
    ['Blink', 'speed'],
    ['Force', 'speed'],
    ['Hits', 'speed'],
    ['Ejection', 'direction'],
  ],
  one,
);

const whiteDimmedMusic = numbered('rhythmW', [['Music Breathe', 'direction', one]]);

/**
 * The companion is found by its name, so renaming a row without the call that asks for it leaves
 * the list with no companion and raises no error.
 */
const musicWith = (companion: string, effects: readonly Effect[]) => ({
  effects,
  companion: effects.find(({ name }) => name === companion),
});

/**
 * Both sides start without looping. The music pages set `canLoop` to true behind the spread, which
 * only works in that order.
 */
const colorSide = { side: 'color', canLoop: false } as const;
const whiteSide = { side: 'white', canLoop: false } as const;

/**
 * Gives two lists for the same page, first the styles with segments and then those with a
 * gradient.
 */
const ownPixelLists: readonly EffectList[] = [pixelStyles, gradientStyles].map((effects) => ({
  ...colorSide,
  page: 'ownEffects',
  controls: ['brightness', 'speed', 'effectDir'],
  effects,
}));

/** `hasFew` for models that know only the shorter lists. */
export function sceneEffects({ color, cw, ww }: LightDriverTypeParam, hasFew = false) {
  // Stays empty for a driver with no channels at all. With `color` as `ic` and no white it gets
  // four lists, or two if `hasFew`. White adds three more.
  const lists: EffectList[] = [];
  // On the color side the temperature counts only if the light has both kinds of white.
  if (color === 'ic') lists.push(...pixelLists(hasFew, cw !== 'none' && ww !== 'none'));
  else if (color !== 'none') lists.push(...dimmedLists);
  if (cw !== 'none' || ww !== 'none') lists.push(...whiteLists(cw === 'ic', ww !== 'none'));
  return lists;
}

function pixelLists(hasFew: boolean, hasTemperature: boolean): EffectList[] {
  // Models with the shorter lists get no page for own effects on this side.
  const own = hasFew ? [] : ownPixelLists;
  return [
    {
      ...colorSide,
      page: 'effects',
      controls: ['brightness', 'speed', 'effectDir', 'pixel', 'color'],
      effects: hasFew ? fewPixelEffects : pixelEffects,
      companion: solidColor,
    },
    {
      ...colorSide,
      page: 'music',
      controls: ['brightness', 'sensitivity', 'effectDir', ...(hasTemperature ? cct : [])],
      canLoop: true,
      ...musicWith('Pulse', hasFew ? fewPixelMusic : pixelMusic),
    },
    ...own,
  ];
}

/**
 * Built on loading, so it must stay below the tables and `musicWith`. `sceneEffects` can stand
 * above it, because it reads the list only when it is called.
 */
const dimmedLists: readonly EffectList[] = [
  {
    ...colorSide,
    page: 'effects',
    controls: ['brightness', 'speed', 'color'],
    effects: dimmedEffects,
    companion: solidColor,
  },
  {
    ...colorSide,
    page: 'music',
    controls: ['brightness', 'sensitivity', 'color'],
    canLoop: true,
    ...musicWith('Music Breathe', dimmedMusic),
  },
  {
    ...colorSide,
    page: 'ownEffects',
    controls: ['brightness', 'speed'],
    effects: dimmedStyles,
  },
];

/**
 * An array, so that it can be spread into the controls or be replaced by an empty one.
 */
const cct: readonly FeatureParameter[] = ['cct'];

/**
 * Pixels decide between the tables and add the controls for direction and length. With pixels and
 * temperature the effects page has `whiteBrightness`, `speed`, `effectDir`, `pixel` and `cct`, in
 * that order. With pixels neither page gets a companion: the first sets none, and
 * `whitePixelMusic` has no row called Music Breathe.
 */
function whiteLists(hasPixels: boolean, hasTemperature: boolean): EffectList[] {
  const temperature = hasTemperature ? cct : [];
  const running: readonly FeatureParameter[] = hasPixels ? ['effectDir'] : [];
  const length: readonly FeatureParameter[] = hasPixels ? ['pixel'] : [];
  return [
    {
      ...whiteSide,
      page: 'effects',
      controls: ['whiteBrightness', 'speed', ...running, ...length, ...temperature],
      effects: hasPixels ? whitePixelEffects : whiteDimmedEffects,
      companion: hasPixels ? undefined : solidWhite,
    },
    {
      ...whiteSide,
      page: 'music',
      controls: ['whiteBrightness', 'sensitivity', ...running, ...temperature],
      canLoop: true,
      ...musicWith('Music Breathe', hasPixels ? whitePixelMusic : whiteDimmedMusic),
    },
    {
      ...whiteSide,
      page: 'ownEffects',
      controls: ['whiteBrightness'],
      effects: [solidWhite],
    },
  ];
}
