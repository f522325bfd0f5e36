/*
 * Adds a settings row that leads to the timers page.
 */
import { TimerIcon } from '../../common/icon/icons';
import { timers } from '../pages';
import type { SettingsRow } from './SettingsRow';

export const timersRow: SettingsRow = {
  key: 'timers',
  icon: TimerIcon,
  title: 'timers',
  page: timers,
};
