import type { ReactNode } from 'react';
import { messages } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { IconButton } from '../button/IconButton';
import { BackIcon } from '../icon/icons';
import styles from './TopBar.module.css';

export interface TopBarProps {
  title?: ReactNode;
  /** In place of the back button; `null` leaves the place empty. */
  leading?: ReactNode;
  /** Icon buttons or one compact plain button. */
  actions?: ReactNode;
  /** The bar stands over a picture or a light, and is dark whatever the color scheme. */
  onStage?: boolean;
}

export function TopBar({ title, leading, actions, onStage = false }: TopBarProps) {
  return (
    <header className={styles.bar} data-scheme={onStage ? 'dark' : undefined}>
      <div className={styles.leading}>{leading === undefined ? <BackButton /> : leading}</div>
      {title !== undefined && <h1 className={styles.title}>{title}</h1>}
      <div className={styles.actions}>{actions}</div>
    </header>
  );
}

/** Leaves the page as the phone's own way back does: the page may ask first. */
function BackButton() {
  return (
    <IconButton label={messages.back} onPress={() => services.get(NavigatorService).back()}>
      <BackIcon />
    </IconButton>
  );
}
