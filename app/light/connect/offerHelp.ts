import { reaction } from 'mobx';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import type { Asked } from '../../common/overlay/openModal';
import { linkFacts } from '../../device/linkFacts';
import type { Device } from '../../device/records/Device';
import { type DeviceTarget, listenersOf } from '../../device/session/DeviceTarget';
import { helpFor } from './helpFor';
import { onSignedOut } from './onSignedOut';

/** How well a light is heard. The cloud goes on for a while to say of one without power that it is there. */
function nearnessOf({ isOnline, usableKinds }: Device): number {
  if (!isOnline) return 0;
  return usableKinds.every((kind) => linkFacts[kind].isFar) ? 1 : 2;
}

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
  const nearness = () => Math.max(...listenersOf(target).map(({ device }) => nearnessOf(device)));
  const stopFollowing = [
    reaction(() => helpFor(cause, target).title, goOn),
    // Only a light that wasn't heard before: one that was there all the time would just refuse again.
    reaction(nearness, (now, before = 0) => now > before && goOn()),
    onSignedOut(() => question.close()),
  ];
  const answer = question.then(async (goesOn) => {
    for (const stop of stopFollowing) stop();
    if (goesOn && !isOver) await next.act?.();
    return goesOn;
  });
  return Object.assign(answer, { close: question.close });
}
