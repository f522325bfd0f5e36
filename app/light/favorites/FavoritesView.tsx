/*
 * Shows the favorites of a light as a list to play from or, while `editor` is set, as rows to
 * sort, rename and delete. A long press or the edit button creates a new `FavoritesEditor`, and
 * `onDone` drops it along with what was chosen in it. List and editor read the same slots and
 * share `Face`, so a favorite looks alike in both. A new order waits in the editor until a rename,
 * a deletion or the cleanup of an effect sends it, unless the light follows each step.
 */
import { observer } from 'mobx-react-lite';
import { type CSSProperties, type Ref, useEffect, useRef, useState } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { IconLabelButton } from '../../common/button/IconLabelButton';
import { PressableArea } from '../../common/button/PressableArea';
import { Tick } from '../../common/choice/Tick';
import { confirmLoss } from '../../common/dialog/confirmLoss';
import { FavoriteLoopControl } from '../../common/favorite/FavoriteLoopControl';
import {
  AddFavoriteIcon,
  CheckIcon,
  DeleteIcon,
  EditIcon,
  EditListIcon,
  SelectAllIcon,
  UnselectAllIcon,
} from '../../common/icon/icons';
import { showSuccessToast } from '../../common/notice/toasts';
import { DragHandle } from '../../common/reorder/DragHandle';
import { ReorderGrid } from '../../common/reorder/ReorderGrid';
import { useStartAt } from '../../common/scroll/useStartAt';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { EmptyState } from '../../common/state/StateView';
import { withBusy } from '../../common/waiting/withBusy';
import type { FavLfxModeId } from '../../device/records/LightsConfigData';
import { messages } from '../../l10n/messages';
import { useDismiss } from '../../shell/pages/closeOnBack';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import type { TabsModel } from '../frame/TabsModel';
import { panelOf, ratioOf } from '../picture/panel/panelOf';
import { type FavoriteSlots, openFavorites } from './FavoriteSlots';
import { FavoritesEditor } from './FavoritesEditor';
import styles from './FavoritesView.module.css';

/**
 * Limits only what can be typed in the rename dialog; names that the light already has are shown
 * as they are.
 */
const LONGEST_NAME = 10;

/** The favorites that a light keeps: to play one, or all in turn, and to put them in order. */
export const FavoritesView = observer(({ tabs }: { tabs: TabsModel }) => {
  const slots = useModel((lifetime) => openFavorites(tabs, lifetime));
  const [editor, setEditor] = useState<FavoritesEditor>();
  // `newFavorite` wins over the favorite being played, and `refOf` gives the start ref to the row
  // with that number alone.
  const sought = tabs.newFavorite ?? slots.played;
  const start = useStartAt<HTMLLIElement>(sought);
  if (editor) return <Editor editor={editor} onDone={() => setEditor(undefined)} />;
  return (
    <List
      slots={slots}
      refOf={({ favId }) => (favId === sought ? start : null)}
      onEdit={(favId) => setEditor(new FavoritesEditor(slots, favId))}
    />
  );
});

interface ListProps {
  slots: FavoriteSlots;
  refOf: (favorite: FavLfxModeId) => Ref<HTMLLIElement>;
  /**
   * The edit button passes no number, so the editor opens with nothing chosen; a long press passes
   * the number of its row, which is then chosen from the start.
   */
  onEdit: (favId?: number) => void;
}

const List = observer(({ slots, refOf, onEdit }: ListProps) => {
  const { favorites } = slots;
  // The bar is missing from this branch as well, so without favorites neither the loop nor the
  // editor can be reached.
  if (favorites.length === 0) {
    return (
      <EmptyState
        icon={AddFavoriteIcon}
        title={messages.noFavoriteEffectsYet}
        hint={messages.howToAddFavorites}
      />
    );
  }
  return (
    <div className={styles.view}>
      <ul className={styles.list}>
        {favorites.map((favorite) => (
          <li key={favorite.favId} ref={refOf(favorite)}>
            <PressableArea
              className={styles.row}
              aria-pressed={favorite.favId === slots.played}
              data-played={favorite.favId === slots.played || undefined}
              onPress={() => void slots.play(favorite.favId)}
              onLongPress={() => onEdit(favorite.favId)}
            >
              <Face slots={slots} favorite={favorite} />
            </PressableArea>
          </li>
        ))}
      </ul>
      <div className={styles.bar}>
        <FavoriteLoopControl
          isOn={slots.isLooping}
          isDisabled={!slots.isLooping && !slots.canLoop}
          interval={slots.seconds}
          reportOnRelease={slots.light.isSlow}
          onChange={(isOn, seconds) => void slots.setLoop(isOn, seconds)}
        />
        <IconButton label={messages.edit} className={styles.edit} onPress={() => onEdit()}>
          <EditListIcon />
        </IconButton>
      </div>
    </div>
  );
});

