import { reaction } from 'mobx';
import { logError } from '../../base/log';
import type { Asked } from '../../common/overlay/openModal';
import { familyOf } from '../../device/families/familyOf';
import { ConnectionKeeper, type KeeperParts } from '../../device/session/ConnectionKeeper';
import { type DeviceTarget, listenersOf } from '../../device/session/DeviceTarget';
import { deviceInfoToJson } from '../../device/session/deviceInfoToJson';
import { usage } from '../../shell/usage';
import { lightOf } from '../lightOf';
import { askPassword } from './askPassword';
import { offerHelp } from './offerHelp';
import { shownTarget } from './shownTarget';
import { tellOfRemoval } from './tellOfRemoval';
import { isUndisturbed } from './undisturbed';

export interface PageConnection extends Pick<KeeperParts, 'locate' | 'quietly'> {
  /** Takes the user away when the device can't be had. */
  leave: () => void;
  isCutOff: () => boolean;
  /** Another phone has removed what the page is for. Observable. */
  isRemoved?: () => boolean;
}

/**
 * Keeps the target of a page connected until the returned function is called. When nobody answers,
 * the user is asked whether to go on, unless they are in the middle of something; a device that comes back
 * meanwhile answers for them. Of what another phone has removed, they are told so.
 */
export function keepPageConnected(
  target: DeviceTarget,
  { leave, isCutOff, isRemoved = () => false, ...parts }: PageConnection,
): () => void {
  const keeper = new ConnectionKeeper(target, {
    ...parts,
    isCutOff,
    onReconnected(controller) {
      if (target.kind === 'single') {
        usage.record('device-reconnect', deviceInfoToJson(controller.device), 'global');
      }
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
    logError('keepPageConnected', `silent reconnect failed: ${shownTarget(target).name}`);
    question = offerHelp(undefined, target);
    const goesOn = await question;
    if (goesOn) keeper.retry();
    else if (goesOn === false) leave();
  }

  async function leaveRemoved(): Promise<void> {
    const told = tellOfRemoval(shownTarget(target).name);
    question = told;
    // The answer is undefined if the light was added again meanwhile. Its page then stays.
    if ((await told) !== undefined) leave();
  }

  const isToRestart = () => listenersOf(target).some(({ device }) => device.isToRestart);
  // A remote control goes to sleep all the time, and its page says how to wake it.
  const sleeps = listenersOf(target).some(({ device }) => familyOf(device.model).sleeps);
  // Loaders often take no link from here, and the page says already what the light lacks.
  const isUnfinished = () => lightOf(target).link === 'unfinished';
  // Without a host there is no light to be had, and a banner says so already.
  const isLost = () => keeper.isLost && !isCutOff() && !sleeps && !isToRestart() && !isUnfinished();
  const stopAsking = reaction(
    () => {
      if (isUndisturbed()) return undefined;
      if (isRemoved()) return leaveRemoved;
      return isLost() ? ask : undefined;
    },
    (next) => {
      question?.close();
      void next?.();
    },
  );
  return () => {
    stopAsking();
    stopWatching();
    question?.close();
  };
}
