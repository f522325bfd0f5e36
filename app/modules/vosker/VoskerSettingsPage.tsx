import { messages } from '../../l10n/messages';
import { firmwareRows } from '../../light/firmware/firmwareRows';
import type { Light } from '../../light/Light';
import { networkRow } from '../../light/network/networkRow';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { nameRow } from '../../light/settings/nameRow';
import { passwordRow } from '../../light/settings/passwordRow';
import { remoteControlRow } from '../../light/settings/remoteControlRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import type { SettingsRow } from '../../light/settings/SettingsRow';
import { timersRow } from '../../light/settings/timersRow';
import { panelLayoutRow } from './layout/panelLayoutRow';

/** People who look for its manual or for help are asked which one they have. */
const nameAndModelRow: SettingsRow = {
  ...nameRow,
  explanation: ({ model }) => messages.modelOfDevice(model.name),
};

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
