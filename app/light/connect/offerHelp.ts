import { reaction } from 'mobx';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import type { Asked } from '../../common/overlay/openModal';
import { type DeviceTarget, listenersOf } from '../../device/session/DeviceTarget';
import { helpFor } from './helpFor';
import { onSignedOut } from './onSignedOut';

/**
 * Tells why a light can't be had, and does what helps. True when a new try is worth it: the user wants one, or
 * nothing is in the way any more, as when the light has got power meanwhile.
 */
export function offerHelp(cause: unknown, target: DeviceTarget): Asked<boolean> {
  const { title, hint, next } = helpFor(cause, target);
  const question = showConfirmDialog({ title, content: hint, confirmText: next.text });
  let isOver = false;
  const goOn = () => {
    isOver = true;
    question.close(true);
  };
  const isHeard = () => listenersOf(target).some(({ device }) => device.isOnline);
  const stopFollowing = [
    reaction(() => helpFor(cause, target).title, goOn),
    // Only a light that wasn't heard before: one that was there all the time would just refuse again.
    reaction(isHeard, (isBack) => isBack && goOn()),
    onSignedOut(() => question.close()),
  ];
  const answer = question.then(async (goesOn) => {
    for (const stop of stopFollowing) stop();
    if (goesOn && !isOver) await next.act?.();
    return goesOn;
  });
  return Object.assign(answer, { close: question.close });
}
