import { Button } from '../../common/button/Button';
import { openModal } from '../../common/overlay/openModal';
import { WaitingBox } from '../../common/waiting/WaitingBox';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { closeOnBack } from '../../shell/pages/closeOnBack';
import { LightRadar } from '../search/LightRadar';
import { shownTarget } from './shownTarget';

/** Stands over the pages until it is closed; connecting can take a while when a light is far. */
export function showConnecting(target: DeviceTarget, giveUp: () => void): { close(): void } {
  const { name, model } = shownTarget(target);
  const { close } = openModal(
    () => (
      <WaitingBox label={messages.connectingToDevice(name)}>
        <LightRadar size={168} model={model} />
        <p role="status">{messages.connectingToDevice(name)}</p>
        <Button kind="secondary" onPress={giveUp}>
          {messages.cancel}
        </Button>
      </WaitingBox>
    ),
    { isDismissible: false },
  );
  // The way back gives up. A touch beside the dialog doesn't: it is the second of a double tap.
  const releaseBack = closeOnBack(giveUp);
  return {
    close() {
      releaseBack();
      close();
    },
  };
}
