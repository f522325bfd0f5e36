import { reaction } from 'mobx';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import type { Asked } from '../../common/overlay/openModal';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { helpFor } from './helpFor';

/**
 * Tells why a light can't be had, and does what helps. True when it is worth another try: the user
 * wants it, or what was in the way is gone, as when Bluetooth has been switched on meanwhile.
 */
export function offerHelp(cause: unknown, target: DeviceTarget): Asked<boolean> {
  const { title, hint, next } = helpFor(cause, target);
  const isStillSo = () => helpFor(cause, target).title === title;
  const question = showConfirmDialog({ title, content: hint, confirmText: next.text });
  const stopFollowing = reaction(isStillSo, () => question.close(true));
  const answer = question.then(async (goesOn) => {
    stopFollowing();
    if (goesOn && isStillSo()) await next.act?.();
    return goesOn;
  });
  return Object.assign(answer, { close: question.close });
}
