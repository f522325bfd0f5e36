/*
 * Lets the user tick tracks, add files from the phone and delete added ones, then closes with the
 * ticked tracks as its result. A TrackChoiceModel starts from the list handed in and keeps the
 * choice until it is confirmed; PlaylistModel then puts the result on the playlist. Adding and
 * deleting files reach the library at once, even if the choice is never confirmed.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Button } from '../../../common/button/Button';
import { IconButton } from '../../../common/button/IconButton';
import { Tick } from '../../../common/choice/Tick';
import { AddIcon, DeleteIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { scrollToMiddle } from '../../../common/scroll/scrollToMiddle';
import { FetchedView } from '../../../common/state/FetchedView';
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import { workUndisturbed } from '../../connect/undisturbed';
import { trackChoice } from '../pages';
import { BUILT_IN, type Track } from '../tracks/Track';
import { TrackRow } from '../tracks/TrackRow';
import { TrackChoiceModel } from './TrackChoiceModel';
import styles from './TrackChoicePage.module.css';

/** All tracks that there are, to be put on the playlist. */
export const TrackChoicePage = observer(({ library, chosen }: PropertiesOf<typeof trackChoice>) => {
  const page = usePage(trackChoice);
  // The empty list of dependencies has the effect run on mounting only, not after each tick. A
  // function that it returns would be run by React on leaving the page.
  useEffect(workUndisturbed, []);
  const model = useModel(() => new TrackChoiceModel(library, chosen));
  const confirm = () => {
    const tracks = model.confirm();
    // With nothing chosen, `confirm` has shown a warning and gives undefined: the page stays open,
    // and no empty list gets to the player.
    if (tracks) page.close(tracks);
  };
  return (
    <PageFrame
      title={messages.chooseTracks}
      isUnpadded
      footer={<Button onPress={confirm}>{messages.ok}</Button>}
    >
      <AddFiles model={model} />
      <FetchedView of={model.all}>
        {(tracks) => (
          <ul>
            {tracks.map((track) => (
              <Choice key={track.uri} model={model} track={track} />
            ))}
          </ul>
        )}
      </FetchedView>
    </PageFrame>
  );
});

/**
 * Each row observes the choice itself, so a tick draws rows again without the page around them.
 * Only the row of the file added last is scrolled into view, and built-in tracks get no delete
 * button.
 */
const Choice = observer(({ model, track }: { model: TrackChoiceModel; track: Track }) => {
  const isChosen = model.isChosen(track);
  return (
    <li ref={track.uri === model.addedUri ? scrollToMiddle : null} className={styles.item}>
      <TrackRow
        track={track}
        aria-pressed={isChosen}
        leading={<Tick isOn={isChosen} />}
        onPress={() => model.toggle(track)}
      />
      {track.type !== BUILT_IN && (
        <IconButton
          label={messages.labelWithValue(messages.delete, track.name ?? messages.unknownTrack)}
          onPress={() => void model.remove(track)}
        >
          <DeleteIcon />
        </IconButton>
      )}
    </li>
  );
});

const AddFiles = ({ model }: { model: TrackChoiceModel }) => {
  // The file input is hidden, so the visible button needs this reference to click it and open the
  // browser's file picker.
  const files = useRef<HTMLInputElement>(null);
  return (
    <div className={styles.add}>
      <input
        ref={files}
        type="file"
        accept="audio/*"
        multiple
        hidden
        onChange={({ currentTarget }) => {
          // The files are copied into an array before the next line clears the input, as that
          // empties its list while `add` is still working through them.
          void model.add([...(currentTarget.files ?? [])]);
          // Without this, choosing the same file again would leave the value as it was, and the
          // browser would send no change event.
          currentTarget.value = '';
        }}
      />
      <Button kind="secondary" icon={AddIcon} onPress={() => files.current?.click()}>
        {messages.addMusicFiles}
      </Button>
    </div>
  );
};
