/*
 * Lets a color be chosen by hue and saturation, but takes and reports it as a single color.
 * Palette and both sliders go through change, which merges the new part into the present mixture,
 * remembers the result and reports the color it makes. The remembered mixture counts only while it
 * still makes the color given from outside.
 */
import { useState } from 'react';
import { type Argb, BLACK, hsvFromColor, pureHue, whiteBlend } from '../../../base/color';
import { HueSlider } from '../../../common/slider/HueSlider';
import { SaturationSlider } from '../../../common/slider/SaturationSlider';
import { messages } from '../../../l10n/messages';
import { Palette } from '../../../light/ownEffects/Palette';
import styles from './ColorFields.module.css';

/** A full color, or black, and how much of it is mixed into white. */
interface Mixture {
  hue: Argb;
  saturation: number;
}

/**
 * Black gets full saturation, so that a hue moved next comes out at full strength.
 */
const mixtureOf = (color: Argb): Mixture =>
  color === BLACK
    ? { hue: BLACK, saturation: 1 }
    : { hue: pureHue(color), saturation: hsvFromColor(color).saturation };

/**
 * A black hue stays black at any saturation instead of being blended with white.
 */
const colorOf = ({ hue, saturation }: Mixture): Argb =>
  hue === BLACK ? BLACK : whiteBlend(hue, saturation);

export interface ColorFieldsProps {
  color: Argb;
  reportOnRelease: boolean;
  onChange: (color: Argb) => void;
}

/** Chooses a color in two steps. */
export function ColorFields({ color, reportOnRelease, onChange }: ColorFieldsProps) {
  // White doesn't tell which color it was mixed from.
  const [chosen, setChosen] = useState(() => mixtureOf(color));
  // While the reported color comes back unchanged, the remembered hue survives, even at white. A
  // color that was changed elsewhere no longer matches and is taken apart anew.
  const mixture = colorOf(chosen) === color ? chosen : mixtureOf(color);

  function change(changes: Partial<Mixture>) {
    const next = { ...mixture, ...changes };
    setChosen(next);
    onChange(colorOf(next));
  }

  return (
    <div className={styles.fields}>
      <Palette color={color} onChange={(picked) => change(mixtureOf(picked))} />
      <span className={styles.label}>{messages.hue}</span>
      <HueSlider
        value={mixture.hue}
        reportOnRelease={reportOnRelease}
        onChange={(hue) => change({ hue })}
      />
      <span className={styles.label}>{messages.saturation}</span>
      <SaturationSlider
        value={mixture.saturation}
        color={mixture.hue}
        reportOnRelease={reportOnRelease}
        onChange={(saturation) => change({ saturation })}
      />
    </div>
  );
}
