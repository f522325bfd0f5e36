import type { ReactNode } from 'react';
import type { Argb } from '../../../base/color';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { MoreIcon } from '../../../common/icon/icons';
import { cardWash } from '../../../common/page/cardWash';
import { messages } from '../../../l10n/messages';
import styles from './SlotCard.module.css';

export interface SlotCardProps {
  name: string;
  detail?: ReactNode;
  /** What it shows; none while it is dark. */
  colors?: readonly Argb[];
  /** Nothing was put into it yet. */
  isEmpty?: boolean;
  /** `tile`: two stand side by side. `row`: what switches it stands beside its name. */
  shape?: 'tile' | 'row' | 'block';
  /** Without it, there is nothing to open now. */
  onPress?: (() => void) | undefined;
  /** What can be changed about it: behind its dots, and when it is held. */
  onMenu?: (() => void) | undefined;
  /** Switches it. */
  children?: ReactNode;
}

/** One of the numbered things of a controller: a channel, a scene, a trigger, a group. */
export function SlotCard({
  name,
  detail,
  colors = [],
  isEmpty = false,
  shape = 'tile',
  onPress,
  onMenu,
  children,
}: SlotCardProps) {
  const wash = cardWash(colors);
  return (
    <div
      className={`${styles.card} ${styles[shape]}`}
      data-lit={wash ? true : undefined}
      data-empty={isEmpty || undefined}
      data-menu={onMenu ? true : undefined}
      style={wash}
    >
      <PressableArea
        className={styles.area}
        pressedScale={1}
        isDisabled={!onPress}
        onPress={() => onPress?.()}
        onLongPress={onMenu}
      >
        <span className={styles.name}>{name}</span>
        {detail !== undefined && <span className={styles.detail}>{detail}</span>}
      </PressableArea>
      {onMenu && (
        <IconButton label={messages.optionsOf(name)} className={styles.menu} onPress={onMenu}>
          <MoreIcon />
        </IconButton>
      )}
      {children !== undefined && <div className={styles.end}>{children}</div>}
    </div>
  );
}

export const SlotGrid = ({ children }: { children: ReactNode }) => (
  <div className={styles.grid}>{children}</div>
);
