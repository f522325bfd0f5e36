/*
 * Renders the title above a list of cards, with the controls that act on that list. Everything
 * shown is read from the home model, and presses go back to it, so the heading follows changes of
 * the lists, the selection and the layout without state of its own. An empty list leaves just the
 * title.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { useFocusWhen } from '../../common/focus/useFocusWhen';
import { EditListIcon, GridLayoutIcon, ListLayoutIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import styles from './HomeHeading.module.css';
import type { HomeModel, ItemKind } from './HomeModel';

export interface HomeHeadingProps {
  home: HomeModel;
  /**
   * Also the name of the model's property that holds the list, so home[kind] gives the cards this
   * heading belongs to.
   */
  kind: ItemKind;
}

/** What the cards below are, and how they are laid out. */
export const HomeHeading = observer(({ home, kind }: HomeHeadingProps) => {
  // Stays null while the edit button isn't rendered, which is so when the list is empty or holds
  // nothing but built-in items.
  const edit = useRef<HTMLButtonElement>(null);
  // The condition turns true again when a selection ends, which brings the focus to the button
  // that began it.
  useFocusWhen(!home.selection.isActive, edit);
  return (
    <div className={styles.heading}>
      <h1 className={styles.title}>{kind === 'lights' ? messages.deviceList : messages.groups}</h1>
      {home[kind].length > 0 && (
        <>
          {home[kind].some(({ isBuiltIn }) => !isBuiltIn) && (
            <IconButton ref={edit} label={messages.edit} onPress={() => home.selection.begin()}>
              <EditListIcon />
            </IconButton>
          )}
          <SegmentedSwitch
            label={messages.view}
            value={home.hasSingleColumn}
            onChange={(value) => home.setSingleColumn(value)}
            segments={[
              { value: false, label: messages.cardsView, icon: GridLayoutIcon },
              { value: true, label: messages.listView, icon: ListLayoutIcon },
            ]}
          />
        </>
      )}
    </div>
  );
});
