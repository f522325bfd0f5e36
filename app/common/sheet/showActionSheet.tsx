import { shortListText } from '../../l10n/listText';
import { PressableArea } from '../button/PressableArea';
import type { IconComponent } from '../icon/icons';
import styles from './ActionSheet.module.css';
import { SheetTitle } from './SheetTitle';
import { showRoundedBottomSheet } from './showSheet';

export interface SheetAction {
  icon?: IconComponent;
  label: string;
  isDanger?: boolean;
  isDisabled?: boolean;
  onSelect: () => void | Promise<void>;
}

export interface ActionSheetOptions {
  title?: string;
  /** Names a sheet without a title for those who hear it. */
  label?: string;
}

/** Offers what can be done with something; settles when the sheet is closed and the work done. */
export async function showActionSheet(
  actions: readonly SheetAction[],
  { title, label }: ActionSheetOptions = {},
): Promise<void> {
  const chosen = await showRoundedBottomSheet<SheetAction>(
    (close) => (
      <>
        {title !== undefined && <SheetTitle>{title}</SheetTitle>}
        <div className={styles.actions}>
          {actions.map((action) => (
            <PressableArea
              key={action.label}
              className={styles.action}
              isDisabled={action.isDisabled ?? false}
              data-danger={action.isDanger || undefined}
              onPress={() => close(action)}
            >
              {action.icon && <action.icon aria-hidden="true" />}
              {action.label}
            </PressableArea>
          ))}
        </div>
      </>
    ),
    { label: label ?? title ?? shortListText(actions.map((action) => action.label)) },
  );
  await chosen?.onSelect();
}
