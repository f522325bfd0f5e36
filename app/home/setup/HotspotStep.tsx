import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../common/button/Button';
import { showWarningToast } from '../../common/notice/toasts';
import { Centerpiece } from '../../common/page/Centerpiece';
import { Illustration } from '../../common/picture/Illustration';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import { messages } from '../../l10n/messages';
import { hotspotPassword, lightOfAccessPoint } from '../../light/network/accessPoint';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type StepProps, WizardFrame } from './WizardFrame';

/** Waits until the phone is in the Wi-Fi that the light opens by itself. */
export const HotspotStep = observer(({ wizard, model }: StepProps & { model: DeviceModel }) => {
  // A light that answers a search there tells its code. Without that, only its model is known.
  useEffect(() => {
    const scan = services.get(DeviceScannerService).startScan('HotspotStep', ['wifi']);
    return () => scan.stop();
  }, []);

  async function goOn(): Promise<void> {
    const light = await lightOfAccessPoint(model, {
      network: services.get(PlatformService).network,
      manager: services.get(DeviceManagerService),
      controllers: services.get(DeviceControllersService),
    });
    if (light) wizard.chooseLight(light);
    else showWarningToast(messages.connectToHotspotFirst);
  }

  const password = hotspotPassword(services.get(PlatformService).settings);
  return (
    <WizardFrame
      wizard={wizard}
      previous="way"
      button={<Button onPress={() => void goOn()}>{messages.next}</Button>}
    >
      <Centerpiece
        picture={<Illustration name="wifi" />}
        title={messages.connectToDeviceHotspot}
        hint={messages.connectPhoneWifiToHotspot({ ssidPrefix: model.name, password })}
      />
    </WizardFrame>
  );
});
