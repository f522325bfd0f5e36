/*
 * Offers a button that adds an effect to the favorites of a light: the slots are asked whether it
 * may be added, then `keep` adds it and confirms that with a toast.
 */
import { useRef } from 'react';
import { FavoriteButton } from '../../common/favorite/FavoriteButton';
import { showToast } from '../../common/notice/toasts';
import type { Effect } from '../../device/families/FamilyDescription';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import type { TabsModel } from '../frame/TabsModel';
import { type FavoriteSlots, openFavorites } from './FavoriteSlots';
import { FAVORITES_TAB } from './favoriteList';

export interface SlotButtonProps {
  tabs: TabsModel;
  effect: Effect;
  /** Where favorites are found, if not on a tab of their own: a heart flies there. */
  target?: () => Element | null;
}

/** Has the light keep an effect with all that it looks like. */
export function SlotButton({ tabs, effect, target }: SlotButtonProps) {
  const slots = useModel((lifetime) => openFavorites(tabs, lifetime));
  const place = useRef<HTMLSpanElement>(null);
  // Looked up when called instead of while drawing, because `place.current` is null until the span
  // is mounted. The result is null if there is no such tab around it.
  const findTab = () =>
    place.current?.closest('main')?.querySelector(`[data-tab="${FAVORITES_TAB}"]`) ?? null;
  return (
    <span ref={place}>
      <FavoriteButton
        target={target ?? findTab}
        mayAdd={() => slots.mayAdd(effect)}
        onAdd={() => void keep(slots, effect)}
      />
    </span>
  );
}

async function keep(slots: FavoriteSlots, effect: Effect): Promise<void> {
  // Only undefined means that nothing was added; a falsy result such as 0 would still be
  // confirmed.
  if ((await slots.add(effect)) === undefined) return;
  const text = slots.areOwn ? messages.addedToDiyFavorites : messages.addedToFavoriteEffects;
  showToast(text, { position: 'top', duration: 1500 });
}
