/*
 * Offers each wiring as a small picture with a text, and hands the chosen one to `onChange`. It
 * keeps no choice of its own: the selected wiring comes from the caller, and only its picture has
 * a moving arrow.
 */
import { OptionSelector } from '../../common/choice/OptionSelector';
import { LedPanelWiring } from '../../device/enumerations';
import { messages } from '../../l10n/messages';
import styles from './WiringPicker.module.css';
import { WiringPicture } from './WiringPicture';
import { wiringText } from './wiringText';

/**
 * A function, so that the texts are looked up at each rendering, not once at loading.
 */
const options = () => LedPanelWiring.members.map((value) => ({ value, label: wiringText(value) }));

interface WiringPickerProps {
  wiring: LedPanelWiring | undefined;
  onChange: (wiring: LedPanelWiring) => void;
}

/** All ways to chain the pixels of a panel. */
export const WiringPicker = ({ wiring, onChange }: WiringPickerProps) => (
  <div className={styles.wirings}>
    <OptionSelector
      label={messages.wiring}
      value={wiring}
      options={options()}
      onChange={onChange}
      renderOption={({ value }, isSelected) => (
        <WiringPicture wiring={value} isMoving={isSelected} />
      )}
    />
  </div>
);
