/*
 * Works out which lists of effects a light offers from how its colors and whites are driven and
 * from the features of its model. Three builders make the lists for colors, for whites and for the
 * user's own styles; one whose channels are missing gives an empty list, and tarnelEffects joins
 * the results. Inside a list, inOrder numbers the names and takes the traits of an effect from its
 * number. The number tables thus depend on the order of the imported names, and a name put in
 * between makes them wrong.
 */
import { type DeviceModel, hasFeature, modelSetting } from '../catalogue/DeviceModel';
import { defaultLightDriver, type LightDriverTypeParam } from '../records/LightDriverTypeParam';
import { among, type EffectTraits, inOrder } from './effect';
import {
  diyDimmedStyles,
  diyGradientStyles,
  diyPixelStyles,
  FIREWORK_STYLE,
  regularDimmedEffects,
  regularPixelEffects,
  rhythmDimmedEffects,
  rhythmPixelEffects,
  whiteDimmedEffects,
  whitePixelEffects,
  whiteRhythmDimmedEffects,
  whiteRhythmPixelEffects,
} from './effectNames';
import type { EffectList, FeatureParameter } from './FamilyDescription';

const directions = ['forward', 'backward'] as const;

// Stars, breaths and the like run nowhere; spins have a length of their own.
const hasNoDirection = among([6, 8], [78, 104], [125, 146]);
/**
 * Effects in these ranges get 'pixel' among their unused controls. Both ends count, so [146, 146]
 * is one effect.
 */
const hasOwnLength = among([6, 7], [78, 104], [146, 146]);
/**
 * Says who can't pause, so regularTraits negates it: 15 can pause, 14 can't.
 */
const hasNoPause = among([2, 14], [22, 28], [78, 104], [125, 138], [146, 146]);
/**
 * White effects are counted in a list of their own, so 1 here is another effect than 1 in the
 * tables above.
 */
const whiteHasNoDirection = among([1, 2], [4, 6]);
/**
 * Names those that can pause, the other way round from hasNoPause, and is used without negation.
 */
const whiteHasPause = among([5, 9]);
const musicHasOwnLength = among([1, 4], [7, 8], [15, 18]);

/** The others have the colors of their names. */
const musicTakesColor = (number: number) => number % 2 === 0 && number <= 14;

/** Leaves out what a light doesn't have. */
const controls = (
  ...choices: (FeatureParameter | [isThere: boolean, ...controls: FeatureParameter[]])[]
): FeatureParameter[] =>
  choices.flatMap((choice) => {
    // A plain name is kept. A tuple gives its names only if its first value is true:
    // controls('speed', [false, 'pixel', 'effectDir']) is ['speed'], and with true it is all
    // three, in the order of the arguments.
    if (typeof choice === 'string') return choice;
    const [isThere, ...further] = choice;
    return isThere ? further : [];
  });

/**
 * The result goes into unused, so true puts the control in: without(true, 'pixel') is ['pixel'],
 * and with false the list is empty.
 */
function without(isUnused: boolean, control: FeatureParameter): FeatureParameter[] {
  return isUnused ? [control] : [];
}

/**
 * For lists in which the number makes no difference: every effect can pause and none has unused
 * controls.
 */
const pausable = (): EffectTraits => ({ canPause: true });

/**
 * Effect 7 lies in all three tables: no directions, 'pixel' unused, no pause. Effect 8 has no
 * directions and no pause either, but keeps 'pixel'.
 */
const regularTraits = (number: number): EffectTraits => ({
  directions: hasNoDirection(number) ? [] : directions,
  unused: without(hasOwnLength(number), 'pixel'),
  canPause: !hasNoPause(number),
});

/**
 * Effects 1 and 2 have neither directions nor 'pixel', 3 has both but can't pause, and 5 can pause
 * but has no directions.
 */
const whiteTraits = (number: number): EffectTraits => ({
  directions: whiteHasNoDirection(number) ? [] : directions,
  unused: without(number <= 2, 'pixel'),
  canPause: whiteHasPause(number),
});

/**
 * Effect 2 leaves 'pixel' unused but takes a color. Effect 5 is the opposite, and 16 leaves both
 * unused, since it lies in 15 to 18 and is above 14.
 */
const musicTraits = (number: number): EffectTraits => ({
  unused: [
    ...without(musicHasOwnLength(number), 'pixel'),
    ...without(!musicTakesColor(number), 'color'),
  ],
  canPause: true,
});

