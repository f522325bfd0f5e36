/*
 * Describes the favorites as a tab of a light: `FavoritesPage` draws them, while `favoriteList`
 * hands them over as playable effects, or an empty list if the light has no slots.
 */
import { FavoriteIcon } from '../../common/icon/icons';
import type { LightTab, LightTabProps } from '../frame/LightTab';
import { FavoritesView } from './FavoritesView';
import styles from './FavoritesView.module.css';
import { FAVORITES_TAB, favoriteList } from './favoriteList';

const FavoritesPage = ({ tabs }: LightTabProps) => (
  <div className={styles.page}>
    <FavoritesView tabs={tabs} />
  </div>
);

/** For lights whose favorites are of all kinds. */
export const favoritesTab: LightTab = {
  key: FAVORITES_TAB,
  label: 'favorites',
  icon: FavoriteIcon,
  content: FavoritesPage,
  lists: favoriteList,
  playsAtOnce: true,
};
