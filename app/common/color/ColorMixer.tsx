/*
 * Mixes a color from a plane of saturation and brightness, a hue slider, hex digits and RGB
 * fields. The parent owns the color, and each control is drawn from it. Plane and slider go
 * through `pick`, which remembers the exact HSV beside the color it made; typed numbers go through
 * `write`, which reports a color and the end of the change at once. The parent has to hand back
 * the color it was given, or the remembered HSV no longer applies.
 */
import { type CSSProperties, useState } from 'react';
import {
  type Argb,
  colorFromHsv,
  cssColor,
  type Hsv,
  hsvFromColor,
  RAINBOW,
} from '../../base/color';
import { clamp } from '../../base/interpolation';
import { messages } from '../../l10n/messages';
import { GradientSlider } from '../slider/GradientSlider';
import { ColorDigits } from './ColorDigits';
import styles from './ColorMixer.module.css';
import { ColorPlane, type Place, type PlaneValue } from './ColorPlane';
import { RgbFields } from './RgbFields';

export interface ColorMixerProps {
  color: Argb;
  /** Called with each movement of the finger. */
  onChange: (color: Argb) => void;
  /** The finger has let go, or a number is there. */
  onChangeEnd?: () => void;
}

/**
 * x is saturation and y is brightness, upside down: x = 0.5, y = -0.5 gives 0.75 for both.
 * `placeOf` has to stay the exact reverse, or the knob would jump away from the finger.
 */
const shadeAt = ({ x, y }: Place) => ({ saturation: (x + 1) / 2, value: (1 - y) / 2 });
const placeOf = ({ saturation, value }: Pick<Hsv, 'saturation' | 'value'>): Place => ({
  x: 2 * saturation - 1,
  y: 1 - 2 * value,
});
const keep = ({ x, y }: Place): Place => ({ x: clamp(x, -1, 1), y: clamp(y, -1, 1) });
const fullColor = (hue: number) => colorFromHsv({ hue, saturation: 1, value: 1 });

function valuesAt(place: Place): PlaneValue[] {
  const { saturation, value } = shadeAt(place);
  return [
    {
      label: messages.saturation,
      value: saturation * 100,
      maximum: 100,
      unit: '%',
      placeAt: (percent) => placeOf({ saturation: percent / 100, value }),
    },
    {
      label: messages.brightness,
      value: value * 100,
      maximum: 100,
      unit: '%',
      placeAt: (percent) => placeOf({ saturation, value: percent / 100 }),
    },
  ];
}

/** Any color, dark ones too: by eye, or by the numbers that other programs tell. */
export function ColorMixer({ color, onChange, onChangeEnd }: ColorMixerProps) {
  // Black and gray don't tell their hue: what was picked here stays as it was picked.
  const [picked, setPicked] = useState<{ color: Argb; hsv: Hsv }>();
  // The remembered HSV counts only as long as the parent shows the very color made from it. Once
  // another color comes in, HSV is worked out from that one.
  const hsv = picked?.color === color ? picked.hsv : hsvFromColor(color);

  // Stores the HSV even when the color stays the same, as when the knob moves along the black
  // bottom edge: the knob follows, but `onChange` is not called.
  function pick(changes: Partial<Hsv>): void {
    const next = { ...hsv, ...changes };
    const mixed = colorFromHsv(next);
    setPicked({ color: mixed, hsv: next });
    if (mixed !== color) onChange(mixed);
  }

  /** Black, gray and white become a color then: nothing would be seen of the hue that somebody looks for. */
  function pickHue(hue: number): void {
    // True only for a plain color that came from outside. One picked here keeps its saturation and
    // brightness, so whoever chose gray on the plane can still change the hue beneath it.
    const isPlain = picked?.color !== color && hsv.saturation * hsv.value === 0;
    // A gray with value 0.5 gets saturation 1 and keeps 0.5; black has value 0, which `||`
    // replaces by 1.
    pick({ hue, ...(isPlain && { saturation: 1, value: hsv.value || 1 }) });
  }

  // Typing has no finger to lift, so the end follows each change directly.
  function write(written: Argb): void {
    onChange(written);
    onChangeEnd?.();
  }

  return (
    <div className={styles.mixer}>
      <ColorPlane
        label={messages.color}
        place={{ value: placeOf(hsv), onChange: (place) => pick(shadeAt(place)), onChangeEnd }}
        keep={keep}
        colorAt={(place) => colorFromHsv({ hue: hsv.hue, ...shadeAt(place) })}
        valuesAt={valuesAt}
        isDisabled={false}
        style={
          { height: 180, borderRadius: 12, '--hue': cssColor(fullColor(hsv.hue)) } as CSSProperties
        }
      >
        <div className={styles.shades} />
      </ColorPlane>
      <GradientSlider
        label={messages.hue}
        colors={RAINBOW}
        minimum={0}
        maximum={360}
        value={hsv.hue}
        thumbColorAt={fullColor}
        formatValue={(hue) => `${Math.round(hue)}°`}
        onChange={pickHue}
        onChangeEnd={onChangeEnd}
      />
      <div className={styles.numbers}>
        <span className={styles.color} style={{ background: cssColor(color) }} />
        <ColorDigits color={color} onChange={write} />
      </div>
      <RgbFields color={color} onChange={write} />
    </div>
  );
}
