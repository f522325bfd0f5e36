import { IconButton } from '../../common/button/IconButton';
import { RefreshIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { LightTitle } from '../../light/frame/LightTitle';
import { useConnection } from '../../light/frame/useConnection';
import { SettingsList } from '../../light/settings/SettingsList';
import { testRows } from './testRows';

const groups = [testRows];

export const TestPanelPage = ({ light }: DevicePageProps) => {
  useConnection(light);
  const { controller } = light;
  return (
    <PageFrame
      title={<LightTitle light={light} />}
      actions={
        controller && (
          <IconButton
            label={messages.refresh}
            onPress={() => void withBusy(() => controller.readConfiguration())}
          >
            <RefreshIcon />
          </IconButton>
        )
      }
    >
      <SettingsList light={light} groups={groups} />
    </PageFrame>
  );
};
