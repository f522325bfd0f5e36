import { type Argb, colorFromHsv, hsvFromColor } from '../../base/colour';
import { clamp } from '../../base/interpolation';
import type { Point } from '../drag/DragTracker';

/** A place on a disc of radius 1 about (0, 0), y growing downwards. */
export type DiscPlace = Readonly<Point>;

/** Hues grow against the clock from the right, where red lies. */
export function colourAtPlace({ x, y }: DiscPlace): Argb {
  const degrees = (Math.atan2(y, x) * 180) / Math.PI;
  return colorFromHsv({ hue: 360 - degrees, saturation: Math.min(Math.hypot(x, y), 1), value: 1 });
}

export function placeOfHue(hue: number, saturation: number): DiscPlace {
  const angle = (-hue * Math.PI) / 180;
  return { x: Math.cos(angle) * saturation, y: Math.sin(angle) * saturation };
}

export function placeOfColour(colour: Argb): DiscPlace {
  const { hue, saturation } = hsvFromColor(colour);
  return placeOfHue(hue, saturation);
}

/** 0 (warm) at the top, 1 (cool) at the bottom, whatever the distance from the middle. */
export function temperatureAtPlace({ y }: DiscPlace): number {
  return clamp((y + 1) / 2, 0, 1);
}

export function placeOfTemperature(temperature: number): DiscPlace {
  return { x: 0, y: temperature * 2 - 1 };
}

/** Beyond the rim the direction counts. */
export function keepOnDisc({ x, y }: DiscPlace): DiscPlace {
  const distance = Math.max(Math.hypot(x, y), 1);
  return { x: x / distance, y: y / distance };
}
