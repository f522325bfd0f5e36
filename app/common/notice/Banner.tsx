/*
 * Draws a notice with the icon and colors of its kind, and lets people close it by a sideways
 * swipe or the button. It keeps no state of its own: both ways call `onClose`, and the owner takes
 * it off the screen.
 */
import { CircleAlert, CircleCheck, Info, TriangleAlert, X } from 'lucide-react';
import { useRef } from 'react';
import { messages } from '../../l10n/firstMessages';
import { IconButton } from '../button/IconButton';
import { useSwipeAway } from '../overlay/useSwipeAway';
import styles from './Banner.module.css';

export type NoticeKind = 'success' | 'info' | 'warning' | 'error';

/**
 * The keys are those of `NoticeKind`: a new kind needs an icon here and a class of its name in the
 * styles.
 */
const icons = { success: CircleCheck, info: Info, warning: TriangleAlert, error: CircleAlert };

export interface BannerProps {
  text: string;
  kind: NoticeKind;
  onClose: () => void;
}

export function Banner({ text, kind, onClose }: BannerProps) {
  const banner = useRef<HTMLDivElement>(null);
  const swipe = useSwipeAway({ target: banner, direction: 'sideways', onAway: onClose });
  const Icon = icons[kind];
  return (
    <div
      ref={banner}
      role={kind === 'error' || kind === 'warning' ? 'alert' : 'status'}
      className={`${styles.banner} ${styles[kind]}`}
      {...swipe}
    >
      <Icon className={styles.icon} aria-hidden="true" />
      <span className={styles.text}>{text}</span>
      <IconButton label={messages.close} className={styles.close} onPress={onClose}>
        <X />
      </IconButton>
    </div>
  );
}
