/*
 * Walks people through setting up a controller, one view at a time, with the current step as its
 * state. A controller that doesn't know what it drives starts at the welcome page and goes on to
 * the light type, and from there to the color order if the type has one. One that knows starts at
 * the step kept for it earlier, or else at the network. Each step is kept as it is entered, and
 * each way out ends in onDone.
 */
import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useState } from 'react';
import { AccountStoreService } from '../../../cloud/AccountStore';
import { Button } from '../../../common/button/Button';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { Centerpiece } from '../../../common/page/Centerpiece';
import { PageFrame } from '../../../common/page/PageFrame';
import { PageDots } from '../../../common/pager/PageDots';
import { Illustration } from '../../../common/picture/Illustration';
import type { LightDriverTypeParam } from '../../../device/records/LightDriverTypeParam';
import { messages } from '../../../l10n/messages';
import { keepSetup, setupBefore } from '../../../light/connect/setupBefore';
import { LightTitle } from '../../../light/frame/LightTitle';
import { useConnection } from '../../../light/frame/useConnection';
import type { Light } from '../../../light/Light';
import { needsNetwork, wouldMissAccount } from '../../../light/network/linkStatus';
import { NetworkView } from '../../../light/network/NetworkView';
import { ColorOrderView } from '../../../light/settings/colorOrder/ColorOrderView';
import { hasColorOrder } from '../../../light/settings/colorOrder/wiringOf';
import { services } from '../../../shell/services';
import { LightTypeView } from '../lightType/LightTypeView';
import { saveLightType } from '../lightType/saveLightType';
import styles from './SetupGuide.module.css';

/**
 * onDone is also called without anybody finishing a step here, when the light type gets set
 * elsewhere during the welcome.
 */
export interface SetupGuideProps {
  light: Light;
  onDone: () => void;
}

/**
 * The welcome is not among the steps below, so it has no dot.
 */
type Step = 'welcome' | 'lightType' | 'colorOrder' | 'network';

/** The steps in which there is something to do. */
const steps: readonly Step[] = ['lightType', 'colorOrder', 'network'];

/**
 * Leads from a controller that has just been unpacked to a light in the right colors. One that knows
 * already what it drives is only brought into the Wi-Fi.
 */
export const SetupGuide = observer(({ light, onDone }: SetupGuideProps) => {
  useConnection(light);
  // Taken once, at the first render. Saving a light type later must not turn this into a guide for
  // a known light, or the dots would vanish halfway.
  const [isSetUp] = useState(() => light.state.lightsDriverType.lightDriverType !== 0);
  const { controller } = light;
  // A kept step counts only if it belongs to this controller. If nothing was kept, or the welcome
  // was, the search finds no step and the guide opens at the network.
  const [step, setStep] = useState<Step>(() => {
    if (!isSetUp) return 'welcome';
    const before = setupBefore();
    const isThis = before?.code === controller?.device.code;
    return steps.find((each) => isThis && each === before?.step) ?? 'network';
  });
  useEffect(() => controller && keepSetup(controller.device, step), [controller, step]);
  // Lets the effect below call the latest onDone without depending on it, so a new callback from
  // the parent doesn't restart the watch.
  const end = useEffectEvent(onDone);
  // The disposer from when is the cleanup, so the watch ends with the welcome step. If it went on,
  // saving the type in this very guide would trigger it and close the guide before the color
  // order.
  useEffect(() => {
    if (step !== 'welcome') return undefined;
    // Somebody else was faster: it is asked on each phone that has the light open.
    return when(
      () => light.state.lightsDriverType.lightDriverType !== 0,
      () => end(),
    );
  }, [light, step]);
  const uid = services.get(AccountStoreService).signedInUid;
  // Also taken once, so the number of dots stays the same when the controller joins a network
  // during the guide.
  const [hasNetworkStep] = useState(
    () => controller !== undefined && needsNetwork(controller.device, uid),
  );
  // Three dots with the network step, two without it.
  const stepCount = steps.length - (hasNetworkStep ? 0 : 1);
  // Shared by all views below. The dots are only for a light that was not set up at the start; at
  // the color order the second of them is the current one.
  const frame = {
    title: <LightTitle light={light} />,
    header: !isSetUp && step !== 'welcome' && (
      <PageDots count={stepCount} current={steps.indexOf(step)} className={styles.dots} />
    ),
  };

  async function save(type: LightDriverTypeParam): Promise<void> {
    // If the type wasn't saved, the guide stays at this step for another try.
    if (!(await saveLightType(light, type))) return;
    // Asks about the type just saved rather than the light's state.
    if (hasColorOrder(type)) setStep('colorOrder');
    else onDone();
  }

  // Skipping the color order and finishing it lead on in the same way.
  const endColors = () => (hasNetworkStep ? setStep('network') : onDone());

  async function leaveNetwork(): Promise<void> {
    // The conditions are tried in order, so the dialog opens only if there is a controller and
    // leaving would keep it from the account.
    const isSure =
      !controller ||
      !wouldMissAccount(controller.device, uid) ||
      (await showConfirmDialog({ content: messages.exitWifiConfigurationConfirm }));
    if (isSure) onDone();
  }

  // Success ends the guide at once, while leaving passes the question above first.
  if (step === 'network' && controller) {
    return (
      <NetworkView
        {...frame}
        controller={controller}
        isNew
        leaveText={messages.later}
        onLeave={() => void leaveNetwork()}
        onDone={onDone}
      />
    );
  }
  if (step === 'lightType') {
    return (
      <LightTypeView
        {...frame}
        light={light}
        saveText={messages.next}
        onSave={(type) => void save(type)}
        mayKeep
      />
    );
  }
  if (step === 'colorOrder') {
    return (
      <ColorOrderView
        {...frame}
        actions={
          <Button isCompact kind="plain" onPress={endColors}>
            {messages.skip}
          </Button>
        }
        light={light}
        onBack={() => setStep('lightType')}
        onDone={endColors}
      />
    );
  }
  return (
    <PageFrame
      {...frame}
      footer={<Button onPress={() => setStep('lightType')}>{messages.start}</Button>}
    >
      <Centerpiece
        picture={<Illustration name="welcomeLights" width={260} />}
        title={messages.setUpLight}
        hint={messages.setUpLightHint}
      >
        <p>{messages.canBeModifiedLaterInSettings}</p>
      </Centerpiece>
    </PageFrame>
  );
});
