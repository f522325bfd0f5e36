/*
 * Lets the user edit a text on the panel: a field for the words, and below it a switch between
 * three groups of settings that share the same props. Typed text goes out through `drag` and comes
 * back as `parameters.text`, so the field holds no copy of its own. `endDrag` closes a step for
 * undo after a blank or when the field loses focus. Meanwhile the latest parameters are
 * remembered, after a pause and again on leaving.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { scrollBehavior } from '../../common/motion/wantsStillness';
import { TextField } from '../../common/text/TextField';
import { messages, type TextKey } from '../../l10n/messages';
import type { Tool } from '../effect/Tool';
import { beginText, rememberText } from './lastText';
import { TextColors } from './TextColors';
import { TextMotion } from './TextMotion';
import { TextStyle } from './TextStyle';
import type { TextNames, TextToolProps } from './TextToolProps';
import styles from './textTool.module.css';

const parts = { textStyle: TextStyle, color: TextColors, motion: TextMotion } as const;
/**
 * The order of the keys in `parts` is the order of the segments, and each key also names its label
 * in `messages`.
 */
const partNames = Object.keys(parts) as (keyof typeof parts & TextKey)[];

const REMEMBERED_AFTER_MS = 1000;

const Controls = observer((props: TextToolProps) => {
  const { animation, panel, drag, endDrag } = props;
  const { parameters } = animation;
  const { text } = parameters;
  // Stays the text from the first render; once the text differs, focus no longer selects it all.
  const [before] = useState(text);
  const [part, setPart] = useState<keyof typeof parts>('textStyle');
  const Part = parts[part];
  const settings = useRef<HTMLDivElement>(null);

  /** Comes into sight: on small phones, there is room for a few rows below the panel. */
  function open(wanted: typeof part): void {
    setPart(wanted);
    settings.current?.scrollIntoView({ behavior: scrollBehavior() });
  }

  const remember = useEffectEvent(() => rememberText(panel.light, parameters));
  useEffect(() => {
    // New parameters clear this timer and start another, so a text is remembered only after a
    // second without changes.
    const waiting = setTimeout(() => rememberText(panel.light, parameters), REMEMBERED_AFTER_MS);
    return () => clearTimeout(waiting);
  }, [panel, parameters]);
  // Leaving within that second clears the timer, so the last change is remembered here. The effect
  // event sees the latest parameters, though this effect runs only once.
  useEffect(() => () => remember(), []);

  function type(typed: string): void {
    drag({ text: typed });
    // Undo takes back one word after the other.
    if (/\s$/.test(typed)) endDrag();
  }

  return (
    <>
      <TextField
        label={messages.enterContent}
        isLabelInside
        rows={2}
        value={text}
        onChange={type}
        onBlur={endDrag}
        error={text.trim() === '' ? messages.textContentCannotBeBlank : undefined}
        // The last text goes with the first letter that is typed.
        selectsOnFocus={text === before}
      />
      <div ref={settings} className={styles.part}>
        <SegmentedSwitch
          label={messages.textAndStyle}
          isWide
          value={part}
          segments={partNames.map((value) => ({ value, label: messages[value] }))}
          onChange={open}
        />
        <Part {...props} />
      </div>
    </>
  );
});

/** Letters that move. */
export const textTool: Tool<TextNames> = {
  edits: ['DotMatrixText', 'Text'],
  Controls,
  begin: beginText,
  layersAbove: 1,
};
