import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { NextIcon, PauseIcon, PlayIcon } from '../../../common/icon/icons';
import { Spinner } from '../../../common/waiting/Spinner';
import { messages } from '../../../l10n/messages';
import type { AudioPlayer } from './AudioPlayer';
import styles from './PlayerBar.module.css';

/** The track that the light follows, small enough to stand beside other things. */
export const PlayerBar = observer(({ player }: { player: AudioPlayer | undefined }) => {
  if (!player) return <Spinner className={styles.waiting} />;
  const { track, failed, isPlaying } = player;
  const name = track?.name ?? messages.unknownTrack;
  return (
    <>
      <IconButton
        label={isPlaying ? messages.pauseMusic : messages.playMusic}
        isFilled
        isPending={player.state === 'loading'}
        onPress={() => (isPlaying ? player.pause() : void player.play())}
      >
        {isPlaying ? <PauseIcon /> : <PlayIcon />}
      </IconButton>
      <span className={styles.track} role="status">
        <span className={styles.name}>
          {failed ? messages.trackNotPlayable(failed.name ?? messages.unknownTrack) : name}
        </span>
        <span className={styles.artist}>{track?.artist ?? messages.unknownArtist}</span>
      </span>
      <IconButton label={messages.nextTrack} onPress={() => void player.next()}>
        <NextIcon />
      </IconButton>
    </>
  );
});
