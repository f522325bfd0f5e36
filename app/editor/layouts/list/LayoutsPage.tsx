/*
 * Lists the stored layouts, and lets people open, add, rename and delete them. Adding is editing a
 * blank layout, so both go through `edit`, which waits for the editor to hand back what was saved.
 * If that is another layout than the one opened, its id goes down to the list, which scrolls to
 * its tile. Renaming and deleting start from a sheet of actions and leave the page open.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { IconButton } from '../../../common/button/IconButton';
import { AddIcon, MoreIcon, PanelLayoutIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { RefreshList } from '../../../common/refresh/RefreshList';
import { scrollToMiddle } from '../../../common/scroll/scrollToMiddle';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { deleteAction, renameAction } from '../../../common/sheet/usualActions';
import { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';
import { EmptyState } from '../../../common/state/StateView';
import { messages } from '../../../l10n/messages';
import type { LayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { blankLayout } from '../../../panel/layouts/panels';
import { layoutLibrary, type StoredLayout } from '../../../panel/library/LayoutLibrary';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { services } from '../../../shell/services';
import { layoutEditor, type layouts } from '../../pages';
import { deleteLayout, renameLayout } from './changeLayout';
import styles from './LayoutList.module.css';
import { LayoutTile } from './LayoutTile';

/** All layouts: what they are called, and which of them stay. */
export const LayoutsPage = observer(({ light }: PropertiesOf<typeof layouts>) => {
  const library = layoutLibrary();
  const [loaded] = useState(() => new Fetched(() => library.load()));
  // Stays undefined until something new is saved, and then no tile matches it.
  const [added, setAdded] = useState<number>();
  const edit = async (layout: LayoutDiagram) => {
    const navigator = services.get(NavigatorService);
    const saved = await navigator.open(layoutEditor, { light, layout, isAmongOthers: true });
    // Saving under the same id changes a layout in its place, so the list stays where it is.
    // Opening 7 and getting 9 back means that a copy was made, and the list goes to 9. Closing the
    // editor without a result changes nothing here.
    if (saved && saved.id !== layout.id) setAdded(saved.id);
  };
  const add = () => void edit(blankLayout);

  return (
    <PageFrame
      title={messages.layouts}
      actions={
        <IconButton label={messages.newLayout} onPress={add}>
          <AddIcon />
        </IconButton>
      }
    >
      <FetchedView of={loaded}>
        {() => (
          <RefreshList onRefresh={async () => void (await library.load())}>
            <Layouts added={added} onAdd={add} onOpen={(layout) => void edit(layout)} />
          </RefreshList>
        )}
      </FetchedView>
    </PageFrame>
  );
});

interface LayoutsProps {
  /** Number of the last one that was made here. */
  added: number | undefined;
  onAdd: () => void;
  onOpen: (layout: LayoutDiagram) => void;
}

const Layouts = observer(({ added, onAdd, onOpen }: LayoutsProps) => {
  // Read from the library at each render, so the list doesn't depend on the value that the first
  // loading gave.
  const all = layoutLibrary().layouts ?? [];
  if (all.length === 0) return <NoLayouts onAdd={onAdd} />;
  // React calls a ref when it is attached. `scrollToMiddle` stays the same function between
  // renders, so it runs once when a tile becomes the added one, not at each later render.
  return (
    <ul className={styles.list}>
      {all.map((layout) => (
        <LayoutTile
          key={layout.id}
          ref={layout.id === added ? scrollToMiddle : null}
          layout={layout}
          onPress={() => onOpen(layout)}
          trailing={
            <IconButton label={messages.moreActions} onPress={() => void offerChanges(layout)}>
              <MoreIcon />
            </IconButton>
          }
        />
      ))}
    </ul>
  );
});

/**
 * The page for choosing a layout shows this as well; what adding means is up to the page that
 * passes `onAdd`.
 */
export const NoLayouts = ({ onAdd }: { onAdd: () => void }) => (
  <EmptyState
    icon={PanelLayoutIcon}
    title={messages.noLayouts}
    hint={messages.noLayoutsHint}
    action={<Button onPress={onAdd}>{messages.newLayout}</Button>}
  />
);

/**
 * Both actions work on the layout as it was when the sheet was opened.
 */
const offerChanges = (layout: StoredLayout) =>
  showActionSheet(
    [renameAction(() => renameLayout(layout)), deleteAction(() => deleteLayout(layout))],
    { title: layout.name || messages.unnamed },
  );
