import { observer } from 'mobx-react-lite';
import { DeviceCodeIcon } from '../../common/icon/icons';
import { SettingsTile } from '../../common/page/SettingsTile';
import { messages } from '../../l10n/messages';
import type { Light } from '../Light';
import type { SettingsRow } from './SettingsRow';

/**
 * The light's code, in groups of four digits that can be read out: the maker asks for it when something is wrong with
 * a light.
 */
export const readableCode = ({ controller }: Light): string | undefined =>
  controller?.device.code.match(/.{1,4}/g)?.join(' ');

export const codeRow: SettingsRow = {
  key: 'code',
  content: observer(({ light }: { light: Light }) => (
    <SettingsTile
      icon={DeviceCodeIcon}
      title={messages.deviceCode}
      subtitle={readableCode(light)}
    />
  )),
};
