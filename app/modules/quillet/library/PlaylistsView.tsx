/*
 * Lists the playlists of a node and lets the user play, add, rename, edit, delete and reorder
 * them. The list comes from the library that was opened with the node's page, and changes go back
 * to it through `change`. Names are asked for here, while the scenes are chosen on a separate page
 * that receives a `save` callback. A playlist that is playing can be renamed but neither edited
 * nor deleted.
 */
import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import { Button } from '../../../common/button/Button';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { AddIcon, EditListIcon, PlaylistIcon } from '../../../common/icon/icons';
import { showErrorToast, showWarningToast } from '../../../common/notice/toasts';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { ReorderGrid } from '../../../common/reorder/ReorderGrid';
import { useStartAt } from '../../../common/scroll/useStartAt';
import { type SheetAction, showActionSheet } from '../../../common/sheet/showActionSheet';
import { deleteAction, renameAction } from '../../../common/sheet/usualActions';
import { EmptyState } from '../../../common/state/StateView';
import type { ScenePlaylist } from '../../../device/operations/DeviceOperations';
import { messages } from '../../../l10n/messages';
import type { LightTabProps } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { scenePlaylist } from '../pages';
import { askKeptName, change } from './change';
import { KeptList } from './KeptList';
import { KeptRow } from './KeptRow';
import styles from './libraryTab.module.css';
import { libraryOf, MOST_PLAYLISTS, type NodeLibrary } from './NodeLibrary';
import { isPlayed, isShown, play, playedOf } from './played';

/** Scenes that a node plays one after the other. */
export const PlaylistsView = observer(({ tabs: { light } }: LightTabProps) => {
  if (!light.controller) return null;
  // Throws if `openLibrary` hasn't been called for this device before, so this view belongs within
  // the node's page.
  const library = libraryOf(light.controller);
  // One element for two places: the action of the empty state, or the button below the list.
  const add = (
    <Button kind="secondary" icon={AddIcon} onPress={() => void addPlaylist(light, library)}>
      {messages.createScenePlaylist}
    </Button>
  );
  return (
    <div className={styles.tab}>
      <KeptList of={library.playlists}>
        {(playlists) =>
          playlists.length === 0 ? (
            <EmptyState icon={PlaylistIcon} title={messages.noPlaylist} action={add} />
          ) : (
            <>
              <Playlists {...{ light, library, playlists }} />
              {add}
            </>
          )
        }
      </KeptList>
    </div>
  );
});

interface PlaylistsProps {
  light: Light;
  library: NodeLibrary;
  playlists: readonly ScenePlaylist[];
}

const Playlists = observer(({ light, library, playlists }: PlaylistsProps) => {
  // A playlist added through this library goes before the one that is playing, and keeps doing so,
  // as `newPlaylist` isn't reset here.
  const sought = library.newPlaylist ?? playedOf(light, 'playlist');
  // Only the row with the sought number receives this ref; the others get `null`. If no row has
  // that number, the ref stays unattached.
  const start = useStartAt<HTMLDivElement>(sought);
  return (
    <SettingsCard>
      <ReorderGrid
        items={playlists}
        keyOf={({ id }) => id}
        columns={1}
        gap={0}
        isDisabled={playlists.length < 2}
        onReorder={(arranged) => void change(() => library.arrangePlaylists(arranged))}
      >
        {(playlist) => (
          <PlaylistRow
            {...{ light, library, playlist }}
            place={playlist.id === sought ? start : null}
          />
        )}
      </ReorderGrid>
    </SettingsCard>
  );
});

interface PlaylistRowProps {
  light: Light;
  library: NodeLibrary;
  playlist: ScenePlaylist;
  place: RefObject<HTMLDivElement | null> | null;
}

/**
 * The detail counts different scenes, not steps: the scenes 4, 7, 4 count as 2. As the row is
 * movable, holding it doesn't open the menu, which leaves the dots for that.
 */
const PlaylistRow = observer(({ light, library, playlist, place }: PlaylistRowProps) => (
  <KeptRow
    ref={place}
    id={playlist.id}
    leading={<PlaylistIcon aria-hidden="true" />}
    name={playlist.name}
    detail={messages.countScenes(new Set(playlist.sceneIds).size)}
    isPlaying={isShown(light, 'playlist', playlist.id)}
    onPress={() => void play(light, 'playlist', playlist.id)}
    isMovable
    onMenu={() => showMenu(light, library, playlist)}
  />
));

function showMenu(light: Light, library: NodeLibrary, playlist: ScenePlaylist): void {
  // A function and not a value, because playback may start or stop while the menu is open: editing
  // asks again at the moment it is selected.
  const isPlaying = () => isPlayed(light, 'playlist', playlist.id);
  const rename = renameAction(async () => {
    const name = await askKeptName(messages.renameScenePlaylist, playlist.name);
    // The playlist is passed as the menu knew it. The library looks it up again by its number and
    // by its name or scenes, and fails if it is gone.
    if (name !== undefined) await change(() => library.changePlaylist(playlist, { name }));
  });
  const edit: SheetAction = {
    icon: EditListIcon,
    label: messages.edit,
    async onSelect() {
      if (isPlaying()) {
        showWarningToast(messages.cannotEditPlayingPlaylist);
        return;
      }
      await services.get(NavigatorService).open(scenePlaylist, {
        light,
        playlist,
        // Only the scenes are handed over, so that a name changed elsewhere in the meantime isn't
        // overwritten.
        save: (sceneIds) =>
          change(() => library.changePlaylist(playlist, { sceneIds: [...sceneIds] })),
      });
    },
  };
  const remove = deleteAction(async () => {
    const isSure = await confirmLoss({
      title: messages.deleteScenePlaylist,
      content: playlist.name,
    });
    if (isSure) await change(() => library.removePlaylist(playlist));
  });
  // Deleting is left out while the playlist plays. Editing stays in the menu and explains with a
  // warning why it isn't possible.
  const actions = isPlaying() ? [rename, edit] : [rename, edit, remove];
  void showActionSheet(actions, { title: playlist.name });
}

async function addPlaylist(light: Light, library: NodeLibrary): Promise<void> {
  // Spares the user from naming a playlist and choosing scenes in vain. A list that hasn't been
  // loaded counts as empty here; the library reads it anew when adding and throws if no number up
  // to 255 is free.
  if ((library.playlists.value?.length ?? 0) >= MOST_PLAYLISTS) {
    showErrorToast(messages.tooManyPlaylists);
    return;
  }
  const name = await askKeptName(messages.createScenePlaylist, '', messages.namedScenePlaylist);
  if (name === undefined) return;
  // The number and order key of 0 only fill the record for the page. Nothing is stored until
  // `save` is called; then the library picks the lowest free number from 1 and an order key below
  // all the others.
  await services.get(NavigatorService).open(scenePlaylist, {
    light,
    playlist: { id: 0, name, orderKey: 0, sceneIds: [] },
    save: (sceneIds) => change(() => library.addPlaylist(name, sceneIds)),
  });
}
