import { PageFrame } from '../../common/page/PageFrame';
import { messages } from '../../l10n/messages';
import { SettingsList, type SettingsListProps } from './SettingsList';

/** What hangs on a light and how it behaves: set once, and seldom changed. */
export const SettingsPage = (list: SettingsListProps) => (
  <PageFrame title={messages.settings}>
    <SettingsList {...list} />
  </PageFrame>
);
