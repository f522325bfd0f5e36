import { PressableArea } from '../../common/button/PressableArea';
import type { IconComponent } from '../../common/icon/icons';
import styles from './pictures.module.css';

interface PickAreaProps {
  icon: IconComponent;
  label: string;
  onPress: () => void;
}

/** The first thing to do where nothing has been chosen yet. */
export const PickArea = ({ icon: Icon, label, onPress }: PickAreaProps) => (
  <PressableArea className={styles.pick} onPress={onPress}>
    <Icon aria-hidden />
    <span>{label}</span>
  </PressableArea>
);
