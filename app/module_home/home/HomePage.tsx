import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { EmptyState } from '../../common/state/StateView';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { HomeModel } from './HomeModel';

export const HomePage = observer(() => {
  const model = useModel(
    () =>
      new HomeModel({
        repository: services.get(DeviceRepositoryService),
        manager: services.get(DeviceManagerService),
        controllers: services.get(DeviceControllersService),
      }),
  );
  useEffect(() => {
    const scan = services.get(DeviceScannerService).startScan('home');
    return () => scan.stop();
  }, []);
  return (
    <PageFrame title={messages.deviceList} leading={null}>
      {model.isLoaded && model.lights.length === 0 && (
        <EmptyState title={messages.noDevices} hint={messages.noDevicesHint} />
      )}
      <SettingsCard>
        {model.lights.map((item) => (
          <SettingsTile
            key={item.id}
            title={item.name}
            subtitle={item.model.name}
            isDisabled={!item.isOnline}
            onPress={() => void model.open(item)}
          />
        ))}
      </SettingsCard>
    </PageFrame>
  );
});
