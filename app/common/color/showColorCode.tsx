/*
 * Asks for a color in a floating sheet, typed as six digits or set through the RGB fields, and
 * answers with a full-strength color and a separate brightness. The sheet holds nothing but the
 * code string. CodeField derives its previews from that string through read, and the same read
 * turns the confirmed string into the answer, so both agree.
 */
import {
  BLACK,
  colorFromHex,
  colorFromHsv,
  cssColor,
  hexOfColor,
  hsvFromColor,
} from '../../base/color';
import { messages } from '../../l10n/messages';
import type { Asked } from '../overlay/openModal';
import { showFloatingSheet } from '../sheet/showSheet';
import { ValueSheet } from '../sheet/ValueSheet';
import { percentText } from '../slider/percentText';
import { ColorCodeField } from './ColorCodeField';
import { type ColorCode, codeOf } from './colorCode';
import { RgbFields } from './RgbFields';
import styles from './showColorCode.module.css';

/** A dark color stands for a full one that is dimmed. */
function read(code: string): ColorCode {
  // A code that is still being typed counts as none, so the previews show black at brightness 0
  // until the sixth digit.
  const typed = code.length === 6 ? colorFromHex(code) : undefined;
  if (typed === undefined) return { color: BLACK, brightness: 0 };
  const hsv = hsvFromColor(typed);
  // Hue and saturation stay and the value moves into brightness: 800000 becomes FF0000 at 128/255,
  // about 0.5.
  return { color: colorFromHsv({ ...hsv, value: 1 }), brightness: hsv.value };
}

/** Asks for a color as six digits, and shows what they stand for. */
export function showColorCode(current: ColorCode): Asked<ColorCode> {
  const start = codeOf(current);
  const asked = showFloatingSheet<string>((close) => (
    <ValueSheet
      title={messages.editColor}
      initialValue={start}
      isValid={(code) => code.length === 6 && code !== start}
      content={(code, onChange) => <CodeField code={code} onChange={onChange} />}
      close={close}
    />
  ));
  // An undefined answer is passed on as it is, since read would turn it into black.
  const answer = asked.then((code) => (code === undefined ? undefined : read(code)));
  // The promise that then returns has no close of its own, so it is attached again and forwards to
  // the sheet.
  return Object.assign(answer, { close: () => asked.close() });
}

function CodeField({ code, onChange }: { code: string; onChange: (code: string) => void }) {
  const { color, brightness } = read(code);
  return (
    <div className={styles.field}>
      <figure className={styles.preview}>
        <span className={styles.disc} style={{ background: cssColor(color) }} />
        <figcaption>{messages.color}</figcaption>
      </figure>
      <figure className={styles.preview}>
        <span className={styles.disc}>{percentText(brightness)}</span>
        <figcaption>{messages.brightness}</figcaption>
      </figure>
      <div className={styles.text}>
        <ColorCodeField autoFocus value={code} onChange={onChange} />
      </div>
      <RgbFields
        color={colorFromHex(code) ?? BLACK}
        onChange={(typed) => onChange(hexOfColor(typed))}
      />
    </div>
  );
}
