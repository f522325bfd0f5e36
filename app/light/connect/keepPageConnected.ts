import { reaction } from 'mobx';
import type { Asked } from '../../common/overlay/openModal';
import { familyOf } from '../../device/families/familyOf';
import { ConnectionKeeper, type KeeperParts } from '../../device/session/ConnectionKeeper';
import { type DeviceTarget, listenersOf } from '../../device/session/DeviceTarget';
import { deviceInfoToJson } from '../../device/session/deviceInfoToJson';
import { usage } from '../../shell/usage';
import { askPassword } from './askPassword';
import { offerHelp } from './offerHelp';
import { isUndisturbed } from './undisturbed';

export interface PageConnection extends KeeperParts {
  /** Takes the user away when the device can't be had. */
  leave: () => void;
  isCutOff: () => boolean;
}

/**
 * Keeps the target of a page connected until the returned function is called. When nobody answers,
 * the user is asked whether to go on, unless they are in the middle of something; a device that comes back
 * meanwhile answers for them.
 */
export function keepPageConnected(
  target: DeviceTarget,
  { leave, isCutOff, onReconnected, ...parts }: PageConnection,
): () => void {
  const keeper = new ConnectionKeeper(target, {
    ...parts,
    isCutOff,
    onReconnected(controller) {
      if (target.kind === 'single') {
        usage.record('device-reconnect', deviceInfoToJson(controller.device), 'global');
      }
      onReconnected?.(controller);
    },
    async unlock(controller, password) {
      const isKnown = (await askPassword(controller, password)) !== undefined;
      if (!isKnown) leave();
      return isKnown;
    },
  });
  const stopWatching = keeper.watch();
  let question: Asked<boolean> | undefined;

  async function ask(): Promise<void> {
    question = offerHelp(undefined, target);
    const goesOn = await question;
    if (goesOn) keeper.retry();
    else if (goesOn === false) leave();
  }

  const isToRestart = () => listenersOf(target).some(({ device }) => device.isToRestart);
  // A remote control goes to sleep all the time, and its page says how to wake it.
  const sleeps = listenersOf(target).some(({ device }) => familyOf(device.model).sleeps);
  const stopAsking = reaction(
    // Without a host there is no light to be had, and a banner says so already.
    () => keeper.state === 'lost' && !isCutOff() && !sleeps && !isToRestart() && !isUndisturbed(),
    (isLost) => {
      if (isLost) void ask();
      else question?.close();
    },
  );
  return () => {
    stopAsking();
    stopWatching();
    question?.close();
  };
}
