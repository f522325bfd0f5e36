import { clamp, inverseLerpClamped, lerp, wrap } from './interpolation';

/** A color as records keep it: 32 bits, from high to low alpha, red, green and blue. */
export type Argb = number;

export const BLACK: Argb = 0xff000000;
export const WHITE: Argb = 0xffffffff;
export const RED: Argb = 0xffff0000;
export const YELLOW: Argb = 0xffffff00;
export const GREEN: Argb = 0xff00ff00;
export const CYAN: Argb = 0xff00ffff;
export const BLUE: Argb = 0xff0000ff;
export const MAGENTA: Argb = 0xffff00ff;
/** Once around all hues. */
export const RAINBOW: readonly Argb[] = [RED, YELLOW, GREEN, CYAN, BLUE, MAGENTA, RED];

export interface Hsv {
  /** Degrees, 0 to 360. */
  hue: number;
  saturation: number;
  value: number;
}

/** Channels are rounded and kept within 0 to 255. */
export function argb(red: number, green: number, blue: number, alpha = 255): Argb {
  const byte = (channel: number) => clamp(Math.round(channel), 0, 255);
  return ((byte(alpha) << 24) | (byte(red) << 16) | (byte(green) << 8) | byte(blue)) >>> 0;
}

export const alphaOf = (color: Argb): number => color >>> 24;
export const redOf = (color: Argb): number => (color >>> 16) & 0xff;
export const greenOf = (color: Argb): number => (color >>> 8) & 0xff;
export const blueOf = (color: Argb): number => color & 0xff;

export function withAlpha(color: Argb, alpha: number): Argb {
  return argb(redOf(color), greenOf(color), blueOf(color), alpha);
}

export function hsvFromColor(color: Argb): Hsv {
  const red = redOf(color) / 255;
  const green = greenOf(color) / 255;
  const blue = blueOf(color) / 255;
  const value = Math.max(red, green, blue);
  const range = value - Math.min(red, green, blue);
  let sector = 0;
  if (range > 0) {
    if (value === red) sector = ((green - blue) / range + 6) % 6;
    else if (value === green) sector = (blue - red) / range + 2;
    else sector = (red - green) / range + 4;
  }
  return { hue: sector * 60, saturation: value === 0 ? 0 : range / value, value };
}

/** Hues beyond the circle are turned back into it. */
export function colorFromHsv({ hue, saturation, value }: Hsv): Argb {
  const channel = (shift: number) => {
    const sector = wrap(shift + hue / 60, 6);
    return 255 * value * (1 - saturation * clamp(Math.min(sector, 4 - sector), 0, 1));
  };
  return argb(channel(5), channel(3), channel(1));
}

/** The color at full strength: what is left of it when it is neither paled nor dimmed. */
export function pureHue(color: Argb): Argb {
  return colorFromHsv({ hue: hsvFromColor(color).hue, saturation: 1, value: 1 });
}

/** The color as bright as it can be; black has no color to raise. */
export function atFullValue(color: Argb): Argb {
  const hsv = hsvFromColor(color);
  return hsv.value === 0 ? color : withAlpha(colorFromHsv({ ...hsv, value: 1 }), alphaOf(color));
}

/** Blends each channel by itself, alpha too. */
export function mixColors(from: Argb, to: Argb, fraction: number, toWhole = Math.round): Argb {
  const mixed = (channelOf: (color: Argb) => number) =>
    toWhole(lerp(channelOf(from), channelOf(to), fraction));
  return argb(mixed(redOf), mixed(greenOf), mixed(blueOf), mixed(alphaOf));
}

export interface ColorStop {
  position: number;
  color: Argb;
}

/** The color of a gradient at a position; beyond its ends the end colors go on. */
export function gradientColor(
  stops: readonly ColorStop[],
  position: number,
  toWhole = Math.round,
): Argb {
  const next = stops.findIndex((stop) => position <= stop.position);
  const after = stops[next] ?? stops.at(-1);
  const before = stops[next - 1];
  if (!after) return BLACK;
  if (!before) return after.color;
  const fraction = inverseLerpClamped(position, before.position, after.position);
  return mixColors(before.color, after.color, fraction, toWhole);
}

export const WARM_WHITE: Argb = 0xffffd374;
export const NEUTRAL_WHITE: Argb = 0xfffffdf1;
export const COOL_WHITE: Argb = 0xff98e1ff;

/** How a white looks on screen, from 0 (warm) to 1 (cool). */
export function cctColor(position: number): Argb {
  return position < 0.5
    ? mixColors(WARM_WHITE, NEUTRAL_WHITE, inverseLerpClamped(position, 0, 0.5))
    : mixColors(NEUTRAL_WHITE, COOL_WHITE, inverseLerpClamped(position, 0.5, 1));
}

export function whiteBlend(color: Argb, fraction: number): Argb {
  return mixColors(WHITE, color, fraction);
}

/** Whether marks drawn on a color should be dark. */
export function isLightColor(color: Argb): boolean {
  return 0.299 * redOf(color) + 0.587 * greenOf(color) + 0.114 * blueOf(color) >= 186;
}

/** Black or white, whichever has more contrast: as letters on a color, or behind letters of that color. */
export function legibleWith(color: Argb = BLACK): Argb {
  const shine = (channel: number) => (channel / 255) ** 2.2;
  const luminance =
    0.2126 * shine(redOf(color)) + 0.7152 * shine(greenOf(color)) + 0.0722 * shine(blueOf(color));
  return luminance > 0.18 ? BLACK : WHITE;
}

export function cssColor(color: Argb): string {
  const channels = `${redOf(color)} ${greenOf(color)} ${blueOf(color)}`;
  const alpha = alphaOf(color);
  return alpha === 255 ? `rgb(${channels})` : `rgb(${channels} / ${(alpha / 255).toFixed(3)})`;
}

/** Six digits without a sign, as people type them. */
export function hexOfColor(color: Argb): string {
  return (color & 0xffffff).toString(16).padStart(6, '0').toUpperCase();
}

/** Reads six digits, or eight with alpha first; a leading # may stand before them. */
export function colorFromHex(text: string): Argb | undefined {
  const digits = /^#?((?:[0-9a-f]{2})?[0-9a-f]{6})$/i.exec(text.trim())?.[1];
  if (!digits) return undefined;
  const number = Number.parseInt(digits, 16);
  return digits.length === 6 ? (number | BLACK) >>> 0 : number;
}
