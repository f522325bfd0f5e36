/*
 * Lays out the settings of a light: a banner with its name, picture and model, and below it the
 * rows in their groups. The rows are descriptions that come from elsewhere; this page only decides
 * which ones there are and in what order, and hands them to the list together with the light.
 */
import { observer } from 'mobx-react-lite';
import { PageFrame } from '../../common/page/PageFrame';
import { messages } from '../../l10n/messages';
import { firmwareRows } from '../../light/firmware/firmwareRows';
import type { Light } from '../../light/Light';
import { networkRow } from '../../light/network/networkRow';
import { ModelPicture } from '../../light/picture/ModelPicture';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { renameLight } from '../../light/settings/nameRow';
import { passwordRow } from '../../light/settings/passwordRow';
import { remoteControlRow } from '../../light/settings/remoteControlRow';
import { SettingsBanner } from '../../light/settings/SettingsBanner';
import { SettingsList } from '../../light/settings/SettingsList';
import { timersRow } from '../../light/settings/timersRow';
import { panelLayoutRow } from './layout/panelLayoutRow';

/**
 * Each inner array is one group. The firmware rows are a list themselves, so they are spread to
 * follow the password in the last group.
 */
const groups = [
  [panelLayoutRow, networkRow],
  [remoteControlRow, colorOrderRow],
  [timersRow],
  [passwordRow, ...firmwareRows],
];

export const VoskerSettingsPage = observer(({ light }: { light: Light }) => (
  <PageFrame title={messages.settings}>
    <SettingsBanner
      name={light.name}
      picture={<ModelPicture model={light.model} />}
      onRename={() => void renameLight(light)}
    >
      {/* People who look for its manual or for help are asked which one they have. */}
      <span>{messages.modelOfDevice(light.model.name)}</span>
    </SettingsBanner>
    <SettingsList light={light} groups={groups} />
  </PageFrame>
));
