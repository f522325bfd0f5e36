import type { CSSProperties, ReactNode } from 'react';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea, type PressableAreaProps } from '../../../common/button/PressableArea';
import { MoreIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import styles from './KeptRow.module.css';

/** People find a scene again by its color before they have read its name. */
const hues = [0, 340, 291, 262, 231, 207, 199, 187, 174, 122, 88, 14, 66, 46, 36, 16, 200];

export interface KeptRowProps extends Pick<PressableAreaProps, 'onPress' | 'aria-pressed'> {
  id: number;
  /** Its place in the list, or a sign for what it is. */
  leading: ReactNode;
  name: string;
  detail: ReactNode;
  trailing?: ReactNode;
  /** The node plays it now. */
  isPlaying?: boolean;
  /** What can be done with it: behind its dots, and when it is held. */
  onMenu?: (() => void) | undefined;
}

/** A scene or a playlist that a node keeps. */
export const KeptRow = ({
  id,
  leading,
  name,
  detail,
  trailing,
  isPlaying = false,
  onMenu,
  ...area
}: KeptRowProps) => (
  <div
    className={styles.row}
    data-playing={isPlaying || undefined}
    style={{ '--hue': hues[id % hues.length] } as CSSProperties}
  >
    <PressableArea
      {...area}
      className={styles.area}
      pressedScale={1}
      onLongPress={onMenu}
      {...(isPlaying && { 'aria-current': true })}
    >
      <span className={styles.badge}>{leading}</span>
      <span className={styles.main}>
        <span className={styles.texts}>
          <span className={styles.name}>{name}</span>
          <span className={styles.detail}>{detail}</span>
        </span>
        {trailing !== undefined && <span className={styles.trailing}>{trailing}</span>}
      </span>
    </PressableArea>
    {onMenu && (
      <IconButton label={messages.optionsOf(name)} className={styles.menu} onPress={onMenu}>
        <MoreIcon />
      </IconButton>
    )}
  </div>
);
