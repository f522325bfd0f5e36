/*
 * Asks for a colour as six digits in a floating sheet and answers with a full-strength colour and
 * its brightness. The two are merged into one code when the sheet opens and split again by read,
 * both for the live previews and for the answer. While the sheet is open, the code string is its
 * only value.
 */
import {
  type Argb,
  black,
  colorFromHsv,
  colourFromHex,
  cssColour,
  hexOfColour,
  hsvFromColor,
} from '../../base/colour';
import { messages } from '../../l10n/messages';
import type { Asked } from '../overlay/openModal';
import { showFloatingSheet } from '../sheet/showSheet';
import { ValueSheet } from '../sheet/ValueSheet';
import { percentText } from '../slider/percentText';
import { ColourCodeField } from './ColourCodeField';
import styles from './showColourCode.module.css';

export interface ColourCode {
  /** At full strength. */
  colour: Argb;
  /** 0 to 1. */
  brightness: number;
}

/** A dark colour stands for a full one that is dimmed. */
function read(code: string): ColourCode {
  // Fewer than six digits count as no colour yet and give black at brightness 0.
  const typed = code.length === 6 ? colourFromHex(code) : undefined;
  if (typed === undefined) return { colour: black, brightness: 0 };
  const hsv = hsvFromColor(typed);
  // Raises the value to 1 and keeps hue and saturation: 400000 becomes FF0000 at 64/255, about
  // 0.25.
  return { colour: colorFromHsv({ ...hsv, value: 1 }), brightness: hsv.value };
}

/** Asks for a colour as six digits, and shows what they stand for. */
export function showColourCode({ colour, brightness }: ColourCode): Asked<ColourCode> {
  // Puts the brightness back in as the value, the reverse of read. The result is also what isValid
  // compares with, so an unchanged code isn't valid.
  const start = hexOfColour(colorFromHsv({ ...hsvFromColor(colour), value: brightness }));
  const asked = showFloatingSheet<string>((close) => (
    <ValueSheet
      title={messages.editColor}
      initialValue={start}
      isValid={(code) => code.length === 6 && code !== start}
      content={(code, onChange) => <CodeField code={code} onChange={onChange} />}
      close={close}
    />
  ));
  // Undefined means no answer and must stay so, as callers use it to keep their old colour.
  const answer = asked.then((code) => (code === undefined ? undefined : read(code)));
  // Asked needs a close besides the promise, and then returns a bare promise, so close is added
  // here.
  return Object.assign(answer, { close: () => asked.close() });
}

function CodeField({ code, onChange }: { code: string; onChange: (code: string) => void }) {
  // Read anew at each render, so both previews follow every digit.
  const { colour, brightness } = read(code);
  return (
    <div className={styles.field}>
      <figure className={styles.preview}>
        <span className={styles.disc} style={{ background: cssColour(colour) }} />
        <figcaption>{messages.color}</figcaption>
      </figure>
      <figure className={styles.preview}>
        <span className={styles.disc}>{percentText(brightness)}</span>
        <figcaption>{messages.brightness}</figcaption>
      </figure>
      <div className={styles.text}>
        <ColourCodeField autoFocus value={code} onChange={onChange} />
      </div>
    </div>
  );
}
