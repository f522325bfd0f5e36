/*
 * Edits a copy of a playlist and hands the resulting scene ids to `save`, which the opener of the
 * page provides. The draft holds the entries, each a scene with its count, and the rows and
 * buttons change it directly. The scenes of the library only supply names and details, so an entry
 * whose scene is gone can still be shown, moved or dropped. Nothing is passed to `save` before the
 * button in the footer is pressed.
 */
import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useState } from 'react';
import { twoDigits } from '../../../base/digits';
import { Button } from '../../../common/button/Button';
import { IconButton } from '../../../common/button/IconButton';
import { CheckList } from '../../../common/choice/CheckList';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { AddIcon, LessIcon, PlaylistIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { DragHandle } from '../../../common/reorder/DragHandle';
import { ReorderGrid } from '../../../common/reorder/ReorderGrid';
import { scrollToMiddle } from '../../../common/scroll/scrollToMiddle';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { FetchedView } from '../../../common/state/FetchedView';
import { EmptyState } from '../../../common/state/StateView';
import type { RecordedScene, ScenePlaylist } from '../../../device/operations/DeviceOperations';
import { messages } from '../../../l10n/messages';
import { workUndisturbed } from '../../../light/connect/undisturbed';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { useLeaveHandler, usePage } from '../../../shell/pages/usePage';
import { factsOfScene } from '../library/factsOfScene';
import { KeptFacts, type KeptFactsProps } from '../library/KeptRow';
import { libraryOf } from '../library/NodeLibrary';
import type { scenePlaylist } from '../pages';
import { PlaylistDraft, type PlaylistEntry } from './PlaylistDraft';
import styles from './ScenePlaylistPage.module.css';

/** Which scenes a playlist has, in which order, and how often each is repeated. */
export const ScenePlaylistPage = observer(
  ({ light, playlist, save }: PropertiesOf<typeof scenePlaylist>) => {
    const page = usePage();
    // The function itself is the effect, so whatever it returns serves React as the cleanup when
    // the page goes. The empty list keeps it from running again on later renders.
    useEffect(workUndisturbed, []);
    const draft = useModel(() => new PlaylistDraft(playlist.sceneIds));
    // Leaving is free while the ids equal those at the start, also when edits have cancelled each
    // other out. Otherwise the user decides.
    useLeaveHandler(async () => !draft.isChanged || (await wantsToDiscard(playlist)));
    // Stands after the hooks, since React needs them called in the same order on each render, with
    // or without a controller.
    if (!light.controller) return null;
    const finish = async () => {
      // A save that gives `false` leaves the page open with the draft as it is, for another try.
      if (await save(draft.sceneIds)) page.close();
    };
    return (
      <PageFrame
        title={playlist.name}
        footer={
          <Button
            isDisabled={!draft.isChanged || draft.entries.length === 0}
            onPress={() => void finish()}
          >
            {messages.done}
          </Button>
        }
      >
        <FetchedView of={libraryOf(light.controller).scenes}>
          {(scenes) => <Entries draft={draft} scenes={scenes} />}
        </FetchedView>
      </PageFrame>
    );
  },
);

async function wantsToDiscard({ name }: ScenePlaylist): Promise<boolean> {
  return confirmLoss({
    title: messages.unsavedChanges,
    content: name,
    confirmText: messages.discard,
    dismissible: true,
  });
}

interface EntriesProps {
  draft: PlaylistDraft;
  scenes: readonly RecordedScene[];
}

const Entries = observer(({ draft, scenes }: EntriesProps) => {
  // The entry added last, which the list scrolls to. Its key is compared and not the object,
  // because repeating or dropping replaces the entry by a copy with the same key.
  const [added, setAdded] = useState<PlaylistEntry>();
  // Both must be empty: a playlist may still name scenes that the node no longer has, and these
  // need their rows to be taken off.
  if (scenes.length === 0 && draft.entries.length === 0) {
    return <EmptyState icon={PlaylistIcon} title={messages.noScene} hint={messages.noSceneHint} />;
  }
  // `place` counts from 0 and the label from 1. It is the position of the entry, so a scene that
  // comes twice has two numbers.
  const factsOf = ({ sceneId }: PlaylistEntry, place: number): KeptFactsProps => {
    const scene = scenes.find(({ id }) => id === sceneId);
    if (scene) return factsOfScene(scene, place + 1);
    // The id is all that is left of the scene, so it has to serve for the name as well.
    return { id: sceneId, leading: twoDigits(place + 1), name: messages.missingScene(sceneId) };
  };
  return (
    <div className={styles.entries}>
      <ReorderGrid
        items={draft.entries}
        keyOf={({ key }) => key}
        columns={1}
        gap={8}
        onReorder={(entries) => draft.arrange(entries)}
      >
        {(entry, place) => (
          <EntryRow
            ref={entry.key === added?.key ? scrollToMiddle : null}
            draft={draft}
            entry={entry}
            facts={factsOf(entry, place)}
          />
        )}
      </ReorderGrid>
      <Button
        kind="secondary"
        icon={AddIcon}
        isDisabled={draft.room === 0 || scenes.length === 0}
        onPress={() => void addScenes(draft, scenes).then(setAdded)}
      >
        {messages.addScene}
      </Button>
    </div>
  );
});

interface EntryRowProps {
  ref: Ref<HTMLDivElement>;
  draft: PlaylistDraft;
  entry: PlaylistEntry;
  facts: KeptFactsProps;
}

/**
 * Pressing less at a count of 1 removes the whole entry. More is disabled at 64 in a row, or when
 * the playlist already has 255 scenes.
 */
const EntryRow = observer(({ ref, draft, entry, facts }: EntryRowProps) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
  <div ref={ref} className={styles.entry} role="group" aria-label={facts.name}>
    <span className={styles.scene}>
      <KeptFacts {...facts} />
    </span>
    <div className={styles.controls}>
      <IconButton label={messages.playLessOften(facts.name)} onPress={() => draft.drop(entry)}>
        <LessIcon />
      </IconButton>
      <span className={styles.count}>{entry.count}</span>
      <IconButton
        className={styles.more}
        label={messages.playMoreOften(facts.name)}
        isDisabled={!draft.canRepeat(entry)}
        onPress={() => draft.repeat(entry)}
      >
        <AddIcon />
      </IconButton>
      <DragHandle />
    </div>
  </div>
));

