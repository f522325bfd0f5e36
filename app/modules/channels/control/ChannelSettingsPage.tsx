/*
 * Settings for one channel or several: the color order and copying to other channels. Both rows
 * are marked for groups and work on the channels the light covers.
 */
import type { Light } from '../../../light/Light';
import { colorOrderRow, orderText } from '../../../light/settings/colorOrder/colorOrderRow';
import { SettingsPage } from '../../../light/settings/SettingsPage';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { channelLights, channelsOf } from '../home/channelLights';
import { CopyTile } from './CopyTile';

/** Strips of one kind are checked together. Nothing is said of orders that differ. */
const orderRow: SettingsRow = {
  ...colorOrderRow,
  isForGroups: true,
  value: (light) => {
    // The set drops equal texts. Two channels with the same order leave one text, which is shown;
    // two different orders leave one in others, and the row shows no value.
    const [order, ...others] = new Set(channelsOf(light).map(orderText));
    return others.length === 0 ? order : undefined;
  },
};

const copyRow: SettingsRow = {
  key: 'copy',
  isForGroups: true,
  // Hidden once the light covers all channels, as none would be left to copy to.
  isShown: (light) => channelsOf(light).length < channelLights(light).length,
  content: CopyTile,
};

const groups = [[orderRow, copyRow]];

export const ChannelSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
