/**
 * Names of the effects that tarnel controllers have built in. Their numbers on the wire count
 * from 1 in the order of these lists.
 */

const colors = ['Red', 'Green', 'Blue', 'Yellow', 'Cyan', 'Purple', 'White'];

/**
 * The color goes in front: 'Comet' gives 'Red Comet' to 'White Comet', seven names unless fewer
 * colors are passed.
 */
export const each = (effect: string, of = colors) => of.map((color) => `${color} ${effect}`);

/**
 * Each pair appears once, with the earlier color first: 'Red Green' but never 'Green Red'. Seven
 * colors give 6 + 5 + 4 + 3 + 2 + 1 = 21 names; the last color starts none.
 */
const eachPair = (effect: string) =>
  colors.flatMap((first, index) =>
    colors.slice(index + 1).map((second) => `${first} ${second} ${effect}`),
  );

/**
 * The helpers expand to 146 names in all, so a change to the colors or to their order renumbers
 * most of this list. For example, 14 names come first, the comets are 15 to 21, the meteors 22 to
 * 28 and the first pairs 29 to 49. 'Background Stars' leaves out white and so takes six numbers,
 * not seven; 'Gradient' ends the list at 146.
 */
export const regularPixelEffects: readonly string[] = [
  'Rainbow',
  'Rainbow Meteor',
  'Rainbow Comet',
  'Rainbow Segment',
  'Rainbow Wave',
  'Rainbow Jump',
  'Rainbow Stars',
  'Rainbow Spin',
  'Red Yellow Fire',
  'Red Purple Fire',
  'Green Yellow Fire',
  'Green Cyan Fire',
  'Blue Purple Fire',
  'Blue Cyan Fire',
  ...each('Comet'),
  ...each('Meteor'),
  ...eachPair('Gradual Snake'),
  ...each('Wave'),
  ...eachPair('Wave'),
  ...each('Stars'),
  ...each('Background Stars', colors.slice(0, -1)),
  ...each('White Background Stars'),
  ...each('Breath'),
  ...each('Stacking'),
  'Full Color Stack',
  'Red to Green Stack',
  'Green to Blue Stack',
  'Blue to Yellow Stack',
  'Yellow to Cyan Stack',
  'Cyan to Purple Stack',
  'Purple to White Stack',
  'Red Blue White Snake',
  'Green Yellow White Snake',
  'Red Green White Snake',
  'Red Yellow Snake',
  'Red White Snake',
  'Green White Snake',
  ...each('Comet Spin'),
  ...each('Dot Spin'),
  ...each('Segment Spin'),
  'Gradient',
];

/**
 * For lights without single pixels. Numbers start again at 1, so 6 is 'Red Breathe' here but
 * 'Rainbow Jump' in the list for pixels.
 */
export const regularDimmedEffects: readonly string[] = [
  'Seven Color Jump',
  'Seven Color Breathe',
  'Seven Color Strobe',
  'Seven Color Heart Beat',
  'Seven Color Gradient',
  ...each('Breathe'),
];

export const rhythmPixelEffects: readonly string[] = [
  'Full Color Rhythm Spectrum',
  'Single Color Rhythm Spectrum',
  'Full Color Rhythm Stars',
  'Single Color Rhythm Stars',
  'Gradient Energy',
  'Single Color Energy',
  'Gradient Pulse',
  'Single Color Pulse',
  'Full Color Ejection Forward',
  'Single Color Ejection Forward',
  'Full Color Ejection Backward',
  'Single Color Ejection Backward',
  'Full Color VuMeter',
  'Single Color VuMeter',
  'Love&Peace',
  'Christmas',
  'HeatBeat',
  'Party',
];

export const rhythmDimmedEffects: readonly string[] = [
  'Music Breathe',
  'Music Jump',
  'Monochrome Music Breathe',
];

/**
 * These 18 styles keep their numbers on all models, since the firework style is appended as 19
 * where a model has it.
 */
export const diyPixelStyles: readonly string[] = [
  'Static',
  'Chase forward',
  'Chase backward',
  'Chase middle to out',
  'Chase out to middle',
  'Twinkle',
  'Fade',
  'Comet forward',
  'Comet backward',
  'Comet middle to out',
  'Comet out to middle',
  'Wave forward',
  'Wave backward',
  'Wave middle to out',
  'Wave out to middle',
  'Strobe',
  'Solid fade',
  'Full strobe',
];

/** Only some models have it, behind the other styles. */
export const FIREWORK_STYLE = 'Firework';

/**
 * 'Strobe' is number 3 here but 16 among the styles for pixels, so a number means nothing without
 * the kind of light.
 */
export const diyDimmedStyles: readonly string[] = ['Jump', 'Breath', 'Strobe'];

/**
 * Offered only when the color output drives pixels; other color lights get an empty list.
 */
export const diyGradientStyles: readonly string[] = [
  'Static',
  'Chase forward',
  'Chase backward',
  'Spin',
  'Sine chase forward',
  'Sine chase backward',
  'Fire forward',
  'Fire backward',
  'Juggle',
  'Meteor forward',
  'Meteor backward',
];

const eachWhite = (...effects: string[]) => effects.map((effect) => `White Color ${effect}`);

/**
 * White effects count from 1 by themselves, apart from the colored ones: 'White Color Breath' is 1
 * and 'White Color Stacking' is 10.
 */
export const whitePixelEffects: readonly string[] = eachWhite(
  'Breath',
  'Stars',
  'Meteor',
  'Comet Spin',
  'Dot Spin',
  'Segment Spin',
  'Chasing Dots',
  'Comet',
  'Wave',
  'Stacking',
);

export const whiteDimmedEffects: readonly string[] = eachWhite('Breathe', 'Strobe', 'Heart Beat');

/**
 * Chosen when the first white output drives pixels; otherwise the single dimmed effect below is
 * offered.
 */
export const whiteRhythmPixelEffects: readonly string[] = eachWhite(
  'Music Blink',
  'Music Force',
  'Music Hits',
  'Music Eject Forward',
  'Music Eject Backward',
);

export const whiteRhythmDimmedEffects: readonly string[] = eachWhite('Music Breathe');
