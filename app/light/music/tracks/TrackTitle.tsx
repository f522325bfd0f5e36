import { RunningText } from '../../../common/text/RunningText';
import { messages } from '../../../l10n/messages';
import type { Track } from './Track';
import styles from './TrackTitle.module.css';

export interface TrackTitleProps {
  track: Track | undefined;
  /** The track can't be played. */
  hasFailed?: boolean;
  /** The track is heard: a name that is too long runs through its place. */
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
