import { firmwareRows } from '../../light/firmware/firmwareRows';
import type { Light } from '../../light/Light';
import { networkRow } from '../../light/network/networkRow';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { nameAndModelRow } from '../../light/settings/nameRow';
import { passwordRow } from '../../light/settings/passwordRow';
import { remoteControlRow } from '../../light/settings/remoteControlRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import { timersRow } from '../../light/settings/timersRow';
import { panelLayoutRow } from './layout/panelLayoutRow';

const groups = [
  [nameAndModelRow],
  [panelLayoutRow, networkRow],
  [remoteControlRow, colorOrderRow],
  [timersRow],
  [passwordRow, ...firmwareRows],
];

export const VoskerSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
