import type { Light } from '../../light/Light';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { nameRow } from '../../light/settings/nameRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import { timersRow } from '../../light/settings/timersRow';

const groups = [[nameRow], [colorOrderRow], [timersRow]];

export const LampSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
