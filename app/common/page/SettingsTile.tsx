import type { ReactNode } from 'react';
import { PressableArea } from '../button/PressableArea';
import { ForwardIcon, type IconComponent } from '../icon/icons';
import { NewsDot } from '../notice/NewsDot';
import styles from './SettingsTile.module.css';

export interface SettingsTileProps {
  icon?: IconComponent;
  /** In place of an icon, where one looks like the other by name. */
  picture?: ReactNode;
  title: ReactNode;
  /** Says what new things it leads to; a dot stands for them. */
  news?: string | undefined;
  subtitle?: ReactNode;
  /** The current value as a text, or a switch; that needs a tile without `onPress`. */
  trailing?: ReactNode;
  onPress?: () => void;
  isDisabled?: boolean;
  /** For what can't be undone. */
  isDanger?: boolean;
}

/** One row of settings. It shows that it leads on when it can be pressed. */
export function SettingsTile({
  icon: Icon,
  picture,
  title,
  news,
  subtitle,
  trailing,
  onPress,
  isDisabled = false,
  isDanger = false,
}: SettingsTileProps) {
  const isPlainValue = typeof trailing === 'string' && subtitle === undefined;
  const content = (
    <>
      {Icon && (
        <span className={styles.icon} aria-hidden="true">
          <Icon />
        </span>
      )}
      {picture && <span className={styles.picture}>{picture}</span>}
      <span className={styles.main} data-value={isPlainValue || undefined}>
        <span className={styles.texts}>
          <span className={styles.title}>
            {title}
            {news !== undefined && ' '}
            {news !== undefined && <NewsDot label={news} />}
          </span>
          {subtitle !== undefined && <span className={styles.subtitle}>{subtitle}</span>}
        </span>
        {trailing !== undefined && <span className={styles.trailing}>{trailing}</span>}
      </span>
    </>
  );
  const className = isDanger ? `${styles.tile} ${styles.danger}` : styles.tile;
  const marks = { 'data-icon': Icon ? true : undefined };

  if (!onPress) {
    return (
      <div className={className} data-disabled={isDisabled || undefined} {...marks}>
        {content}
      </div>
    );
  }
  return (
    <PressableArea
      className={className}
      pressedScale={1}
      pressedOpacity={1}
      isDisabled={isDisabled}
      onPress={onPress}
      {...marks}
    >
      {content}
      {!isDanger && <ForwardIcon className={styles.chevron} aria-hidden="true" />}
    </PressableArea>
  );
}
