import { reaction } from 'mobx';
import { logError } from '../../base/log';
import type { OtherPhones } from '../../platform/OtherPhones';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';

/** While a finger moves, others follow in steps. */
export const TELL_EVERY_MS = 200;

/**
 * Gives what tells other phones that a light has been changed here. They hear it at once: otherwise one
 * that has just changed the same light would take its own change for lost, and send it again.
 */
export function tellOtherPhones(
  others: OtherPhones,
): (device: Pick<Device, 'code'>, asked?: readonly string[]) => void {
  /** Told a moment ago, and whether the same was asked again since. */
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
 * Reads each light that another phone has changed, if it is connected here, too, and says nothing to one
 * that gets its firmware from there. Searches go on: they ask all lights at once, and phones elsewhere do so, too.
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
    if (controller?.device.link !== 'ready') return;
    const { changes } = controller;
    changes.giveWay(news);
    // One reading after the other: while a finger moves there, there is always something new.
    if (!changes.areReadSoon) changes.readSoon();
  });
}
