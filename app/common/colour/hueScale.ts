import { type Argb, black, gradientColour, hsvFromColor, pureHue } from '../../base/colour';
import { clamp } from '../../base/interpolation';

/** The last hundredth of a hue slider belongs to black. */
const hueShare = 0.99;

const scale = [
  { position: 0, colour: 0xffff0000 },
  { position: 0.17, colour: 0xffff00ff },
  { position: 0.34, colour: 0xff0000ff },
  { position: 0.51, colour: 0xff00ffff },
  { position: 0.68, colour: 0xff00ff00 },
  { position: 0.85, colour: 0xffffff00 },
  { position: 1, colour: 0xffff0100 },
];

/** What a hue slider's track shows from its left to its right end. */
export const hueSliderColours: readonly Argb[] = scale.map(({ colour }) => colour).reverse();

export function hueSliderColorAt(position: number): Argb {
  if (position > hueShare) return black;
  return gradientColour(scale, 1 - clamp(position / hueShare, 0, 1));
}

export function huePosition(colour: Argb): number {
  return colour === black ? 1 : (hsvFromColor(colour).hue / 360) * hueShare;
}

/** A colour as a hue slider keeps it: at full strength, or black. */
export function hueSliderColour(colour: Argb): Argb {
  return colour === black ? black : pureHue(colour);
}
