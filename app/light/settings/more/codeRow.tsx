import { SettingsTile } from '../../../common/page/SettingsTile';
import { messages } from '../../../l10n/messages';
import type { SettingsRow } from '../SettingsRow';

/** The maker asks for it when something is wrong with a light; by fours, it can be read out. */
export const codeRow: SettingsRow = {
  key: 'code',
  content: ({ light: { controller } }) => (
    <SettingsTile
      title={messages.deviceCode}
      subtitle={controller?.device.code.match(/.{1,4}/g)?.join(' ')}
    />
  ),
};
