import type { ChangeEvent, CSSProperties, KeyboardEvent } from 'react';
import { type Argb, cctColour, cssColour, hsvFromColor, white } from '../../base/colour';
import { clamp } from '../../base/interpolation';
import { messages } from '../../l10n/messages';
import { CanvasView } from '../canvas/CanvasView';
import { arrowStep } from '../drag/arrowStep';
import type { Point } from '../drag/DragTracker';
import { RangeInput, type RangeInputProps } from '../drag/RangeInput';
import { type DragArea, useDrag } from '../drag/useDrag';
import { useLiveValue } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { steady } from '../steady';
import styles from './ColourWheel.module.css';
import {
  colourAtPlace,
  type DiscPlace,
  keepOnDisc,
  placeOfColour,
  placeOfHue,
  placeOfTemperature,
  temperatureAtPlace,
} from './discGeometry';
import { paintHueDisc, paintTemperatureDisc } from './discPainters';

export interface ColourWheelProps {
  /** Diameter in pixels. */
  size: number;
  /** Picks a colour at full brightness, or the temperature of a white. */
  mode?: 'colour' | 'temperature';
  colour?: Argb;
  /** From 0 (warm) to 1 (cool). */
  temperature?: number;
  onColour?: (colour: Argb) => void;
  onTemperature?: (temperature: number) => void;
  /** The user let go. */
  onChangeEnd?: () => void;
  /** Reports once, when the user lets go. */
  reportOnRelease?: boolean;
  isDisabled?: boolean;
}

/** How far beside the disc a finger may come down. */
const rimTolerance = 20;

const colourRule = { placeOf: placeOfColour, valueAt: colourAtPlace };
const temperatureRule = { placeOf: placeOfTemperature, valueAt: temperatureAtPlace };

export const ColourWheel = steady(function ColourWheel({
  size,
  mode = 'colour',
  colour = white,
  temperature = 0.5,
  onColour,
  onTemperature,
  onChangeEnd,
  reportOnRelease,
  isDisabled = false,
}: ColourWheelProps) {
  const common = { reportOnRelease, onChangeEnd };
  const byColour = usePlace({ ...common, value: colour, onChange: onColour }, colourRule);
  const byTemperature = usePlace(
    { ...common, value: temperature, onChange: onTemperature },
    temperatureRule,
  );
  const isColour = mode === 'colour';
  const live = useLiveValue<DiscPlace>(isColour ? byColour : byTemperature);
  const shownColour = isColour
    ? colourAtPlace(live.shown)
    : cctColour(temperatureAtPlace(live.shown));

  function placeOfPoint({ x, y }: Point, { width, height }: DragArea): DiscPlace {
    return { x: (2 * x) / width - 1, y: (2 * y) / height - 1 };
  }

  const drag = useDrag({
    disabled: isDisabled,
    onPress(point, area) {
      const place = placeOfPoint(point, area);
      if (Math.hypot(place.x, place.y) >= 1 + (2 * rimTolerance) / area.width) return false;
      live.begin();
      live.change(keepOnDisc(place));
      return true;
    },
    onMove: (point, area) => live.change(keepOnDisc(placeOfPoint(point, area))),
    onRelease: live.end,
    onCancel: live.cancel,
  });

  /** One of the wheel's values for the keyboard and for screen readers. */
  function range(
    label: string,
    value: number,
    maximum: number,
    unit: string,
    placeAt: (value: number) => DiscPlace,
  ): RangeInputProps {
    const take = (wanted: number) => live.change(placeAt(clamp(wanted, 0, maximum)));
    return {
      label,
      valueText: `${Math.round(value)}${unit}`,
      min: 0,
      max: maximum,
      value: Math.round(value),
      disabled: isDisabled,
      onKeyDown(event: KeyboardEvent) {
        const arrow = arrowStep(event);
        if (!arrow) return;
        event.preventDefault();
        if (arrow.end) take(arrow.end === 'lowest' ? 0 : maximum);
        else take(value + arrow.x + arrow.y);
      },
      onKeyUp: live.end,
      onBlur: live.end,
      onChange(event: ChangeEvent<HTMLInputElement>) {
        take(event.target.valueAsNumber);
        live.end();
      },
    };
  }

  const disc = (isShown: boolean) => `${styles.disc} ${isShown ? '' : styles.hidden}`;
  const { hue } = hsvFromColor(colourAtPlace(live.shown));
  const saturation = Math.min(Math.hypot(live.shown.x, live.shown.y), 1);
  const style = {
    '--size': `${size}px`,
    '--x': live.shown.x,
    '--y': live.shown.y,
    '--colour': cssColour(shownColour),
  } as CSSProperties;

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div
      {...drag}
      role="group"
      aria-label={isColour ? messages.color : messages.colorTemperature}
      className={styles.wheel}
      style={style}
      data-active={live.active || undefined}
      data-disabled={isDisabled || undefined}
    >
      <CanvasView paint={paintHueDisc} className={disc(isColour)} />
      <CanvasView paint={paintTemperatureDisc} className={disc(!isColour)} />
      {isColour ? (
        <>
          <RangeInput
            {...range(messages.hue, hue, 360, '°', (value) => placeOfHue(value, saturation))}
          />
          <RangeInput
            {...range(messages.saturation, saturation * 100, 100, '%', (value) =>
              placeOfHue(hue, value / 100),
            )}
          />
        </>
      ) : (
        <RangeInput
          {...range(
            messages.colorTemperature,
            temperatureAtPlace(live.shown) * 100,
            100,
            '%',
            (value) => placeOfTemperature(value / 100),
          )}
        />
      )}
      <div className={styles.knob} />
      <div className={styles.bubble} />
    </div>
  );
});
