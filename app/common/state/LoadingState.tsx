import type { CSSProperties } from 'react';
import { messages } from '../../l10n/firstMessages';
import styles from './LoadingState.module.css';

export interface LoadingStateProps {
  /** How many shapes stand in for what is coming, and how high they are. */
  count?: number;
  height?: number;
  /** In two columns, as cards come. */
  isGrid?: boolean;
}

/** In the place of a list while it loads: the shapes of what is coming. */
export function LoadingState({ count = 5, height = 64, isGrid = false }: LoadingStateProps) {
  return (
    <div
      role="status"
      aria-label={messages.loading}
      className={isGrid ? `${styles.list} ${styles.grid}` : styles.list}
    >
      {Array.from({ length: count }, (_, position) => (
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: the shapes are all alike
          key={position}
          className={styles.item}
          style={{ '--height': `${height}px`, '--position': position } as CSSProperties}
        />
      ))}
    </div>
  );
}
