/*
 * Sets weight, slant and size of a text and, for one of the two kinds of text, a font with even
 * letters. Weight and font depend on each other, because a bold font makes a text bold even
 * without the bold flag.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { BoldIcon, EvenLettersIcon, ItalicIcon } from '../../common/icon/icons';
import { SliderRow } from '../../common/slider/SliderRow';
import { messages } from '../../l10n/messages';
import type { TextToolProps } from './TextToolProps';
import { textSizes } from './textSizes';
import styles from './textTool.module.css';

/** Fonts by their names in documents. One of them is always bold. */
const BOLD = 'SongBold';
const EVEN = 'unifont';

export const TextStyle = observer(({ animation, change, drag, endDrag }: TextToolProps) => {
  const { fontSize, fontFamily, bold, italic } = animation.parameters;
  // The range depends on the kind of text. A stored size outside it is only shown at the nearest
  // end; the document keeps its own until the slider is moved.
  const [smallest, largest] = textSizes[animation.name];
  const isEven = fontFamily === EVEN;
  const isBold = bold || fontFamily === BOLD;
  // For 'Text' the last entry is `false`, which the rendering below skips.
  const buttons = [
    {
      icon: BoldIcon,
      label: messages.bold,
      isOn: isBold,
      // With 'SongBold', clearing the flag alone would leave the text bold, so the font goes as
      // well. Even letters are kept, as their font doesn't count as bold.
      press: () => change({ bold: !isBold, ...(!isEven && { fontFamily: undefined }) }),
    },
    {
      icon: ItalicIcon,
      label: messages.italic,
      isOn: italic,
      press: () => change({ italic: !italic }),
    },
    animation.name === 'DotMatrixText' && {
      icon: EvenLettersIcon,
      label: messages.evenLetters,
      isOn: isEven,
      // There is one font at a time: this replaces 'SongBold', after which only the flag decides
      // about bold.
      press: () => change({ fontFamily: isEven ? undefined : EVEN }),
    },
  ];
  return (
    <>
      <div className={styles.row}>
        <span>{messages.fontStyle}</span>
        <div className={styles.buttons}>
          {buttons.map(
            (button) =>
              button && (
                <IconButton
                  key={button.label}
                  label={button.label}
                  aria-pressed={button.isOn}
                  className={styles.button}
                  onPress={button.press}
                >
                  <button.icon />
                </IconButton>
              ),
          )}
        </div>
      </div>
      <SliderRow
        label={messages.fontSize}
        minimum={smallest}
        maximum={largest}
        value={Math.min(largest, Math.max(smallest, fontSize))}
        onChange={(size) => drag({ fontSize: size })}
        onChangeEnd={endDrag}
      />
    </>
  );
});
