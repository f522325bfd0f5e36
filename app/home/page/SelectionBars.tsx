/*
 * Shows a bar above and a bar below while the user selects cards: one for the extent of the
 * selection, one for what to do with it. Both stay mounted and are inert while nothing is being
 * selected, which keeps them out of reach of focus and presses. Actions come through
 * `withItemActions` and end the selection when they report success.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { IconLabelButton } from '../../common/button/IconLabelButton';
import {
  DeleteIcon,
  EditIcon,
  EditListIcon,
  SelectAllIcon,
  UnselectAllIcon,
} from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import { closeOnBack } from '../../shell/pages/closeOnBack';
import { usePage } from '../../shell/pages/usePage';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';
import { type ItemActions, withItemActions } from './loadItemActions';
import styles from './SelectionBars.module.css';

/** While the user ticks cards: how many there are, and what can be done with them. */
export const SelectionBars = observer(({ home }: { home: HomeModel }) => {
  const { selection, selected, selectable, shownTab } = home;
  const { isActive } = selection;
  // While another page covers this one, "back" has to leave that page and not end the selection.
  const endsOnBack = usePage().onTop && isActive;
  // What `closeOnBack` returns serves as cleanup, so the way back is given up when the selection
  // ends or another page covers this one, and taken again when that page has gone.
  useEffect(
    () => (endsOnBack ? closeOnBack(() => selection.end()) : undefined),
    [endsOnBack, selection],
  );

  const [first] = selected;
  // Comparing lengths is enough only as long as `selected` holds nothing that isn't in
  // `selectable`. Two empty lists count as equal, too.
  const hasAll = selected.length === selectable.length;
  const isOne = selected.length === 1;
  // Hands the first selected item to an action. With nothing selected, or when the action resolves
  // to false, the selection stays as it is and the user can go on from there.
  const run = async (action: (actions: ItemActions, item: HomeItem) => Promise<boolean>) => {
    const work = withItemActions(home, async (actions) => first && action(actions, first));
    if (await work) selection.end();
  };
  // Renaming and editing work on one item and need exactly one. `removeSelected` gets the whole
  // model instead of an item, so one or more will do. The status element stays in place while its
  // text is empty, because screen readers announce changes within an element that they already
  // know.
  return (
    <>
      <div className={styles.top} inert={!isActive} data-shown={isActive || undefined}>
        <Button isCompact kind="plain" onPress={() => selection.end()}>
          {messages.cancel}
        </Button>
        <span className={styles.count} role="status">
          {isActive && messages.selectedCount(selected.length)}
        </span>
        <IconButton
          label={hasAll ? messages.selectNone : messages.selectAll}
          onPress={() => selection.replace(hasAll ? [] : selectable.map(({ id }) => id))}
        >
          {hasAll ? <UnselectAllIcon /> : <SelectAllIcon />}
        </IconButton>
      </div>
      <div className={styles.bottom} inert={!isActive} data-shown={isActive || undefined}>
        <IconLabelButton
          icon={EditIcon}
          label={messages.rename}
          isDisabled={!isOne}
          onPress={() => void run(({ renameItem }, item) => renameItem(home, item))}
        />
        {shownTab === 'groups' && (
          <IconLabelButton
            icon={EditListIcon}
            label={messages.edit}
            isDisabled={!isOne}
            onPress={() => void run(({ editMembers }, item) => editMembers(home, item))}
          />
        )}
        <IconLabelButton
          icon={DeleteIcon}
          label={shownTab === 'groups' ? messages.delete : messages.remove}
          isDanger
          isDisabled={!first}
          onPress={() => void run(({ removeSelected }) => removeSelected(home))}
        />
      </div>
    </>
  );
});
