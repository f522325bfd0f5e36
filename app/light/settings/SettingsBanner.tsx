import type { ReactNode } from 'react';
import { PressableArea } from '../../common/button/PressableArea';
import { EditIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import styles from './SettingsBanner.module.css';

export interface SettingsBannerProps {
  name: string;
  /** Below the name. */
  children: ReactNode;
  /** On dark ground; its end may be cut off. */
  picture: ReactNode;
  /** Without it, a row of its own does that. */
  onRename?: () => void;
}

/** Which light the settings below are for. */
export function SettingsBanner({ name, children, picture, onRename }: SettingsBannerProps) {
  const texts = (
    <>
      <span className={styles.name}>
        <span>{name}</span>
        {onRename && <EditIcon role="img" aria-label={messages.renameDevice} />}
      </span>
      {children}
    </>
  );
  return (
    <div className={styles.banner} data-scheme="dark">
      {onRename ? (
        <PressableArea className={styles.texts} onPress={onRename}>
          {texts}
        </PressableArea>
      ) : (
        <div className={styles.texts}>{texts}</div>
      )}
      <div className={styles.picture} aria-hidden="true">
        {picture}
      </div>
    </div>
  );
}
