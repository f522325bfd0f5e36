import { PageFrame } from '../../common/page/PageFrame';
import { messages } from '../../l10n/messages';
import { SettingsList, type SettingsListProps } from './SettingsList';

export interface SettingsPageProps extends SettingsListProps {
  title?: string;
}

/** What hangs on a light and how it behaves: set once, and seldom changed. */
export const SettingsPage = ({ title = messages.settings, ...list }: SettingsPageProps) => (
  <PageFrame title={title}>
    <SettingsList {...list} />
  </PageFrame>
);
