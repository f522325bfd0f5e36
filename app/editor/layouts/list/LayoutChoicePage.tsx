/*
 * Shows the stored layouts and closes with the one that is pressed, or with one that is newly
 * made. The page loads the library once and shows the choices when that is done; these read the
 * list from the library itself, not from what the loading gave. The layout in use comes first and
 * carries a badge, while the others can be deleted here.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { IconButton } from '../../../common/button/IconButton';
import { AddIcon, DeleteIcon, EditListIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';
import { messages } from '../../../l10n/messages';
import { layoutLibrary } from '../../../panel/library/LayoutLibrary';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import { layoutChoice, layouts } from '../../pages';
import { askNewLayout } from '../add/askNewLayout';
import { deleteLayout } from './changeLayout';
import styles from './LayoutList.module.css';
import { NoLayouts } from './LayoutsPage';
import { LayoutTile } from './LayoutTile';

/** The layouts to choose from, the one in use first. */
export const LayoutChoicePage = observer(({ light, inUse }: PropertiesOf<typeof layoutChoice>) => {
  const page = usePage(layoutChoice);
  const library = layoutLibrary();
  // The initializer runs once for each time the page is opened, so a render doesn't load again.
  const [loaded] = useState(() => new Fetched(() => library.load()));

  async function add(): Promise<void> {
    const made = await askNewLayout(light);
    // A new layout is chosen by being made. If nothing came of it, the page stays open with its
    // list.
    if (made) page.close(made);
  }

  return (
    <PageFrame
      title={messages.chooseLayout}
      actions={
        <>
          <IconButton
            label={messages.layouts}
            onPress={() => void services.get(NavigatorService).open(layouts, { light })}
          >
            <EditListIcon />
          </IconButton>
          <IconButton label={messages.newLayout} onPress={add}>
            <AddIcon />
          </IconButton>
        </>
      }
    >
      <FetchedView of={loaded}>
        {() => <Choices inUse={inUse.id} onAdd={() => void add()} />}
      </FetchedView>
    </PageFrame>
  );
});

/**
 * Called from the page's empty state too, `onAdd` is the same path as the button on top.
 */
const Choices = observer(({ inUse, onAdd }: { inUse: number | undefined; onAdd: () => void }) => {
  const page = usePage(layoutChoice);
  // Until the library has a list, this counts as an empty one.
  const all = layoutLibrary().layouts ?? [];
  if (all.length === 0) return <NoLayouts onAdd={onAdd} />;
  // A layout in use that isn't stored has no id: then nothing matches, no tile gets the badge, and
  // each can be deleted.
  const isUsed = ({ id }: { id: number }) => id === inUse;
  // Two filters put the used one in front and leave the rest in their order: with 3 in use, 1, 2,
  // 3 becomes 3, 1, 2. It has a badge in place of the delete button, so it can't be deleted from
  // this page.
  return (
    <ul className={styles.list}>
      {[...all.filter(isUsed), ...all.filter((layout) => !isUsed(layout))].map((layout) => (
        <LayoutTile
          key={layout.id}
          layout={layout}
          onPress={() => page.close(layout)}
          {...(isUsed(layout)
            ? { badge: messages.current }
            : {
                trailing: (
                  <IconButton label={messages.delete} onPress={() => void deleteLayout(layout)}>
                    <DeleteIcon />
                  </IconButton>
                ),
              })}
        />
      ))}
    </ul>
  );
});
