import { Button } from '../../../common/button/Button';
import { messages } from '../../../l10n/messages';
import styles from './OnOffButtons.module.css';

export interface OnOffButtonsProps {
  /** What is switched. */
  name: string;
  onSwitch: (on: boolean) => void;
}

/** For several channels at once, of which some may be on: a switch would have to choose. */
export const OnOffButtons = ({ name, onSwitch }: OnOffButtonsProps) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
  <div className={styles.buttons} role="group" aria-label={name}>
    <Button kind="secondary" isCompact onPress={() => onSwitch(true)}>
      {messages.on}
    </Button>
    <Button kind="secondary" isCompact onPress={() => onSwitch(false)}>
      {messages.off}
    </Button>
  </div>
);
