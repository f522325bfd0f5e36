import { useState } from 'react';
import { type Argb, colorFromHex, hexOfColor } from '../../base/color';
import { ColorCodeField } from './ColorCodeField';

export interface ColorDigitsProps {
  color: Argb;
  onChange: (color: Argb) => void;
}

/** A color as its six digits, beside other ways to pick it. */
export function ColorDigits({ color, onChange }: ColorDigitsProps) {
  /** What is being typed; until it makes a color, the last one stays. */
  const [draft, setDraft] = useState<{ digits: string; color: Argb }>();

  function type(digits: string): void {
    const typed = colorFromHex(digits) ?? color;
    setDraft({ digits, color: typed });
    if (typed !== color) onChange(typed);
  }

  // Another color has been picked meanwhile.
  const isTyping = draft?.color === color;
  return (
    <ColorCodeField
      value={isTyping ? draft.digits : hexOfColor(color)}
      onChange={type}
      onBlur={() => setDraft(undefined)}
    />
  );
}