/** The colors of a strip, whose effects the lamps of cars have as well. */
export function colorEffects(
  { color }: LightDriverTypeParam,
  model: DeviceModel,
  canDimMusic = hasFeature(model, 'otherFeature'),
): EffectList[] {
  if (color === 'none') return [];
  const hasPixels = color === 'ic';
  // Whatever the model has set counts, even 0 or false; just undefined means no editor. With an
  // editor, the music list drops its 'pixel' and 'color' controls.
  const hasMusicEditor = hasPixels && modelSetting(model, 'musicFeature') !== undefined;
  return [
    {
      page: 'effects',
      side: 'color',
      controls: controls('brightness', 'speed', [hasPixels, 'pixel', 'effectDir']),
      canLoop: true,
      hasEnds: true,
      effects: hasPixels
        ? inOrder('regular', regularPixelEffects, regularTraits)
        : inOrder('regular', regularDimmedEffects, pausable),
    },
    {
      page: 'music',
      side: 'color',
      controls: controls(
        // First, as on every other tab.
        [canDimMusic, 'brightness'],
        'sensitivity',
        [hasPixels && !hasMusicEditor, 'pixel'],
        [!hasMusicEditor, 'color'],
      ),
      canLoop: true,
      hasEnds: true,
      hasEditor: hasMusicEditor,
      effects: hasPixels
        ? inOrder('rhythm', rhythmPixelEffects, musicTraits)
        : inOrder('rhythm', rhythmDimmedEffects, (number) => ({
            unused: without(number !== 3, 'color'),
            canPause: true,
          })),
    },
  ];
}

/**
 * One of the two whites is enough to get lists. Whether there are pixels depends on cw alone, and
 * the control for the temperature on ww alone.
 */
function whiteEffects({ cw, ww }: LightDriverTypeParam, model: DeviceModel): EffectList[] {
  if (cw === 'none' && ww === 'none') return [];
  const hasPixels = cw === 'ic';
  const hasTemperature = ww !== 'none';
  return [
    {
      page: 'effects',
      side: 'white',
      controls: controls(
        'whiteBrightness',
        'speed',
        [hasPixels, 'pixel', 'effectDir'],
        [hasTemperature, 'cct'],
      ),
      canLoop: true,
      hasEnds: true,
      effects: hasPixels
        ? inOrder('regularW', whitePixelEffects, whiteTraits)
        : inOrder('regularW', whiteDimmedEffects),
    },
    {
      page: 'music',
      side: 'white',
      controls: controls(
        [hasFeature(model, 'otherFeature'), 'whiteBrightness'],
        'sensitivity',
        [hasPixels, 'pixel'],
        [hasTemperature, 'cct'],
      ),
      canLoop: true,
      hasEnds: true,
      effects: hasPixels
        ? inOrder('rhythmW', whiteRhythmPixelEffects, (number) => ({
            unused: without(number === 1 || number === 3, 'pixel'),
            canPause: true,
          }))
        : inOrder('rhythmW', whiteRhythmDimmedEffects, pausable),
    },
  ];
}

/** Styles for colors that the user chooses, one by one or as a gradient. */
function ownEffects({ color }: LightDriverTypeParam, model: DeviceModel): EffectList[] {
  if (color === 'none') return [];
  // What the lists below share. The const assertion keeps page and side as exact values; they
  // would otherwise widen to string when spread.
  const list = { page: 'ownEffects', side: 'color', canLoop: false } as const;
  const segments = { ...list, controls: controls('brightness', 'speed') };
  if (color !== 'ic') {
    return [{ ...segments, effects: inOrder('diy', diyDimmedStyles, pausable) }];
  }
  // A pixel light without this feature gets neither the firework style nor the gradients.
  if (!hasFeature(model, 'customFeature')) {
    return [{ ...segments, effects: inOrder('diy', diyPixelStyles, pausable) }];
  }
  // The firework style goes last, so that the others keep their numbers. Numbers start at 1 and
  // the array at 0, hence the number - 1 below.
  const styles = [...diyPixelStyles, FIREWORK_STYLE];
  return [
    {
      ...segments,
      effects: inOrder('diy', styles, (number) => ({
        canPause: true,
        unused: without(styles[number - 1] === FIREWORK_STYLE, 'speed'),
      })),
    },
    {
      ...list,
      controls: controls('brightness', 'speed', 'pixel'),
      effects: inOrder('diyGradient', diyGradientStyles, pausable),
    },
  ];
}

export function tarnelEffects(reported: LightDriverTypeParam, model: DeviceModel): EffectList[] {
  // Until the user has chosen a driver, the light is taken for the most usual one.
  const drivers = reported.lightDriverType === 0 ? defaultLightDriver : reported;
  // A pixel light with whites and 'customFeature' gets 2 + 2 + 2 lists, a light without colors at
  // most the two for white.
  return [
    ...colorEffects(drivers, model),
    ...whiteEffects(drivers, model),
    ...ownEffects(drivers, model),
  ];
}
