/*
 * Leads from the settings of a light to its rarely used ones.
 */
import { MoreIcon } from '../../../common/icon/icons';
import { moreSettings } from '../../pages';
import type { SettingsRow } from '../SettingsRow';

export const moreRow: SettingsRow = {
  key: 'more',
  icon: MoreIcon,
  title: 'moreSettings',
  page: moreSettings,
};
