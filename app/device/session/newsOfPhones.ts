import { reaction } from 'mobx';
import { logError } from '../../base/log';
import type { OtherPhones } from '../../platform/OtherPhones';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';

/** While a finger moves, others follow in steps. */
export const TELL_EVERY_MS = 200;

/**
 * Gives a function that tells other phones of changes to a light. They hear of them at once: otherwise a phone that
 * has just changed the same light would take its own change for lost, and send it again.
 */
export function tellOtherPhones(
  others: OtherPhones,
): (device: Pick<Device, 'code'>, asked?: readonly string[]) => void {
  /** What others were told a moment ago, and whether the same fields have been changed again since. */
  const told = new Map<string, boolean>();
  return function tell({ code }, asked = []) {
    const topic = [code, ...asked].join();
    if (told.has(topic)) {
      told.set(topic, true);
      return;
    }
    others.tellChanged(code, asked);
    told.set(topic, false);
    setTimeout(() => {
      const isAskedAgain = told.get(topic);
      told.delete(topic);
      if (isAskedAgain) tell({ code }, asked);
    }, TELL_EVERY_MS);
  };
}

/**
 * Reads each light that another phone has changed, if it is connected here, too. Lets go of lights that get new
 * firmware from another phone. Searches go on all the same: they ask all lights at once, and phones elsewhere do so,
 * too.
 */
export function followOtherPhones(
  others: OtherPhones,
  find: (code: string) => DeviceController | undefined,
): void {
  reaction(
    () => [...others.busy],
    (codes) => {
      for (const code of codes) {
        find(code)
          ?.disconnect()
          .catch((error) => logError('followOtherPhones', error));
      }
    },
    { fireImmediately: true },
  );
  others.onChanged((news) => {
    const controller = find(news.id);
    controller?.changes.giveWay(news);
    // Only if no reading is due already: while a finger moves on the other phone, there is always something new.
    if (controller?.device.link === 'ready' && !controller.changes.areReadSoon) {
      controller.changes.readSoon();
    }
  });
}
