/*
 * Joins SolidView and the lists it works on into one tab, which colorTab extends.
 */
import { ColorIcon } from '../../common/icon/icons';
import type { LightTab } from '../frame/LightTab';
import { SolidView } from './SolidView';
import { solidLists } from './solidLists';

export const solidTab: LightTab = {
  key: 'solid',
  label: 'solid',
  icon: ColorIcon,
  content: SolidView,
  lists: solidLists,
};
