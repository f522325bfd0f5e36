import { type Argb, hexOfColor, hsvFromColor } from '../../base/color';
import { messages, type TextKey } from '../../l10n/lightMessages';

/** A color has the first of these names whose number, in degrees of hue, it doesn't exceed. */
const hues: readonly (readonly [number, TextKey])[] = [
  [15, 'red'],
  [45, 'orange'],
  [70, 'yellow'],
  [160, 'green'],
  [200, 'cyan'],
  [260, 'blue'],
  [290, 'purple'],
  [345, 'pink'],
  [360, 'red'],
];

const PALEST = 0.15;

function wordFor(color: Argb): TextKey {
  const { hue, saturation, value } = hsvFromColor(color);
  if (value === 0) return 'noLight';
  if (saturation < PALEST) return 'white';
  return hues.find(([end]) => hue <= end)?.[1] ?? 'red';
}

/** The name of a color, for people who don't see it: a word for its kind, and digits that tell apart several reds. */
export const nameOfColor = (color: Argb): string =>
  `${messages[wordFor(color)]}, #${hexOfColor(color)}`;
