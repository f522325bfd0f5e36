/*
 * Stands aside for SlotButton until its code has loaded: a disabled button fills the place
 * meanwhile, and nothing is rendered without an effect or favorite slots.
 */
import { observer } from 'mobx-react-lite';
import { Suspense } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { lazyView } from '../../common/code/lazyView';
import { AddFavoriteIcon } from '../../common/icon/icons';
import type { Effect } from '../../device/families/FamilyDescription';
import { messages } from '../../l10n/lightMessages';
import styles from './FavoriteMark.module.css';
import { slotsOf } from './favoriteList';
import type { SlotButtonProps } from './SlotButton';

const SlotButton = lazyView(async () => (await import('./SlotButton')).SlotButton);

export interface FavoriteMarkProps extends Omit<SlotButtonProps, 'effect'> {
  /**
   * Widened so that callers may pass on whatever plays, even nothing; the component returns before
   * SlotButton would get undefined.
   */
  effect: Effect | undefined;
}

/** Makes a favorite of what a light plays now, if it has room for favorites of all kinds. */
export const FavoriteMark = observer(({ effect, ...props }: FavoriteMarkProps) => {
  // Returning here also means that SlotButton isn't rendered for a light without slots.
  if (!effect || !slotsOf(props.tabs.light)) return null;
  const coming = (
    <IconButton label={messages.markAsFavoriteEffect} isDisabled>
      <AddFavoriteIcon />
    </IconButton>
  );
  return (
    <span className={styles.place}>
      <Suspense fallback={coming}>
        <SlotButton {...props} effect={effect} />
      </Suspense>
    </span>
  );
});
