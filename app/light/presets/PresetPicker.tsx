/*
 * Draws a row of preset chips and, below it, the means to change them: a temperature slider for
 * whites, or a color wheel once editing has begun. The state is held by PresetsModel; both
 * components observe it and hand presses and drags back to its methods. A tap on a chip applies
 * that preset, except that the selected one opens the editor while nothing is being edited. The
 * slider is there without editing too, and then changes the light but no preset.
 */
import { observer } from 'mobx-react-lite';
import { type Argb, hsvFromColor } from '../../base/color';
import { IconButton } from '../../common/button/IconButton';
import { ColorChipRow } from '../../common/color/ColorChipRow';
import { ColorWheelWithHex } from '../../common/color/ColorWheelWithHex';
import { GradientStopStrip } from '../../common/color/GradientStopStrip';
import { nameOfColor } from '../../common/color/nameOfColor';
import { EditIcon, ResetIcon } from '../../common/icon/icons';
import { TemperatureSlider } from '../../common/slider/TemperatureSlider';
import { shortListText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import { ColorsChip } from './ColorsChip';
import styles from './PresetPicker.module.css';
import type { PresetsModel } from './PresetsModel';

/** Seen as colors, the coldest would be cyan. */
function nameOfWhite(white: Argb): string {
  const { hue, saturation } = hsvFromColor(white);
  // Hue says little about a color this pale, so it is checked only after saturation.
  if (saturation < 0.15) return messages.white;
  // An orange white such as 0xffffc880 has a hue near 34 and counts as warm, a bluish one such as
  // 0xffc8dcff has one near 218 and counts as cold.
  return hue < 120 ? messages.warmWhiteLight : messages.coldWhiteLight;
}

/** Colors at hand for what the light plays. A tap gives them to the light, and each can be changed. */
export const PresetPicker = observer(({ model }: { model: PresetsModel }) => {
  const { presets, selected, isWhite, edited } = model;
  // The preset in hand wins over the one the light matches: of two presets with equal colors,
  // selected finds only the first. With 'played' in hand selected is -1, unless the colors have
  // come to equal a preset, so no chip is marked.
  const shown = typeof edited === 'number' ? edited : selected;
  return (
    <div className={styles.picker}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend */}
      <div role="group" aria-label={messages.color} className={styles.row}>
        {presets.map((colors, index) => (
          <ColorsChip
            // biome-ignore lint/suspicious/noArrayIndexKey: a preset is its place; colors repeat
            key={index}
            label={shortListText([
              `${index + 1}`,
              ...colors.map(isWhite ? nameOfWhite : nameOfColor),
            ])}
            colors={colors}
            isGradient={model.isGradient}
            isSelected={index === shown}
            // A tap on what the light shows already means that people want to change something about it.
            onPress={() =>
              index === selected && edited === undefined
                ? model.toggleEditing()
                : model.apply(index)
            }
          />
        ))}
        {model.canReset && (
          <IconButton label={messages.resetColors} onPress={() => model.reset()}>
            <ResetIcon />
          </IconButton>
        )}
        <IconButton
          label={messages.edit}
          aria-pressed={edited !== undefined}
          className={styles.tool}
          onPress={() => model.toggleEditing()}
        >
          <EditIcon />
        </IconButton>
      </div>
      {isWhite && (
        <TemperatureSlider
          label={messages.colorTemperature}
          value={model.temperature}
          reportOnRelease={model.tabs.light.isSlow}
          onChange={(temperature) => model.setTemperature(temperature)}
        />
      )}
      {!isWhite && edited !== undefined && (
        <EditedColors model={model} colors={model.editedColors} />
      )}
    </div>
  );
});

const WHEEL_SIZE = 200;

/**
 * Gradients get a strip of stops, sets of several colors get chips, and a single color needs the
 * wheel alone. As an observer of its own, it redraws for another chosen color without the row of
 * presets.
 */
const EditedColors = observer(
  ({ model, colors }: { model: PresetsModel; colors: readonly Argb[] }) => {
    const { isGradient, editedColor } = model;
    // The index counts the colors shown, not the places in the stored set. Where a matrix effect
    // uses only the first and third, index 1 stands for place 2, which the model works out.
    const choose = (index: number) => model.chooseColor(index);
    const label = messages.editColor;
    return (
      <>
        {isGradient && (
          <GradientStopStrip
            label={label}
            colors={colors}
            selectedIndex={editedColor}
            onSelect={choose}
          />
        )}
        {!isGradient && colors.length > 1 && (
          <ColorChipRow
            label={label}
            chips={colors.map((color, index) => ({
              color,
              label: model.slotNames[index] ?? '',
              isDisabled: !model.isUsed(index),
            }))}
            selectedIndex={editedColor}
            onSelect={choose}
          />
        )}
        <div className={styles.wheel}>
          <ColorWheelWithHex
            size={WHEEL_SIZE}
            value={colors[editedColor] ?? 0}
            reportOnRelease={model.tabs.light.isSlow}
            onChange={(color) => model.setColor(color)}
          />
        </div>
      </>
    );
  },
);
