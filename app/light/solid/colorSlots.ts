import { type Argb, blueOf, gradientColor, greenOf, redOf } from '../../base/color';
import { clamp } from '../../base/interpolation';

/** Slots of one kind; those of whites come behind those of colors. */
export const SLOT_COUNT = 7;

/** What the slots hold until the user puts something else into them. */
export const presetSlots: readonly Argb[] = [
  0xffff0000, 0xff00ff00, 0xff0000ff, 0xffffff00, 0xffff00ff, 0xff00ffff, 0xffffffff,
  // Whites, from cool to warm.
  0xffff0000, 0xffff0055, 0xffff00aa, 0xffff00ff, 0xffaa00ff, 0xff5500ff, 0xff0000ff,
];

/** Whites are stored as colors between these, which say nothing of how they look. */
const whiteCode = [
  { position: 0, color: 0xffff0000 },
  { position: 0.5, color: 0xffff00ff },
  { position: 1, color: 0xff0000ff },
];

/** `temperature` goes from 0 (warm) to 1 (cool). */
export const slotOfWhite = (temperature: number): Argb =>
  gradientColor(whiteCode, 1 - clamp(temperature, 0, 1));

export function whiteInSlot(color: Argb): number {
  if (greenOf(color) !== 0) return 1;
  if (redOf(color) === 255) return 1 - (blueOf(color) / 255) * 0.5;
  return blueOf(color) === 255 ? (redOf(color) / 255) * 0.5 : 1;
}
