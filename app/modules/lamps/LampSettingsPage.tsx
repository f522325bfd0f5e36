/*
 * Lists the settings of a lamp in three groups, with name, model and code first, then color order,
 * then timers, and leaves drawing them to the shared page.
 */
import type { Light } from '../../light/Light';
import { codeRow } from '../../light/settings/codeRow';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { nameAndModelRow } from '../../light/settings/nameRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import { timersRow } from '../../light/settings/timersRow';

const groups = [[nameAndModelRow, codeRow], [colorOrderRow], [timersRow]];

export const LampSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
