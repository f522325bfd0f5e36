import { firmwareRow } from '../../light/firmware/firmwareRow';
import type { Light } from '../../light/Light';
import { networkRow } from '../../light/network/networkRow';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { nameRow } from '../../light/settings/nameRow';
import { passwordRow } from '../../light/settings/passwordRow';
import { remoteControlRow } from '../../light/settings/remoteControlRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import { timersRow } from '../../light/settings/timersRow';
import { panelLayoutRow } from './layout/panelLayoutRow';

const groups = [
  [nameRow],
  [panelLayoutRow, networkRow],
  [remoteControlRow, colorOrderRow],
  [timersRow],
  [passwordRow, firmwareRow],
];

export const VoskerSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
