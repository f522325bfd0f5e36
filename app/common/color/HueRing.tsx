/*
 * Lets the user pick a hue on a ring, with room for other content in the middle. A place is first
 * pulled onto the ring's middle line, then scaled out to the rim of the disc, where the shared
 * disc geometry gives a color of full saturation. The ring itself is a CSS gradient, so no canvas
 * is painted.
 */
import type { ReactNode } from 'react';
import { type Argb, cssColor, hsvFromColor } from '../../base/color';
import { messages } from '../../l10n/messages';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { steady } from '../steady';
import { ColorPlane, type Place, type PlaneValue } from './ColorPlane';
import { colorAtPlace, placeOfHue } from './discGeometry';
import { hueCircle } from './discPainters';
import styles from './HueRing.module.css';

export interface HueRingProps extends LiveValueOptions<Argb> {
  /** Diameter in pixels. */
  size: number;
  isDisabled?: boolean;
  /** Stands in the middle. */
  children?: ReactNode;
}

/** Of the ring's middle line, where the plane's edge is 1. */
const RADIUS = 0.84;

/**
 * CSS starts a conic gradient at the top and runs clockwise; 90deg moves the start to the right,
 * where the disc geometry has hue 0.
 */
const BACKGROUND = `conic-gradient(from 90deg, ${hueCircle.map(cssColor).join(', ')})`;

const placeOnRing = (hue: number) => placeOfHue(hue, RADIUS);
const hueAt = (place: Place) => hsvFromColor(colorAtPlace(place)).hue;

function keepOnRing({ x, y }: Place): Place {
  // The very middle has no direction.
  const distance = Math.hypot(x, y) || 1;
  // Keeps the direction and sets the distance: (0.3, 0.4) is 0.5 away from the middle and becomes
  // (0.504, 0.672).
  return { x: (x / distance) * RADIUS, y: (y / distance) * RADIUS };
}

/** The ring's colors are full. */
function colorOnRing({ x, y }: Place): Argb {
  // Without the division a place on the middle line would count as 0.84 of the way to the rim and
  // give a paler color.
  return colorAtPlace({ x: x / RADIUS, y: y / RADIUS });
}

const rule = {
  // Only the hue counts, so pale and dark colors sit on the ring as well.
  placeOf: (color: Argb) => placeOnRing(hsvFromColor(color).hue),
  valueAt: colorOnRing,
};

function valuesAt(place: Place): PlaneValue[] {
  return [
    { label: messages.hue, value: hueAt(place), maximum: 360, unit: '°', placeAt: placeOnRing },
  ];
}

/** Picks a full color, where paleness and brightness have sliders of their own. */
export const HueRing = steady(function HueRing({
  size,
  isDisabled = false,
  children,
  ...options
}: HueRingProps) {
  return (
    <ColorPlane
      label={messages.color}
      place={usePlace(options, rule)}
      keep={keepOnRing}
      colorAt={colorOnRing}
      valuesAt={valuesAt}
      isDisabled={isDisabled}
      style={{ width: size, height: size, borderRadius: '50%' }}
    >
      <div className={styles.ring} style={{ background: BACKGROUND }}>
        <div className={styles.middle}>{children}</div>
      </div>
    </ColorPlane>
  );
});
