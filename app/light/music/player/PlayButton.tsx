/*
 * Offers pause only while the state is 'started', so during loading the button still shows play
 * and is marked as pending, and a press then merely notes in the player that the track is wanted.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { PauseIcon, PlayIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import type { AudioPlayer } from './AudioPlayer';
import styles from './PlayButton.module.css';

export const PlayButton = observer(({ player }: { player: AudioPlayer }) => (
  <IconButton
    label={player.isPlaying ? messages.pauseMusic : messages.playMusic}
    className={styles.button}
    isPending={player.state === 'loading'}
    onPress={() => (player.isPlaying ? player.pause() : void player.play())}
  >
    {player.isPlaying ? <PauseIcon /> : <PlayIcon />}
  </IconButton>
));
