import { RunningText } from '../../../common/text/RunningText';
import { messages } from '../../../l10n/messages';
import type { Track } from './Track';
import styles from './TrackTitle.module.css';

export interface TrackTitleProps {
  track: Track | undefined;
  /** It can't be played. */
  hasFailed?: boolean;
  /** It is heard: names that are too long run through their place. */
  isRunning?: boolean;
}

/** What a track is called, and who plays it. Each has one line. */
export function TrackTitle({ track, hasFailed = false, isRunning = false }: TrackTitleProps) {
  const name = track?.name ?? messages.unknownTrack;
  return (
    <span className={styles.title}>
      <span className={styles.name}>
        <RunningText isRunning={isRunning || hasFailed}>
          {hasFailed ? messages.trackNotPlayable(name) : name}
        </RunningText>
      </span>
      <span className={styles.artist}>
        <RunningText isRunning={isRunning}>{track?.artist ?? messages.unknownArtist}</RunningText>
      </span>
    </span>
  );
}
