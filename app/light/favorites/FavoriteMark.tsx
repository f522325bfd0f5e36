import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { FavoriteButton } from '../../common/favorite/FavoriteButton';
import { showToast } from '../../common/notice/toasts';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import type { Effect } from '../../device/families/FamilyDescription';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import type { TabsModel } from '../frame/TabsModel';
import { type FavoriteSlots, openFavorites, slotsOf } from './FavoriteSlots';

export const FAVORITES_TAB = 'favorites';

/** Of the name of a favorite. */
export const LONGEST_NAME = 10;

export interface FavoriteMarkProps {
  tabs: TabsModel;
  effect: Effect | undefined;
  /** Where favorites are found, if not on a tab of their own: a heart flies there. */
  target?: () => Element | null;
}

/** Makes a favorite of what a light plays now. */
export const FavoriteMark = observer(({ tabs, effect, target }: FavoriteMarkProps) => {
  if (!effect || !slotsOf(tabs.light)) return null;
  return <Mark tabs={tabs} effect={effect} {...(target && { target })} />;
});

function Mark({ tabs, effect, target }: FavoriteMarkProps & { effect: Effect }) {
  const slots = useModel((lifetime) => openFavorites(tabs, lifetime));
  const place = useRef<HTMLSpanElement>(null);
  const findTab = () =>
    place.current?.closest('main')?.querySelector(`[data-tab="${FAVORITES_TAB}"]`) ?? null;
  return (
    <span ref={place}>
      <FavoriteButton
        target={target ?? findTab}
        mayAdd={() => slots.mayAdd()}
        onAdd={() => void keep(slots, effect)}
      />
    </span>
  );
}

async function keep(slots: FavoriteSlots, effect: Effect): Promise<void> {
  const favId = await slots.add(effect);
  if (favId === undefined) return;
  // Built-in effects have names; what people have drawn is found again by theirs.
  const isOwn = effect.mode === 'diy' || effect.mode === 'diyGradient';
  if (isOwn) await nameFavorite(slots, favId, '');
  showToast(messages.addedToFavoriteEffects, { position: 'top', duration: 1500 });
}

export async function nameFavorite(
  slots: FavoriteSlots,
  favId: number,
  initialText: string,
): Promise<boolean> {
  const name = await showTextDialog({
    title: messages.favoriteName,
    initialText,
    maxLength: LONGEST_NAME,
    confirmText: messages.save,
  });
  if (!name) return false;
  await slots.rename(favId, name);
  return true;
}
