import { type Argb, BLACK, BLUE, GREEN, RED, WHITE, YELLOW } from '../../base/color';
import { IconButton } from '../../common/button/IconButton';
import { Swatch } from '../../common/color/Swatch';
import { LightOffIcon } from '../../common/icon/icons';
import { messages, type TextKey } from '../../l10n/messages';
import styles from './Palette.module.css';

export interface PaletteProps {
  color: Argb | undefined;
  onChange: (color: Argb) => void;
  /** Leads to all other colors. */
  onMore?: () => void;
}

const colors: readonly (readonly [Argb, TextKey])[] = [
  [RED, 'red'],
  [YELLOW, 'yellow'],
  [GREEN, 'green'],
  [BLUE, 'blue'],
  [WHITE, 'white'],
];

/** The colors that are needed most, one tap away; a gap between colors is one without light. */
export function Palette({ color, onChange, onMore }: PaletteProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div role="group" aria-label={messages.color} className={styles.palette}>
      {colors.map(([each, name]) => (
        <Swatch
          key={name}
          color={each}
          name={messages[name]}
          isSelected={each === color}
          onPress={() => onChange(each)}
        />
      ))}
      <IconButton
        label={messages.noLight}
        aria-pressed={color === BLACK}
        onPress={() => onChange(BLACK)}
      >
        <span className={styles.dark}>
          <LightOffIcon />
        </span>
      </IconButton>
      {onMore && (
        <IconButton label={messages.editColor} onPress={onMore}>
          <span className={styles.any} />
        </IconButton>
      )}
    </div>
  );
}
