/*
 * Shows the inks of a pen as swatches, to be chosen or mixed. A tap chooses an ink, while a long
 * press, or a tap on the one already selected, opens a picker for a single color or a sheet for a
 * gradient. The result goes back to the pen under the ink's place in the whole list, which both
 * rows share.
 */
import { observer } from 'mobx-react-lite';
import type { Argb } from '../../base/color';
import { ColorMixer } from '../../common/color/ColorMixer';
import { GradientStopStrip } from '../../common/color/GradientStopStrip';
import { nameOfColor } from '../../common/color/nameOfColor';
import { Swatch } from '../../common/color/Swatch';
import { showColorPicker } from '../../common/color/showColorPicker';
import { EditIcon } from '../../common/icon/icons';
import { showValueSheet } from '../../common/sheet/ValueSheet';
import { shortListText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import type { Ink } from './board/Sketch';
import styles from './InkRows.module.css';
import type { Pen } from './Pen';

/**
 * A single color becomes a list of one, so both kinds can be named and mixed alike.
 */
const colorsOf = ({ color, gradient }: Ink) => gradient?.map((stop) => stop.color) ?? [color];

/** All colors one tap away: single ones, and such that change along a line. The chosen one can be mixed anew. */
export const InkRows = observer(({ pen }: { pen: Pen }) => {
  const { inks, chosen, tool } = pen;

  async function mix(place: number, ink: Ink): Promise<void> {
    const colors = ink.gradient
      ? await mixGradient(colorsOf(ink))
      : [await showColorPicker(messages.editColor, ink.color)];
    // A cancelled picker leaves a list holding undefined, a cancelled sheet no list at all. Both
    // stop here.
    if (colors && colors[0] !== undefined) pen.mix(place, colors as Argb[]);
  }

  function swatch(ink: Ink, place: number) {
    // With the eraser or the hand no ink counts as selected, so tapping the chosen one takes up
    // the brush again instead of opening the mixer.
    const isSelected = place === chosen && tool === 'brush';
    const colors = colorsOf(ink);
    const names = colors.map(nameOfColor);
    return (
      <Swatch
        key={place}
        color={ink.color}
        gradient={ink.gradient && colors}
        name={shortListText(isSelected ? [...names, messages.editColor] : names)}
        isSelected={isSelected}
        mark={EditIcon}
        onPress={() => (isSelected ? void mix(place, ink) : pen.choose(place))}
        onLongPress={() => void mix(place, ink)}
      />
    );
  }

  const swatches = inks.map(swatch);
  // Single colors come first, so the first gradient parts the rows: with 8 colors and 4 gradients
  // it is at 8, which gives places 0 to 7 and 8 to 11.
  const firstGradient = inks.findIndex(({ gradient }) => gradient);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div role="group" aria-label={messages.brushColor} className={styles.rows}>
      <div className={styles.row}>{swatches.slice(0, firstGradient)}</div>
      <div className={styles.row}>{swatches.slice(firstGradient)}</div>
    </div>
  );
});

/**
 * Edits the colors one stop at a time. Each change makes a new list, so the ink stays as it was
 * until the sheet returns a value. Which stop was selected is dropped at the end.
 */
async function mixGradient(colors: readonly Argb[]): Promise<readonly Argb[] | undefined> {
  const mixed = await showValueSheet({
    title: messages.editColor,
    initialValue: { colors, selected: 0 },
    content: (value, onChange) => (
      <div className={styles.gradient}>
        <GradientStopStrip
          label={messages.gradient}
          colors={value.colors}
          selectedIndex={value.selected}
          onSelect={(selected) => onChange({ ...value, selected })}
        />
        <ColorMixer
          color={value.colors[value.selected] ?? 0}
          onChange={(color) =>
            onChange({ ...value, colors: value.colors.with(value.selected, color) })
          }
        />
      </div>
    ),
  });
  return mixed?.colors;
}
