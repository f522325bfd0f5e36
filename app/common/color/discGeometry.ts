import { type Argb, colorFromHsv, hsvFromColor } from '../../base/color';
import { clamp } from '../../base/interpolation';
import type { Place } from './ColorPlane';

// The disc has the radius 1 about (0, 0).

/** Hues grow against the clock from the right, where red lies. */
export function colorAtPlace({ x, y }: Place): Argb {
  const degrees = (Math.atan2(y, x) * 180) / Math.PI;
  return colorFromHsv({ hue: 360 - degrees, saturation: Math.min(Math.hypot(x, y), 1), value: 1 });
}

export function placeOfHue(hue: number, saturation: number): Place {
  const angle = (-hue * Math.PI) / 180;
  return { x: Math.cos(angle) * saturation, y: Math.sin(angle) * saturation };
}

export function placeOfColor(color: Argb): Place {
  const { hue, saturation } = hsvFromColor(color);
  return placeOfHue(hue, saturation);
}

/** 0 (warm) at the top, 1 (cool) at the bottom, whatever the distance from the middle. */
export function temperatureAtPlace({ y }: Place): number {
  return clamp((y + 1) / 2, 0, 1);
}

export function placeOfTemperature(temperature: number): Place {
  return { x: 0, y: temperature * 2 - 1 };
}

/** Beyond the rim the direction counts. */
export function keepOnDisc({ x, y }: Place): Place {
  const distance = Math.max(Math.hypot(x, y), 1);
  return { x: x / distance, y: y / distance };
}
