/*
 * Lays out the settings of a light as a fixed list of row groups, and leaves showing them to the
 * shared SettingsPage.
 */
import { firmwareRows } from '../../light/firmware/firmwareRows';
import type { Light } from '../../light/Light';
import { networkRow } from '../../light/network/networkRow';
import { codeRow } from '../../light/settings/codeRow';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { moreRow } from '../../light/settings/more/moreRow';
import { nameRow } from '../../light/settings/nameRow';
import { powerOnEffectRow } from '../../light/settings/powerOnEffect/powerOnEffectRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import { timersRow } from '../../light/settings/timersRow';
import { lightTypeRow } from './lightType/lightTypeRow';
import { musicLayoutRow } from './music/layout/musicLayoutRow';

/**
 * A row listed here need not appear: lightTypeRow, for one, decides by the light's state in its
 * isShown. The firmware rows come as a list and are spread, so that they join the group of the
 * network row.
 */
const groups = [
  [nameRow, codeRow],
  [lightTypeRow, colorOrderRow, musicLayoutRow],
  [timersRow, powerOnEffectRow],
  [networkRow, ...firmwareRows],
  [moreRow],
];

export const TarnelSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
