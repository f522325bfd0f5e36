import type { CSSProperties } from 'react';
import { PressableArea } from '../button/PressableArea';
import type { IconComponent } from '../icon/icons';
import { NewsDot } from '../notice/NewsDot';
import { useSelectedInSight } from '../scroll/useSelectedInSight';
import styles from './TabBar.module.css';

export interface TabBarItem<Key extends string> {
  key: Key;
  label: string;
  icon?: IconComponent;
  /** Something there is new. */
  hasNews?: boolean;
}

export interface TabBarProps<Key extends string> {
  /** Names the bar for those who hear it. */
  label: string;
  items: readonly TabBarItem<Key>[];
  selected: Key;
  onSelect: (key: Key) => void;
}

/**
 * Switches between the views of a page: with icons in the page's footer, as words in its header.
 * The page shows the view itself.
 */
export function TabBar<Key extends string>({ label, items, selected, onSelect }: TabBarProps<Key>) {
  const hasIcons = items.some((item) => item.icon);
  const bar = useSelectedInSight<HTMLElement>(selected);
  return (
    <nav
      ref={bar}
      aria-label={label}
      className={hasIcons ? styles.bar : `${styles.bar} ${styles.words}`}
    >
      {items.map(({ key, label: text, icon: Icon, hasNews }) => (
        <PressableArea
          key={key}
          className={styles.tab}
          data-tab={key}
          {...(key === selected && { 'aria-current': 'page' })}
          onPress={() => onSelect(key)}
        >
          {Icon && (
            <span className={styles.icon} aria-hidden="true">
              <Icon />
              {hasNews && <NewsDot isOnIcon />}
            </span>
          )}
          <span className={styles.label} style={{ '--letters': text.length } as CSSProperties}>
            {text}
          </span>
        </PressableArea>
      ))}
    </nav>
  );
}
