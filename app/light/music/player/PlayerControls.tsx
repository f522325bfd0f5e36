/*
 * Sets the loop switch, the buttons for moving through the list and the time left in one row, all
 * driven by the AudioPlayer that is passed in.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { LoopIcon, LoopOneIcon, NextIcon, PreviousIcon } from '../../../common/icon/icons';
import { showBriefToast } from '../../../common/notice/toasts';
import { messages } from '../../../l10n/messages';
import type { AudioPlayer } from './AudioPlayer';
import { PlayButton } from './PlayButton';
import styles from './PlayerControls.module.css';
import { timeText } from './timeText';

/** All that can be done with what plays. */
export const PlayerControls = observer(({ player }: { player: AudioPlayer }) => {
  // Only 'single' is told apart: 'random' is shown as the list loop too, and a switch from there
  // leads to 'single' and then to 'sequential'.
  const isSingle = player.playlist.loopMode === 'single';
  const loopName = (single: boolean) => (single ? messages.singleLoop : messages.listLoop);

  function switchLoop() {
    player.setLoopMode(isSingle ? 'sequential' : 'single');
    // `isSingle` still holds the value from before the switch, so its opposite names the new mode.
    showBriefToast(loopName(!isSingle));
  }

  // The time counts down: at 61500 of 200000 ms, 138.5 seconds are left, shown as 2 minutes and 18
  // seconds.
  return (
    <div className={styles.controls}>
      <IconButton label={loopName(isSingle)} onPress={switchLoop}>
        {isSingle ? <LoopOneIcon /> : <LoopIcon />}
      </IconButton>
      <IconButton label={messages.previousTrack} onPress={() => void player.previous()}>
        <PreviousIcon />
      </IconButton>
      <PlayButton player={player} />
      <IconButton label={messages.nextTrack} onPress={() => void player.next()}>
        <NextIcon />
      </IconButton>
      <span className={styles.time}>-{timeText(player.durationMs - player.positionMs)}</span>
    </div>
  );
});
