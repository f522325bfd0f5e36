import { PressableArea } from '../../common/button/PressableArea';
import { ExpandIcon } from '../../common/icon/icons';
import { showActionSheet } from '../../common/sheet/showActionSheet';
import type { Effect } from '../../device/families/FamilyDescription';
import { effectText } from '../../l10n/effectText';
import { messages } from '../../l10n/messages';
import styles from './OwnEffectsView.module.css';

export interface StylePickerProps {
  styles: readonly Effect[];
  chosen: Effect | undefined;
  onChoose: (style: Effect) => void;
}

/** What the colors do: stand still, run, breathe. */
export function StylePicker({ styles: choices, chosen, onChoose }: StylePickerProps) {
  const name = chosen ? effectText(chosen.name) : '';
  return (
    <PressableArea
      className={styles.style}
      label={`${messages.effect}: ${name}`}
      onPress={() =>
        void showActionSheet(
          choices.map((style) => ({
            label: effectText(style.name),
            onSelect: () => onChoose(style),
          })),
          { title: messages.effect },
        )
      }
    >
      <span>{name}</span>
      <ExpandIcon aria-hidden="true" />
    </PressableArea>
  );
}
