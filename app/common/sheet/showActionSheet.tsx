import { useId } from 'react';
import { shortListText } from '../../l10n/listText';
import { PressableArea } from '../button/PressableArea';
import type { IconComponent } from '../icon/icons';
import styles from './ActionSheet.module.css';
import { SheetTitle } from './SheetTitle';
import { showRoundedBottomSheet } from './showSheet';

export interface SheetAction {
  icon?: IconComponent;
  label: string;
  /** For those who don't know what that is. */
  detail?: string;
  isDanger?: boolean;
  /** Changes nothing. */
  isQuiet?: boolean;
  isDisabled?: boolean;
  onSelect: () => void | Promise<void>;
}

export interface ActionSheetOptions {
  title?: string;
  /** Names a sheet without a title for those who hear it. */
  label?: string;
}

function Action({ action, onPress }: { action: SheetAction; onPress: () => void }) {
  const { icon: Icon, label, detail, isDanger, isQuiet, isDisabled = false } = action;
  const explanation = useId();
  return (
    <PressableArea
      {...(detail && { 'aria-describedby': explanation })}
      className={styles.action}
      isDisabled={isDisabled}
      data-danger={isDanger || undefined}
      data-quiet={isQuiet || undefined}
      onPress={onPress}
    >
      {Icon && <Icon aria-hidden="true" />}
      <span>
        {label}
        {detail && (
          // The text describes the button, and is no part of its name.
          <span id={explanation} aria-hidden="true" className={styles.detail}>
            {detail}
          </span>
        )}
      </span>
    </PressableArea>
  );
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
            <Action key={action.label} action={action} onPress={() => close(action)} />
          ))}
        </div>
      </>
    ),
    { label: label ?? title ?? shortListText(actions.map((action) => action.label)) },
  );
  await chosen?.onSelect();
}
