import type { Light } from '../../../light/Light';
import { nameRow } from '../../../light/settings/nameRow';
import { SettingsPage } from '../../../light/settings/SettingsPage';
import { timersRow } from '../../../light/settings/timersRow';

const groups = [[nameRow], [timersRow]];

export const ChannelsSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
