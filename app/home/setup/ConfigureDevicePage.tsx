/*
 * Leads the user through the setup of a light, one step at a time, and closes with true when the
 * light has joined. The wizard model holds the current step, and the page draws the view that
 * belongs to it; the views change the step by calling the wizard, which draws the page anew. The
 * form and the network setup live in the wizard too, so what was typed outlasts the change from
 * step to step.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { Centerpiece } from '../../common/page/Centerpiece';
import { Illustration } from '../../common/picture/Illustration';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/messages';
import { NetworkSetup } from '../../light/network/NetworkSetup';
import { newWifiForm } from '../../light/network/newWifiForm';
import { RetryButton, SetupProgress } from '../../light/network/SetupProgress';
import { setupParts } from '../../light/network/setupParts';
import { WifiQuestion } from '../../light/network/WifiQuestion';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { configureDevice } from '../pages';
import { BluetoothStep } from './BluetoothStep';
import { ConfigureDeviceModel } from './ConfigureDeviceModel';
import { HotspotStep } from './HotspotStep';
import { type StepProps, WizardFrame } from './WizardFrame';

/** Brings a light out of its box into the Wi-Fi. */
export const ConfigureDevicePage = observer(({ model }: PropertiesOf<typeof configureDevice>) => {
  const page = usePage(configureDevice);
  const wizard = useModel(
    () => new ConfigureDeviceModel(newWifiForm(model), new NetworkSetup(setupParts(services))),
  );
  switch (wizard.step) {
    case 'wifi':
      return <WifiStep wizard={wizard} />;
    case 'way':
      return <WayStep wizard={wizard} />;
    case 'light':
      // The mode is chosen one step earlier, and both views end in the wizard's chooseLight.
      // Changing to Bluetooth from the hotspot view also goes back a step, since the light has to
      // be made ready in another way.
      return wizard.mode === 'viaAP' ? (
        <HotspotStep wizard={wizard} model={model} />
      ) : (
        <BluetoothStep wizard={wizard} model={model} />
      );
    case 'progress':
      // While the setup runs, the frame gets neither a button nor a previous step, and so has no
      // footer. The user gets buttons only after a failure.
      return (
        <WizardFrame
          wizard={wizard}
          button={wizard.setup.hasFailed && <FailureButtons wizard={wizard} />}
        >
          <SetupProgress setup={wizard.setup} model={model} />
        </WizardFrame>
      );
    // Closing with true is what tells openSetup that the light is there; it takes no other result
    // for success. The line about the account appears only when isBound is false, not while it is
    // undefined.
    case 'done':
      return (
        <WizardFrame
          wizard={wizard}
          button={<Button onPress={() => page.close(true)}>{messages.done}</Button>}
        >
          <Centerpiece
            picture={
              <Illustration name="succeeded" product={familyOf(model).picture} width={240} />
            }
            title={messages.wifiConnected}
            hint={messages.deviceAddedSuccessfully}
          >
            {wizard.setup.isBound === false && <p>{messages.accountHearsLater}</p>}
          </Centerpiece>
        </WizardFrame>
      );
  }
});

/**
 * The button and the form's own submit take the same path. On a second try with a known light,
 * submitting skips "way" and "light" and goes straight to "progress".
 */
const WifiStep = observer(({ wizard }: StepProps) => {
  const goOn = () => void wizard.submitWifi();
  return (
    <WizardFrame
      wizard={wizard}
      button={
        <Button isDisabled={!wizard.form.isComplete} onPress={goOn}>
          {messages.next}
        </Button>
      }
    >
      <WifiQuestion form={wizard.form} onSubmit={goOn} />
    </WizardFrame>
  );
});

/** How the light is made ready for the way on which it is reached. */
const WayStep = observer(({ wizard }: StepProps) => {
  const isOverRadio = wizard.mode === 'viaBluetooth';
  return (
    <WizardFrame
      wizard={wizard}
      previous="wifi"
      actions={
        <Button kind="plain" isCompact onPress={() => wizard.toggleMode()}>
          {isOverRadio ? messages.useHotspot : messages.useBluetooth}
        </Button>
      }
      button={<Button onPress={() => wizard.goTo('light')}>{messages.next}</Button>}
    >
      <Centerpiece
        picture={<Illustration name={isOverRadio ? 'bluetooth' : 'wifi'} width={240} />}
        title={isOverRadio ? messages.setUpOverBluetooth : messages.setUpOverHotspot}
        hint={isOverRadio ? messages.apStaLongPressBluetoothMode : messages.apStaShortPressApMode}
      />
    </WizardFrame>
  );
});

/**
 * Trying again leads to the Wi-Fi question if the setup stopped at the stage "config", and
 * otherwise to the choice of a light, with the earlier one forgotten.
 */
const FailureButtons = ({ wizard }: StepProps) => (
  <>
    <Button kind="secondary" onPress={() => services.get(NavigatorService).popToHome()}>
      {messages.backToHomePage}
    </Button>
    <RetryButton setup={wizard.setup} onRetry={() => wizard.retry()} />
  </>
);
