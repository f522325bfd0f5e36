import type { CSSProperties, ReactNode, RefObject } from 'react';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea, type PressableAreaProps } from '../../../common/button/PressableArea';
import { MoreIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import styles from './KeptRow.module.css';

/** People find a scene again by its color before they have read its name. */
const hues = [0, 340, 291, 262, 231, 207, 199, 187, 174, 122, 88, 14, 66, 46, 36, 16, 200];

export interface KeptFactsProps {
  id: number;
  /** The row's place in the list, or a sign for what it is. */
  leading: ReactNode;
  name: string;
  detail?: ReactNode;
  trailing?: ReactNode;
}

/** By what people tell scenes and playlists apart. */
export const KeptFacts = ({ id, leading, name, detail, trailing }: KeptFactsProps) => (
  <>
    <span className={styles.badge} style={{ '--hue': hues[id % hues.length] } as CSSProperties}>
      {leading}
    </span>
    <span className={styles.main}>
      <span className={styles.texts}>
        <span className={styles.name}>{name}</span>
        {detail !== undefined && <span className={styles.detail}>{detail}</span>}
      </span>
      {trailing !== undefined && <span className={styles.trailing}>{trailing}</span>}
    </span>
  </>
);

export interface KeptRowProps
  extends KeptFactsProps,
    Pick<PressableAreaProps, 'onPress' | 'aria-pressed'> {
  ref?: RefObject<HTMLDivElement | null> | null;
  /** The node plays it now. */
  isPlaying?: boolean;
  /** Holding the row moves it to another place in the list. */
  isMovable?: boolean;
  /** Opens a menu of what can be done with the scene or playlist: by the dots, and by holding the row. */
  onMenu?: (() => void) | undefined;
}

/** A scene or a playlist that a node keeps. */
export const KeptRow = ({
  ref = null,
  id,
  leading,
  name,
  detail,
  trailing,
  isPlaying = false,
  isMovable = false,
  onMenu,
  ...area
}: KeptRowProps) => (
  <div ref={ref} className={styles.row} data-playing={isPlaying || undefined}>
    <PressableArea
      {...area}
      className={styles.area}
      pressedScale={1}
      onLongPress={isMovable ? undefined : onMenu}
      {...(isPlaying && { 'aria-current': true })}
    >
      <KeptFacts {...{ id, leading, name, detail, trailing }} />
    </PressableArea>
    {onMenu && (
      <IconButton label={messages.optionsOf(name)} className={styles.menu} onPress={onMenu}>
        <MoreIcon />
      </IconButton>
    )}
  </div>
);
