import type { ReactNode } from 'react';
import { PressableArea, type PressableAreaProps } from '../../../common/button/PressableArea';
import { timeText } from '../player/timeText';
import type { Track } from './Track';
import styles from './TrackRow.module.css';
import { TrackTitle, type TrackTitleProps } from './TrackTitle';

export interface TrackRowProps
  extends Pick<PressableAreaProps, 'onPress' | 'aria-pressed' | 'aria-current'>,
    Omit<TrackTitleProps, 'track'> {
  track: Track;
  /** Its number, or whether it is chosen. */
  leading: ReactNode;
  /** In place of how long it is. */
  trailing?: ReactNode;
}

/** One line of a list of tracks. */
export const TrackRow = ({
  track,
  hasFailed = false,
  isRunning = false,
  leading,
  trailing,
  ...area
}: TrackRowProps) => (
  <PressableArea {...area} className={styles.row} pressedScale={1}>
    <span className={styles.leading}>{leading}</span>
    <TrackTitle track={track} hasFailed={hasFailed} isRunning={isRunning} />
    <span className={styles.trailing}>{trailing ?? timeText(track.durationMs)}</span>
  </PressableArea>
);
