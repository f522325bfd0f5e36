import type { Unsubscribe } from '../../../base/events';
import { Pace } from '../../../device/link/Pace';
import type { DeviceController } from '../../../device/session/DeviceController';

/** Of waiting for a finger that may lift at any moment. */
const LOOK_EVERY_MS = 20;

class PaceOfFinger extends Pace {
  isDown = false;

  override waitMs(lastBeat: number): number {
    return this.isDown ? LOOK_EVERY_MS : super.waitMs(lastBeat);
  }
}

const ends = ['pointerup', 'pointercancel'] as const;

/**
 * The host of a car passes on each command from lamp to lamp, which takes its time: while a finger
 * drags, only the page follows, and the lamps get what it has come to. Until the returned function is
 * called.
 */
export function sendOnRelease(host: DeviceController): Unsubscribe {
  const pace = new PaceOfFinger();
  const press = () => {
    pace.isDown = true;
  };
  const release = () => {
    pace.isDown = false;
  };
  host.pace = pace;
  addEventListener('pointerdown', press, true);
  for (const end of ends) addEventListener(end, release, true);
  // Of the window alone: what has the focus in it may lose it in the middle of a drag.
  addEventListener('blur', release);
  return () => {
    release();
    if (host.pace === pace) host.pace = undefined;
    removeEventListener('pointerdown', press, true);
    for (const end of ends) removeEventListener(end, release, true);
    removeEventListener('blur', release);
  };
}
