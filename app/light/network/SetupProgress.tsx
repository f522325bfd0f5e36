import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { WordedException } from '../../base/WordedException';
import { Button } from '../../common/button/Button';
import { Centerpiece } from '../../common/page/Centerpiece';
import { Illustration } from '../../common/picture/Illustration';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { helpFor } from '../connect/helpFor';
import { LightRadar } from '../search/LightRadar';
import { blockedAmong, type Help, scanHelp } from '../search/scanHelp';
import type { NetworkSetup, SetupFailure } from './NetworkSetup';
import { SetupSteps } from './SetupSteps';

const PICTURE_SIZE = 180;

/** Why it has failed, and what helps. */
function helpWith({ cause, controller, mode }: SetupFailure): Required<Help> {
  const next = { text: messages.retry };
  const hint = cause instanceof WordedException ? cause.words : undefined;
  if (hint !== undefined) return { title: messages.wifiConnectionFailed, hint, next };
  const kinds = mode ? [mode === 'viaAP' ? ('wifi' as const) : ('ble' as const)] : [];
  const [blocked] = blockedAmong(services.get(DeviceScannerService), kinds);
  return blocked ? { next, ...scanHelp(blocked) } : helpFor(cause, { kind: 'single', controller });
}

/** A light on its way into the Wi-Fi, or what has stopped it. */
export const SetupProgress = observer(
  ({ setup, model }: { setup: NetworkSetup; model: DeviceModel }) => {
    const { failure } = setup;
    const help = failure && helpWith(failure);
    // Only a search finds out what is in the way, such as a radio that is off.
    useEffect(() => {
      if (!failure) return undefined;
      const scan = services.get(DeviceScannerService).startScan('SetupProgress');
      return () => scan.stop();
    }, [failure]);
    return (
      <Centerpiece
        picture={
          help ? (
            <Illustration name="failed" width={PICTURE_SIZE} />
          ) : (
            <LightRadar size={PICTURE_SIZE} model={model} />
          )
        }
        title={help?.title ?? messages.configuring}
        hint={help?.hint}
      >
        <SetupSteps setup={setup} />
      </Centerpiece>
    );
  },
);

/** After a failure: does what helps, if the app can, and leads back to where it is tried again. */
export const RetryButton = observer(
  ({ setup: { failure }, onRetry }: { setup: NetworkSetup; onRetry: () => void }) => {
    if (!failure) return null;
    const { text, act } = helpWith(failure).next;
    const retry = async () => {
      await act?.();
      onRetry();
    };
    return <Button onPress={() => void retry()}>{text}</Button>;
  },
);
