import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { PressableArea } from '../../common/button/PressableArea';
import { withCode } from '../../common/code/withCode';
import { DeleteIcon, EditIcon, SelectAllIcon, UnselectAllIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import { closeOnBack } from '../../shell/pages/closeOnBack';
import type { HomeModel } from './HomeModel';
import { loadItemActions } from './loadItemActions';
import styles from './SelectionBars.module.css';

/** While the user ticks cards: how many there are, and what can be done with them. */
export const SelectionBars = observer(({ model }: { model: HomeModel }) => {
  const { selection, selected, items } = model;
  const { isActive } = selection;
  useEffect(
    () => (isActive ? closeOnBack(() => selection.end()) : undefined),
    [isActive, selection],
  );

  const first = selected[0];
  const hasAll = selected.length === items.length;
  const endAfter = async (work: Promise<boolean | undefined>) => {
    if (await work) selection.end();
  };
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
          onPress={() => selection.replace(hasAll ? [] : items.map(({ id }) => id))}
        >
          {hasAll ? <UnselectAllIcon /> : <SelectAllIcon />}
        </IconButton>
      </div>
      <div className={styles.bottom} inert={!isActive} data-shown={isActive || undefined}>
        <PressableArea
          className={styles.action}
          isDisabled={selected.length !== 1}
          onPress={() =>
            first &&
            void endAfter(withCode(loadItemActions, ({ renameItem }) => renameItem(model, first)))
          }
        >
          <EditIcon aria-hidden="true" />
          {messages.rename}
        </PressableArea>
        <PressableArea
          className={`${styles.action} ${styles.danger}`}
          isDisabled={selected.length === 0}
          onPress={() =>
            void endAfter(withCode(loadItemActions, ({ removeSelected }) => removeSelected(model)))
          }
        >
          <DeleteIcon aria-hidden="true" />
          {messages.remove}
        </PressableArea>
      </div>
    </>
  );
});
