/*
 * Puts together the settings of a node from rows defined elsewhere, plus one that leads to the
 * Art-Net page. The shared `SettingsPage` receives the groups and the light and does the
 * rendering.
 */
import { DeskIcon } from '../../../common/icon/icons';
import { firmwareRows } from '../../../light/firmware/firmwareRows';
import type { Light } from '../../../light/Light';
import { colorOrderRow } from '../../../light/settings/colorOrder/colorOrderRow';
import { nameRow } from '../../../light/settings/nameRow';
import { SettingsPage } from '../../../light/settings/SettingsPage';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { artNetSettings } from '../pages';
import { addressRow } from './addressRow';
import { removeRow } from './removeRow';
import { storageRow } from './storageRow';

const artNetRow: SettingsRow = {
  key: 'artNet',
  icon: DeskIcon,
  title: 'artNet',
  page: artNetSettings,
};

/**
 * The order here is the order passed on. Built once at module level, so renders share the same
 * arrays.
 */
const groups = [
  [nameRow, addressRow],
  [artNetRow, colorOrderRow],
  [storageRow, ...firmwareRows],
  [removeRow],
];

export const QuilletSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
