/*
 * Lets people choose the color of a text and of what is behind it, each in a row of swatches. A
 * tap on another color stores it with `change`; a tap on the chosen one opens or closes a mixer
 * below the row, which reports through `drag` and `endDrag`. Gradients stand in the text row only
 * and take precedence over the plain color, which stays stored meanwhile.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type Argb, BLACK, BLUE, CYAN, GREEN, MAGENTA, RED, WHITE, YELLOW } from '../../base/color';
import { ColorMixer, type ColorMixerProps } from '../../common/color/ColorMixer';
import { nameOfColor } from '../../common/color/nameOfColor';
import { Swatch } from '../../common/color/Swatch';
import { EditIcon } from '../../common/icon/icons';
import { scrollBehavior } from '../../common/motion/wantsStillness';
import { shortListText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import { textGradients } from '../../panel/animations/text/textGradients';
import type { TextParams } from '../../panel/animations/text/textSettings';
import type { TextToolProps } from './TextToolProps';
import styles from './textTool.module.css';

/**
 * A text color that isn't among these, such as black, still gets a swatch: `withMixed` puts it
 * first, which makes eight instead of seven.
 */
const letters = [WHITE, RED, YELLOW, GREEN, CYAN, BLUE, MAGENTA];
/**
 * Black has to be among these, as it is both the default and the way to remove a background.
 */
const backgrounds = [BLACK, RED, YELLOW, GREEN, CYAN, BLUE, WHITE];

/** What somebody has mixed stands before the ready colors. */
const withMixed = (ready: readonly Argb[], color: Argb) =>
  ready.includes(color) ? ready : [color, ...ready];

export const TextColors = observer((props: TextToolProps) => {
  const { animation, change, drag, endDrag } = props;
  const { color, gradientId, backgroundColor = BLACK } = animation.parameters;
  // No gradient becomes index -1, which no array has, so the lookup gives undefined. An id beyond
  // the end of the list counts as plain, too.
  const isPlain = textGradients[gradientId ?? -1] === undefined;
  // One state for both rows, so opening one mixer closes the other. Choosing a gradient only hides
  // the text mixer: it is back once a plain color is chosen.
  const [mixed, setMixed] = useState<'text' | 'background'>();
  // Black is stored as no background at all, and the default above turns that into black again for
  // display.
  const behind = (chosen: Argb) => ({ backgroundColor: chosen === BLACK ? undefined : chosen });
  // Both mixers differ only in the parameters that a color is turned into, which `settingsFor`
  // decides.
  const mixer = (shown: Argb, settingsFor: (color: Argb) => Partial<TextParams>) => (
    <Mixer color={shown} onChange={(next) => drag(settingsFor(next))} onChangeEnd={endDrag} />
  );
  return (
    <>
      <ColorRow
        title={messages.textColor}
        colors={withMixed(letters, color)}
        selected={isPlain ? color : undefined}
        onChoose={(chosen) => change({ color: chosen, gradientId: undefined })}
        onMix={() => setMixed(mixed === 'text' ? undefined : 'text')}
      >
        {textGradients.map((gradient, id) => (
          <Swatch
            key={gradient.join()}
            color={gradient[0] as Argb}
            gradient={gradient}
            name={shortListText([...new Set(gradient.map(nameOfColor))])}
            isSelected={gradientId === id}
            onPress={() => change({ gradientId: id })}
          />
        ))}
      </ColorRow>
      {mixed === 'text' && isPlain && mixer(color, (next) => ({ color: next }))}
      <ColorRow
        title={messages.backgroundColor}
        colors={withMixed(backgrounds, backgroundColor)}
        selected={backgroundColor}
        onChoose={(chosen) => change(behind(chosen))}
        onMix={() => setMixed(mixed === 'background' ? undefined : 'background')}
      />
      {mixed === 'background' && mixer(backgroundColor, behind)}
    </>
  );
});

/** Comes into sight when it is opened: below the panel, there is room for a part of the tools only. */
function Mixer(props: ColorMixerProps) {
  const place = useRef<HTMLDivElement>(null);
  // Runs once per mounting. As a mixer is rendered only while it is open, each opening scrolls
  // anew, but dragging a color doesn't.
  useEffect(() => place.current?.scrollIntoView({ behavior: scrollBehavior() }), []);
  return (
    <div ref={place} className={styles.mixer}>
      <ColorMixer {...props} />
    </div>
  );
}

interface ColorRowProps {
  title: string;
  /**
   * No color may be in here twice, since it serves as the key of its swatch.
   */
  colors: readonly Argb[];
  /**
   * Nothing while a gradient is in use. No plain color is marked then, so the first tap on one
   * chooses it instead of opening the mixer.
   */
  selected: Argb | undefined;
  onChoose: (color: Argb) => void;
  /** The chosen color was tapped once more, to be mixed anew. */
  onMix: () => void;
  /**
   * Further swatches after the colors, in the same group for screen readers.
   */
  children?: ReactNode;
}

function ColorRow({ title, colors, selected, onChoose, onMix, children }: ColorRowProps) {
  return (
    <>
      <h3 className={styles.title}>{title}</h3>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend */}
      <div role="group" aria-label={title} className={styles.colors}>
        {colors.map((color) => {
          const isSelected = color === selected;
          // The chosen swatch also names editing, because a tap on it does something else than on
          // the others.
          const name = nameOfColor(color);
          return (
            <Swatch
              key={color}
              color={color}
              name={isSelected ? shortListText([name, messages.editColor]) : name}
              isSelected={isSelected}
              mark={EditIcon}
              onPress={() => (isSelected ? onMix() : onChoose(color))}
            />
          );
        })}
        {children}
      </div>
    </>
  );
}