/** Gives the last one. */
async function addScenes(
  draft: PlaylistDraft,
  scenes: readonly RecordedScene[],
): Promise<PlaylistEntry | undefined> {
  const options = scenes.map(({ id, name }) => ({ value: id, label: name }));
  const sceneIds = await showValueSheet<readonly number[]>({
    title: messages.selectLightingScenes,
    initialValue: [],
    // The sheet starts with nothing chosen, and an empty choice doesn't count as valid.
    isValid: (chosen) => chosen.length > 0,
    content: (values, onChange) => (
      <CheckList
        label={messages.selectLightingScenes}
        values={values}
        options={options}
        onChange={onChange}
        renderOption={({ value }) => {
          // Gives -1 for an unknown id; `scenes[-1]` is then `undefined` and nothing is rendered
          // for it.
          const place = scenes.findIndex(({ id }) => id === value);
          const scene = scenes[place];
          return scene && <KeptFacts {...factsOfScene(scene, place + 1)} />;
        }}
      />
    ),
  });
  // No choice leaves the draft alone, and the caller stores `undefined`, so no entry is scrolled
  // to.
  if (!sceneIds) return undefined;
  draft.add(sceneIds);
  // Read after adding, since the draft takes only what fits: with room for 2 and three chosen,
  // this is the second. A scene equal to the one before it still gets an entry of its own here.
  return draft.entries.at(-1);
}
