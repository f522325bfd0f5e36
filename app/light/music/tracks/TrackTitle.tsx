import { RunningText } from '../../../common/text/RunningText';
import { messages } from '../../../l10n/messages';
import type { Track } from './Track';
import styles from './TrackTitle.module.css';

export interface TrackTitleProps {
  track: Track | undefined;
  /** It can't be played. */
  hasFailed?: boolean;
  /** Where there is one line for each: it runs through its place while this is true. */
  isRunning?: boolean;
}

/** What a track is called, and who plays it. */
export function TrackTitle({ track, hasFailed = false, isRunning }: TrackTitleProps) {
  const name = track?.name ?? messages.unknownTrack;
  const line = (text: string) =>
    isRunning === undefined ? text : <RunningText isRunning={isRunning}>{text}</RunningText>;
  return (
    <span className={styles.title}>
      <span className={styles.name}>
        {line(hasFailed ? messages.trackNotPlayable(name) : name)}
      </span>
      <span className={styles.artist}>{line(track?.artist ?? messages.unknownArtist)}</span>
    </span>
  );
}
