/*
 * Lists the tracks of the player with a button to remove each, a button to add more above them and
 * the player's controls below. Presses go through a PlaylistModel, which changes the player; since
 * the page observes that player, the rows follow without a copy of the list here. The only state
 * of its own is the track added last, which decides where the list scrolls.
 */
import { observer } from 'mobx-react-lite';
import { type FocusEvent, useState } from 'react';
import { Button } from '../../../common/button/Button';
import { PressableArea } from '../../../common/button/PressableArea';
import { AddIcon, DeleteIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { SoundBars } from '../../../common/picture/SoundBars';
import { scrollToMiddle } from '../../../common/scroll/scrollToMiddle';
import { useStartAt } from '../../../common/scroll/useStartAt';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { services } from '../../../shell/services';
import type { playlist } from '../pages';
import { PlayerControls } from '../player/PlayerControls';
import type { Track } from '../tracks/Track';
import { TrackRow } from '../tracks/TrackRow';
import { PlaylistModel } from './PlaylistModel';
import styles from './PlaylistPage.module.css';

/** A row slides by itself when its last button gets the focus, and would stay like that. */
function slideBack({ currentTarget: row, relatedTarget }: FocusEvent<HTMLElement>): void {
  // `relatedTarget` is what gets the focus next. As long as that is inside the row, the row must
  // stay where it is, or the button just reached would slide out of view. If nothing gets the
  // focus it is null, which no row contains, so the row slides back.
  if (!row.contains(relatedTarget)) row.scrollTo({ left: 0 });
}

/** What the phone plays for the light, one track after the other. */
export const PlaylistPage = observer(({ player, library }: PropertiesOf<typeof playlist>) => {
  const model = useModel(
    () => new PlaylistModel({ player, library, navigator: services.get(NavigatorService) }),
  );
  const { tracks, index: current } = player.playlist;
  // Filled with what `choose` gives: the first new track, or undefined if there is none. Its row
  // is scrolled to the middle, which takes precedence over the start position of the current row.
  const [added, setAdded] = useState<Track>();
  const start = useStartAt<HTMLLIElement>(current);
  // Undefined while nothing is heard, so that no index equals it and no row shows moving bars.
  // `current` still marks the row of a paused or failed track.
  const heard = player.isPlaying ? current : undefined;
  // Rows are keyed by uri and not by index, because a removal shifts the indexes of all rows after
  // it. React then keeps the elements of the remaining tracks.
  return (
    <PageFrame
      title={messages.myPlaylist}
      isUnpadded
      header={
        <div className={styles.header}>
          <span className={styles.count}>{messages.songsInTotal(tracks.length)}</span>
          <Button
            kind="secondary"
            isCompact
            icon={AddIcon}
            onPress={() => void model.choose().then(setAdded)}
          >
            {messages.add}
          </Button>
        </div>
      }
      footer={<PlayerControls player={player} />}
    >
      <ol className={styles.tracks}>
        {tracks.map((track, index) => (
          <li
            key={track.uri}
            ref={track.uri === added?.uri ? scrollToMiddle : index === current ? start : null}
            className={styles.item}
            onBlur={slideBack}
          >
            <TrackRow
              track={track}
              leading={index + 1}
              aria-current={index === current}
              hasFailed={index === current && player.failed !== undefined}
              isRunning={index === heard}
              trailing={index === heard ? <SoundBars isPlaying /> : undefined}
              onPress={() => model.press(index)}
            />
            <PressableArea
              className={styles.remove}
              label={messages.labelWithValue(messages.delete, track.name ?? messages.unknownTrack)}
              onPress={() => void model.remove(track)}
            >
              <DeleteIcon />
            </PressableArea>
          </li>
        ))}
      </ol>
    </PageFrame>
  );
});
