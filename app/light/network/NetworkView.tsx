/*
 * Leads the user through changing a light's Wi-Fi, as one page whose content depends on the
 * current step. A light with a known network starts at its status, others at the form; submitting
 * the form starts the setup and shows its progress, and success ends at the final page. Failure
 * and going back both lead to the form again. The form and the setup are shared by the steps, so
 * the last page can still name the network and tell how binding to the account went.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { AccountStoreService } from '../../cloud/AccountStore';
import { Button } from '../../common/button/Button';
import { ButtonRow } from '../../common/button/ButtonRow';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame, type PageFrameProps } from '../../common/page/PageFrame';
import { Illustration } from '../../common/picture/Illustration';
import { familyOf } from '../../device/families/familyOf';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { workUndisturbed } from '../connect/undisturbed';
import { hasNetwork, wifiStatus } from './linkStatus';
import { NetworkSetup } from './NetworkSetup';
import { NetworkStatus } from './NetworkStatus';
import { newWifiForm } from './newWifiForm';
import { RetryButton, SetupProgress } from './SetupProgress';
import { setupParts } from './setupParts';
import { WifiQuestion } from './WifiQuestion';

/** A light that is in use may first have to find its way through a busy home. */
const JOINS_WITHIN_MS = 180_000;

export interface NetworkViewProps extends Pick<PageFrameProps, 'title' | 'actions' | 'header'> {
  controller: DeviceController;
  /** The light is just being set up, so its present network needn't be shown. */
  isNew?: boolean;
  /** Leaves without a new network. */
  leaveText: string;
  /**
   * Used only from the form, and only if there is no status step to return to. Without it, leaving
   * calls onDone.
   */
  onLeave?: () => void;
  onDone: () => void;
}

/**
 * A failure has no step of its own: it stays in 'progress', where the setup's failure changes what
 * is shown.
 */
type Step = 'status' | 'form' | 'progress' | 'done';

/** Shows in which network a light is, and brings it into another. */
export const NetworkView = observer(
  ({
    controller,
    isNew = false,
    leaveText,
    onDone,
    onLeave = onDone,
    ...frame
  }: NetworkViewProps) => {
    const { model, config } = controller.device;
    const form = useModel(() => newWifiForm(model));
    const setup = useModel(() => new NetworkSetup(setupParts(services)));
    // Decided once, at the first render, because a successful setup itself writes the new network
    // into the configuration. Read afresh, it would change where the leave button leads. For a
    // light with isNew it is false whatever the configuration says, so the form comes first.
    const hadNetwork = useState(() => !isNew && hasNetwork(config.networkInfo))[0];
    const [step, setStep] = useState<Step>(hadNetwork ? 'status' : 'form');

    // On its way into another network, no light answers.
    useEffect(workUndisturbed, []);

    async function join(): Promise<void> {
      setStep('progress');
      // No mode is given, so the setup treats the light as one already in use: it must be
      // reachable nearby, and its connection isn't closed afterwards.
      const options = { timeoutMs: JOINS_WITHIN_MS };
      // No catch is needed for the run, as it reports failure by giving false; the step then stays
      // as it is. A run that was left through the back button goes on, and if it succeeds, it
      // still moves the view to 'done'.
      if (await setup.run(controller, form.submit(), options)) setStep('done');
    }

    if (step === 'status') {
      return (
        <PageFrame
          {...frame}
          footer={<Button onPress={() => setStep('form')}>{messages.reconfigure}</Button>}
        >
          <NetworkStatus controller={controller} />
        </PageFrame>
      );
    }
    // Going back from here doesn't end the running attempt. Only the next run for the same light
    // aborts it, so that a corrected password takes over.
    if (step === 'progress') {
      return (
        <PageFrame
          {...frame}
          footer={
            setup.hasFailed ? (
              <RetryButton setup={setup} onRetry={() => setStep('form')} />
            ) : (
              // People who notice that the password was wrong needn't wait until the light notices, too.
              <Button kind="secondary" onPress={() => setStep('form')}>
                {messages.previous}
              </Button>
            )
          }
        >
          <SetupProgress setup={setup} model={model} />
        </PageFrame>
      );
    }
    // The light has joined even if binding it to the account failed, which is why isBound is
    // compared with false: undefined means that no binding was tried, and then the note stays
    // away.
    if (step === 'done') {
      return (
        <PageFrame {...frame} footer={<Button onPress={onDone}>{messages.done}</Button>}>
          <Centerpiece
            picture={
              <Illustration name="succeeded" product={familyOf(model).picture} width={240} />
            }
            title={messages.wifiConnected}
            hint={messages.successfullyConnectedToWifi(form.ssid)}
          >
            {setup.isBound === false && <p>{messages.accountHearsLater}</p>}
          </Centerpiece>
        </PageFrame>
      );
    }
    // Without a signed-in user the setup skips the binding, so guests are told beforehand, but
    // only for models that could be reached remotely.
    const isGuest = services.get(AccountStoreService).signedInUid === undefined;
    return (
      <PageFrame
        {...frame}
        footer={
          <ButtonRow>
            <Button kind="secondary" onPress={() => (hadNetwork ? setStep('status') : onLeave())}>
              {leaveText}
            </Button>
            <Button isDisabled={!form.isComplete} onPress={() => void join()}>
              {messages.setWifi}
            </Button>
          </ButtonRow>
        }
      >
        <WifiQuestion form={form} onSubmit={() => void join()}>
          {isNew && wifiStatus(config.networkInfo).isConnected && (
            <p>{messages.controllerNotBoundToAccount}</p>
          )}
          {isGuest && model.connection.includes('remote') && (
            <p>{messages.notSignedInLocalControlOnly}</p>
          )}
        </WifiQuestion>
      </PageFrame>
    );
  },
);
