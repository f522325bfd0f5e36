/*
 * Draws a manual as a pressable card with picture, title and, unless it is small, its description.
 */
import type { ManualEntry } from '../../cloud/manualRecords';
import { PressableArea } from '../../common/button/PressableArea';
import { ManualIcon } from '../../common/icon/icons';
import { NetworkPicture } from '../../common/picture/NetworkPicture';
import styles from './ManualCard.module.css';

export interface ManualCardProps {
  manual: ManualEntry;
  /** In a row, with nothing but its name. */
  isSmall?: boolean;
  onPress: () => void;
}

/**
 * The picture has an empty label because the title beside it already names the manual. The small
 * look adds a class to the usual one, so it builds on the styles of the large card.
 */
export const ManualCard = ({ manual, isSmall = false, onPress }: ManualCardProps) => (
  <PressableArea
    className={isSmall ? `${styles.card} ${styles.small}` : styles.card}
    onPress={onPress}
  >
    <span className={styles.picture}>
      <NetworkPicture address={manual.image} label="" fit="contain" fallback={<ManualIcon />} />
    </span>
    <span className={styles.title}>{manual.title}</span>
    {!isSmall && <span className={styles.description}>{manual.description}</span>}
  </PressableArea>
);