/** What tells a favorite from the others. */
const Face = observer(({ slots, favorite }: { slots: FavoriteSlots; favorite: FavLfxModeId }) => {
  const { Picture } = slots.looks;
  const detail = slots.detailOf(favorite);
  // Without a panel, `style` becomes undefined and `--ratio` isn't set at all.
  const panel = panelOf(slots.light);
  return (
    <>
      <span
        className={styles.picture}
        data-scheme="dark"
        style={panel && ({ '--ratio': ratioOf(panel) } as CSSProperties)}
      >
        <Picture light={slots.light} favorite={favorite} />
      </span>
      <span className={styles.names}>
        <span className={styles.name}>{slots.nameOf(favorite)}</span>
        {detail && <span className={styles.effect}>{detail}</span>}
      </span>
    </>
  );
});

interface EditorProps {
  editor: FavoritesEditor;
  onDone: () => void;
}

const Editor = observer(({ editor, onDone }: EditorProps) => {
  const { favorites, chosen, slots } = editor;
  const { tabs } = slots;
  // The setter is left out on purpose of the comparison below: `place` stays the tab on which the
  // editor was opened, whatever `tabs.selected` becomes later.
  const [place] = useState(tabs.selected);
  // On another tab, or on a page above this one, "back" is meant for what is seen there.
  const isSeen = usePage().onTop && tabs.selected === place;
  useDismiss(isSeen, onDone);
  // The new order is sent when people go elsewhere: from there, they may leave the light.
  useEffect(() => (isSeen ? () => void editor.finish() : undefined), [isSeen, editor]);
  const view = useRef<HTMLDivElement>(null);
  // The empty dependencies have this run once, after the first drawing. Later presses on rows must
  // not make the list jump.
  useEffect(() => {
    // The rows stay where they are, unless the held one would be below the bar, or the bar below the page.
    const held = view.current?.querySelector('[aria-pressed="true"]');
    // The bar comes last, so it has the final say where row and bar don't both fit. If nothing is
    // chosen, `held` is missing and only the bar is brought into sight.
    for (const sought of [held?.closest('li'), view.current?.lastElementChild]) {
      sought?.scrollIntoView({ block: 'nearest' });
    }
  }, []);

  return (
    <div ref={view} className={styles.view}>
      <ReorderGrid
        items={favorites}
        keyOf={({ favId }) => favId}
        columns={1}
        gap={8}
        className={styles.sorted ?? ''}
        onReorder={(order) => editor.arrange(order)}
      >
        {(favorite) => (
          <PressableArea
            className={styles.row}
            aria-pressed={chosen.has(favorite.favId)}
            onPress={() => editor.toggle(favorite.favId)}
          >
            <Tick isOn={chosen.has(favorite.favId)} />
            <Face slots={slots} favorite={favorite} />
            <DragHandle />
          </PressableArea>
        )}
      </ReorderGrid>
      <EditorBar editor={editor} onDone={onDone} />
    </div>
  );
});

/** In sight however long the list is, and out of the way of its first row. */
const EditorBar = observer(({ editor, onDone }: EditorProps) => {
  // For an empty list `areAllChosen` is true, since `every` finds nothing against it; `toggleAll`
  // then just clears the choice.
  const { favorites, chosen, areAllChosen, slots } = editor;

  async function rename() {
    // The button asks for exactly one chosen number, but another phone may have deleted that
    // favorite since. The number is then still in `chosen` without a row to match, and nothing is
    // renamed.
    const named = favorites.find(({ favId }) => chosen.has(favId));
    if (!named) return;
    const name = await showTextDialog({
      title: messages.favoriteName,
      initialText: slots.givenNameOf(named) ?? '',
      placeholder: slots.effectNameOf(named),
      maxLength: LONGEST_NAME,
      confirmText: messages.save,
    });
    // An empty text ends here just like no text, so `rename` isn't called with either.
    if (!name) return;
    const { done } = await withBusy(() => editor.rename(named, name), { success: messages.saved });
    // Closing runs the cleanup that calls `finish` once more. An order that was sent is cleared by
    // then and isn't sent twice, while one that failed during the renaming gets another attempt.
    if (done) onDone();
  }

  async function remove() {
    const isSure = await confirmLoss({
      content: messages.confirmDeleteSelectedEffects,
      dismissible: true,
    });
    // `removeChosen` sends a waiting order first and deletes nothing if that fails. On false the
    // editor stays open with its choice, so the user can press delete again.
    if (!isSure || !(await editor.removeChosen())) return;
    showSuccessToast(messages.selectedEffectsDeleted);
    onDone();
  }

  return (
    <div className={styles.editorBar}>
      <span role="status" className={styles.count}>
        {messages.selectedCountSpaced(chosen.size)}
      </span>
      <IconButton
        label={messages.all}
        aria-pressed={areAllChosen}
        onPress={() => editor.toggleAll()}
      >
        {areAllChosen ? <UnselectAllIcon /> : <SelectAllIcon />}
      </IconButton>
      <IconLabelButton
        icon={EditIcon}
        label={messages.rename}
        isDisabled={chosen.size !== 1}
        onPress={() => void rename()}
      />
      <IconLabelButton
        icon={DeleteIcon}
        label={messages.delete}
        isDanger
        isDisabled={chosen.size === 0}
        onPress={() => void remove()}
      />
      <IconButton label={messages.done} isFilled onPress={onDone}>
        <CheckIcon />
      </IconButton>
    </div>
  );
});
