/*
 * Lets a hue be picked on a ring, with room for content in the middle. ColourPlane works with
 * places where the plane's edge is 1; the helpers here hold each place on the ring's middle line
 * and scale it back to the rim before reading a colour, so that saturation comes out full.
 */
import type { ReactNode } from 'react';
import { type Argb, cssColour, hsvFromColor } from '../../base/colour';
import { messages } from '../../l10n/messages';
import type { LiveValueOptions } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { steady } from '../steady';
import { ColourPlane, type Place, type PlaneValue } from './ColourPlane';
import { colourAtPlace, placeOfHue } from './discGeometry';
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
const radius = 0.84;

/**
 * A conic gradient starts at the top; 90deg turns its start to the right, where placeOfHue puts
 * hue 0.
 */
const background = `conic-gradient(from 90deg, ${hueCircle.map(cssColour).join(', ')})`;

const placeOnRing = (hue: number) => placeOfHue(hue, radius);
/**
 * The distance from the middle changes only the saturation, so the place needs no scaling for its
 * hue.
 */
const hueAt = (place: Place) => hsvFromColor(colourAtPlace(place)).hue;

function keepOnRing({ x, y }: Place): Place {
  // The very middle has no direction.
  const distance = Math.hypot(x, y) || 1;
  // Keeps the direction and sets the distance: (0.3, 0.4) is 0.5 away and becomes (0.504, 0.672).
  // The middle itself is divided by 1 and stays at (0, 0).
  return { x: (x / distance) * radius, y: (y / distance) * radius };
}

/** The ring's colours are full. */
function colourOnRing({ x, y }: Place): Argb {
  // Without this division a place on the line would give a saturation of 0.84.
  return colourAtPlace({ x: x / radius, y: y / radius });
}

const rule = {
  // Only the hue of the value counts: a pale red and a dark red both put the handle at (0.84, 0).
  placeOf: (colour: Argb) => placeOnRing(hsvFromColor(colour).hue),
  valueAt: colourOnRing,
};

function valuesAt(place: Place): PlaneValue[] {
  return [
    { label: messages.hue, value: hueAt(place), maximum: 360, unit: '°', placeAt: placeOnRing },
  ];
}

/** Picks a full colour, where paleness and brightness have sliders of their own. */
export const HueRing = steady(function HueRing({
  size,
  isDisabled = false,
  children,
  ...options
}: HueRingProps) {
  return (
    <ColourPlane
      label={messages.color}
      place={usePlace(options, rule)}
      keep={keepOnRing}
      colourAt={colourOnRing}
      valuesAt={valuesAt}
      isDisabled={isDisabled}
      style={{ width: size, height: size, borderRadius: '50%' }}
    >
      <div className={styles.ring} style={{ background }}>
        <div className={styles.middle}>{children}</div>
      </div>
    </ColourPlane>
  );
});
