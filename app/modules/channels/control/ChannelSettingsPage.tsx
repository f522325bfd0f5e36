import type { Light } from '../../../light/Light';
import { colorOrderRow } from '../../../light/settings/colorOrder/colorOrderRow';
import { SettingsPage } from '../../../light/settings/SettingsPage';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { CopyTile } from './CopyTile';

const groups = [
  [
    { ...colorOrderRow, title: 'colorCalibration' } satisfies SettingsRow,
    { key: 'copy', content: CopyTile },
  ],
];

export const ChannelSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
