import type { Unsubscribe } from '../../../base/events';
import { isPressed } from '../../../common/drag/isPressed';
import { Pace } from '../../../device/link/Pace';
import type { DeviceController } from '../../../device/session/DeviceController';

/** Of waiting for a finger that may lift at any moment. */
const LOOK_EVERY_MS = 20;

class PaceOfFinger extends Pace {
  override waitMs(lastBeat: number): number {
    return isPressed() ? LOOK_EVERY_MS : super.waitMs(lastBeat);
  }
}

/**
 * The leader of a car passes on each command from lamp to lamp, which takes its time: while a finger
 * drags, only the page follows, and the lamps get what it has come to. Until the returned function is
 * called.
 */
export function sendOnRelease(leader: DeviceController): Unsubscribe {
  const pace = new PaceOfFinger();
  leader.pace = pace;
  return () => {
    if (leader.pace === pace) leader.pace = undefined;
  };
}
