import type { CSSProperties, ReactNode } from 'react';
import { type Argb, cssColor } from '../../base/color';
import { clamp } from '../../base/interpolation';
import type { Point } from '../drag/DragTracker';
import { RangeInput } from '../drag/RangeInput';
import { type DragArea, useDrag } from '../drag/useDrag';
import { type LiveValue, type LiveValueOptions, useLiveValue } from '../drag/useLiveValue';
import styles from './ColorPlane.module.css';

/** Both sides run from -1 to 1 about the middle, y downwards. */
export type Place = Readonly<Point>;

/** One of the values that a place stands for, for the keyboard and for screen readers. */
export interface PlaneValue {
  label: string;
  value: number;
  maximum: number;
  unit: string;
  placeAt: (value: number) => Place;
}

export interface ColorPlaneProps {
  label: string;
  place: LiveValueOptions<Place>;
  /** The nearest place on the plane. */
  keep: (place: Place) => Place;
  colorAt: (place: Place) => Argb;
  valuesAt: (place: Place) => readonly PlaneValue[];
  isDisabled: boolean;
  /** A light shows the chosen color. */
  isLit?: boolean;
  /** A finger elsewhere moves the knob. */
  isLed?: boolean;
  style: CSSProperties;
  /** What the plane shows. */
  children: ReactNode;
}

/** Pixels beside the plane where a finger may still come down. */
const TOLERANCE = 20;

/** A picture of colors with a knob on it; a bubble shows the color that the finger covers. */
export function ColorPlane({
  label,
  place,
  keep,
  colorAt,
  valuesAt,
  isDisabled,
  isLit = true,
  isLed = false,
  style,
  children,
}: ColorPlaneProps) {
  const live = useLiveValue(place);

  function placeOfPoint({ x, y }: Point, { width, height }: DragArea): Place {
    return { x: (2 * x) / width - 1, y: (2 * y) / height - 1 };
  }

  const drag = useDrag({
    disabled: isDisabled,
    onPress(point, area) {
      const pressed = placeOfPoint(point, area);
      const kept = keep(pressed);
      const beside = Math.hypot(
        ((pressed.x - kept.x) * area.width) / 2,
        ((pressed.y - kept.y) * area.height) / 2,
      );
      if (beside >= TOLERANCE) return false;
      live.begin();
      live.change(kept);
      return true;
    },
    onMove: (point, area) => live.change(keep(placeOfPoint(point, area))),
    onRelease: live.end,
    onCancel: live.cancel,
  });

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div
      {...drag}
      role="group"
      aria-label={label}
      className={styles.plane}
      style={
        {
          ...style,
          '--x': live.shown.x,
          '--y': live.shown.y,
          '--color': cssColor(colorAt(live.shown)),
        } as CSSProperties
      }
      data-active={live.active || undefined}
      data-disabled={isDisabled || undefined}
      data-unlit={!isLit || undefined}
      data-led={isLed || undefined}
    >
      {children}
      <PlaneInputs live={live} values={valuesAt(live.shown)} isDisabled={isDisabled} />
      <div className={styles.knob} />
      <div className={styles.bubble} />
    </div>
  );
}

export interface PlaneInputsProps {
  live: LiveValue<Place>;
  values: readonly PlaneValue[];
  isDisabled: boolean;
}

/** The place by keys and for screen readers, one value after the other. */
export const PlaneInputs = ({ live, values, isDisabled }: PlaneInputsProps) =>
  values.map(({ label, value, maximum, unit, placeAt }) => {
    const take = (wanted: number) => live.change(placeAt(clamp(wanted, 0, maximum)));
    return (
      <RangeInput
        key={label}
        label={label}
        valueText={`${Math.round(value)}${unit}`}
        min={0}
        max={maximum}
        value={Math.round(value)}
        disabled={isDisabled}
        onStep={({ x, y, end }) => {
          if (end) take(end === 'lowest' ? 0 : maximum);
          else take(value + x + y);
        }}
        onKeyUp={live.end}
        onBlur={live.end}
        onChange={(event) => {
          take(event.target.valueAsNumber);
          live.end();
        }}
      />
    );
  });
