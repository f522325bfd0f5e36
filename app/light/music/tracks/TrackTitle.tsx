import { messages } from '../../../l10n/messages';
import type { Track } from './Track';
import styles from './TrackTitle.module.css';

export interface TrackTitleProps {
  track: Track | undefined;
  /** It can't be played. */
  hasFailed?: boolean;
}

/** What a track is called, and who plays it. */
export function TrackTitle({ track, hasFailed = false }: TrackTitleProps) {
  const name = track?.name ?? messages.unknownTrack;
  return (
    <span className={styles.title}>
      <span className={styles.name}>{hasFailed ? messages.trackNotPlayable(name) : name}</span>
      <span className={styles.artist}>{track?.artist ?? messages.unknownArtist}</span>
    </span>
  );
}
