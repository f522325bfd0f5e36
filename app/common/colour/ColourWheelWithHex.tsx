/*
 * Joins a colour wheel and a code field over one value that the parent owns. Typed digits live in
 * a local draft, so that an unfinished code can stand in the field while the value is unchanged.
 * Without a draft the field shows the value's own digits.
 */
import { useState } from 'react';
import { type Argb, colourFromHex, hexOfColour } from '../../base/colour';
import { ColourCodeField } from './ColourCodeField';
import { ColourWheel } from './ColourWheel';
import styles from './ColourWheelWithHex.module.css';

export interface ColourWheelWithHexProps {
  size?: number;
  value: Argb;
  onChange: (colour: Argb) => void;
  onChangeEnd?: () => void;
  reportOnRelease?: boolean;
}

/** A colour picked on the wheel or typed as six digits. */
export function ColourWheelWithHex({
  size = 240,
  value,
  onChange,
  onChangeEnd,
  reportOnRelease = false,
}: ColourWheelWithHexProps) {
  /** What the user is typing; until it makes a colour, the last one stays. */
  const [draft, setDraft] = useState<string>();

  function type(digits: string): void {
    setDraft(digits);
    const typed = colourFromHex(digits);
    // Digits that make no colour report nothing, and neither do digits that make the colour
    // already there.
    if (typed !== undefined && typed !== value) onChange(typed);
  }

  return (
    <div className={styles.picker}>
      <ColourWheel
        size={size}
        colour={value}
        onColour={(picked) => {
          // Drops the draft first, or the field would go on showing old digits instead of the
          // picked colour.
          setDraft(undefined);
          onChange(picked);
        }}
        onChangeEnd={() => onChangeEnd?.()}
        reportOnRelease={reportOnRelease}
      />
      <div className={styles.code}>
        <ColourCodeField
          value={draft ?? hexOfColour(value)}
          onChange={type}
          onBlur={() => setDraft(undefined)}
        />
      </div>
    </div>
  );
}
