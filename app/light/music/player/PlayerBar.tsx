/*
 * Draws the player as a small strip: a ring of progress around the play button, the current
 * track's title, and buttons that call the player or open the playlist. Everything shown is read
 * from the AudioPlayer, so no state is kept here. The ring observes the player on its own, because
 * the position changes twice a second during playback and the rest needn't be drawn again for
 * that.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties, ReactNode } from 'react';
import { IconButton } from '../../../common/button/IconButton';
import { NextIcon, PlaylistIcon, PreviousIcon } from '../../../common/icon/icons';
import { Spinner } from '../../../common/waiting/Spinner';
import { messages } from '../../../l10n/messages';
import { TrackTitle } from '../tracks/TrackTitle';
import type { AudioPlayer } from './AudioPlayer';
import { PlayButton } from './PlayButton';
import styles from './PlayerBar.module.css';

export interface PlayerBarProps {
  player: AudioPlayer | undefined;
  onOpenPlaylist: () => void;
}

/** In steps: nobody sees less on a ring as small as this. */
const STEPS = 100;

/**
 * With 50000 of 200000 ms played this gives 25 of 100 steps, so 0.25. The remainder turns a
 * position equal to the duration into 0, which empties the ring when a track is complete. A
 * duration of 0 would make the division NaN.
 */
const shareOf = ({ positionMs, durationMs }: AudioPlayer): number =>
  durationMs > 0 ? Math.round((STEPS * (positionMs % durationMs)) / durationMs) / STEPS : 0;

/** Drawn anew by itself, many times for each track. */
const Progress = observer(({ player, children }: { player: AudioPlayer; children: ReactNode }) => (
  <span className={styles.progress} style={{ '--played': shareOf(player) } as CSSProperties}>
    {children}
  </span>
));

/** The track that the light follows, small enough to stand beside other things. */
export const PlayerBar = observer(({ player, onOpenPlaylist }: PlayerBarProps) => {
  if (!player) return <Spinner className={styles.waiting} />;
  return (
    <>
      <Progress player={player}>
        <PlayButton player={player} />
      </Progress>
      <span className={styles.track} role="status">
        <TrackTitle
          track={player.track}
          hasFailed={player.failed !== undefined}
          isRunning={player.isPlaying}
        />
      </span>
      <span className={styles.buttons}>
        <IconButton label={messages.previousTrack} onPress={() => void player.previous()}>
          <PreviousIcon />
        </IconButton>
        <IconButton label={messages.nextTrack} onPress={() => void player.next()}>
          <NextIcon />
        </IconButton>
        <IconButton label={messages.myPlaylist} onPress={onOpenPlaylist}>
          <PlaylistIcon />
        </IconButton>
      </span>
    </>
  );
});
