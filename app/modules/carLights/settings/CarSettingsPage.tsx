import type { Light } from '../../../light/Light';
import { nameRow } from '../../../light/settings/nameRow';
import { passwordRow } from '../../../light/settings/passwordRow';
import { SettingsPage } from '../../../light/settings/SettingsPage';
import { colorOrdersRow, membersRow, powerCutRow, signalsRow, welcomeRow } from './rows';

const groups = [
  [nameRow],
  [membersRow, colorOrdersRow, welcomeRow],
  [powerCutRow],
  [signalsRow],
  [passwordRow],
];

export const CarSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
