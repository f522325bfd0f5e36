/*
 * Puts the rarely used rows into groups and leaves the rest to SettingsPage.
 */
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { moreSettings } from '../../pages';
import { SettingsPage } from '../SettingsPage';
import { experimentRow } from './experimentRow';
import { powerOnStateRow } from './powerOnStateRow';
import { powerResetRow } from './powerResetRow';
import { whiteWithColorRow } from './whiteWithColorRow';

/**
 * Each inner array is a group, so the two rows about power stay together. Whether a row suits a
 * light is decided by its own isShown.
 */
const groups = [[whiteWithColorRow], [powerOnStateRow, powerResetRow], [experimentRow]];

/** What few people ever change. */
export const MoreSettingsPage = ({ light }: PropertiesOf<typeof moreSettings>) => (
  <SettingsPage title={messages.moreSettings} light={light} groups={groups} />
);
