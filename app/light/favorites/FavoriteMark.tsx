import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { FavoriteButton } from '../../common/favorite/FavoriteButton';
import { showToast } from '../../common/notice/toasts';
import type { Effect } from '../../device/families/FamilyDescription';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import type { TabsModel } from '../frame/TabsModel';
import { type FavoriteSlots, openFavorites, slotsOf } from './FavoriteSlots';

export const FAVORITES_TAB = 'favorites';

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
  if ((await slots.add(effect)) === undefined) return;
  const text = slots.areOwn ? messages.addedToDiyFavorites : messages.addedToFavoriteEffects;
  showToast(text, { position: 'top', duration: 1500 });
}
