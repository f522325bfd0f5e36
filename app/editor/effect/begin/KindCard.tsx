import type { CSSProperties } from 'react';
import { PressableArea } from '../../../common/button/PressableArea';
import type { IconComponent } from '../../../common/icon/icons';
import styles from './KindCard.module.css';

export interface KindCardProps {
  icon: IconComponent;
  /** In degrees: the color that people find it by again. */
  hue: number;
  title: string;
  detail: string;
  onPress: () => void;
}

/** One kind of effect to begin with. */
export const KindCard = ({ icon: Icon, hue, title, detail, onPress }: KindCardProps) => (
  <PressableArea
    className={styles.card}
    style={{ '--hue': hue } as CSSProperties}
    onPress={onPress}
  >
    <span className={styles.icon} aria-hidden="true">
      <Icon />
    </span>
    <span className={styles.texts}>
      <span className={styles.title}>{title}</span>
      <span className={styles.detail}>{detail}</span>
    </span>
  </PressableArea>
);
