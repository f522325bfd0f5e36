import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { NextIcon, PlaylistIcon } from '../../../common/icon/icons';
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

/** The track that the light follows, small enough to stand beside other things. */
export const PlayerBar = observer(({ player, onOpenPlaylist }: PlayerBarProps) => {
  if (!player) return <Spinner className={styles.waiting} />;
  return (
    <>
      <PlayButton player={player} />
      <span className={styles.track} role="status">
        <TrackTitle track={player.track} hasFailed={player.failed !== undefined} />
      </span>
      <IconButton label={messages.nextTrack} onPress={() => void player.next()}>
        <NextIcon />
      </IconButton>
      <IconButton label={messages.myPlaylist} onPress={onOpenPlaylist}>
        <PlaylistIcon />
      </IconButton>
    </>
  );
});
