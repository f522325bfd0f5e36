import type { Light } from '../../light/Light';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { codeRow } from '../../light/settings/more/codeRow';
import { nameAndModelRow } from '../../light/settings/nameRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import { timersRow } from '../../light/settings/timersRow';

const groups = [[nameAndModelRow], [colorOrderRow], [timersRow], [codeRow]];

export const LampSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
