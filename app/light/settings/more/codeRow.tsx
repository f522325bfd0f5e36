import { observer } from 'mobx-react-lite';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../Light';
import type { SettingsRow } from '../SettingsRow';

/** The maker asks for it when something is wrong with a light; by fours, it can be read out. */
export const codeRow: SettingsRow = {
  key: 'code',
  content: observer(({ light: { controller } }: { light: Light }) => (
    <SettingsTile
      title={messages.deviceCode}
      subtitle={controller?.device.code.match(/.{1,4}/g)?.join(' ')}
    />
  )),
};
