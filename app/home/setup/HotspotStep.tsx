/*
 * Tells the user which hotspot to join and looks again and again whether the light can be reached
 * there. A light that is found goes to the wizard, which leaves this step and starts the setup.
 * The same check runs by timer and by button, and only the button leads to a warning when there is
 * no light.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent } from 'react';
import { logDebug } from '../../base/log';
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
import { searchesFromPhone } from '../../light/search/searchesFromPhone';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type StepProps, WizardFrame } from './WizardFrame';

const LOOK_EVERY_MS = 2000;

/** Waits until the app's host is in the Wi-Fi that the light opens by itself. */
export const HotspotStep = observer(({ wizard, model }: StepProps & { model: DeviceModel }) => {
  const { network, phone, settings } = services.get(PlatformService);

  // isSaid is true when the user claims to be in the hotspot. It is passed on to the check as
  // well, so that it can weigh the user's word. Checks may overlap if one takes longer than the
  // interval; a light found late does no harm, as chooseLight ignores it outside the step "light".
  async function goOn(isSaid: boolean): Promise<void> {
    const manager = services.get(DeviceManagerService);
    const controllers = services.get(DeviceControllersService);
    const light = await lightOfAccessPoint(model, { network, manager, controllers }, isSaid);
    if (light) wizard.chooseLight(light);
    else if (isSaid) showWarningToast(messages.connectToHotspotFirst);
  }

  // An effect event sees the current props, though the effect below runs once and keeps its first
  // closure.
  const look = useEffectEvent(() => {
    // While the host changes networks, it can't be asked.
    goOn(false).catch((error: unknown) => logDebug('HotspotStep', error));
  });
  useEffect(() => {
    // A light that answers a search there tells its code. Without that, only its model is known.
    const scan = services.get(DeviceScannerService).startScan('HotspotStep', ['wifi']);
    // The first look comes after 2000 ms, the next at 4000, not right when the step appears.
    const timer = setInterval(() => look(), LOOK_EVERY_MS);
    // Both have to stop with the step, or the looking and the scan would go on behind later steps.
    return () => {
      clearInterval(timer);
      scan.stop();
    };
  }, []);

  const hotspot = { ssidPrefix: model.name, password: hotspotPassword(settings) };
  const isElsewhere = phone.address !== undefined;
  return (
    <WizardFrame
      wizard={wizard}
      previous="way"
      actions={
        <Button kind="plain" isCompact onPress={() => wizard.useBluetooth()}>
          {messages.useBluetooth}
        </Button>
      }
      button={<Button onPress={() => void goOn(true)}>{messages.next}</Button>}
    >
      <Centerpiece
        picture={<Illustration name="wifi" />}
        title={messages.connectToDeviceHotspot}
        hint={
          searchesFromPhone()
            ? messages.connectPhoneWifiToHotspot(hotspot)
            : messages.connectComputerToHotspot(hotspot)
        }
      >
        {isElsewhere && <p>{messages.hotspotWithoutCable}</p>}
      </Centerpiece>
    </WizardFrame>
  );
});
