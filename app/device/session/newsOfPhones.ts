import { reaction, when } from 'mobx';
import { logError } from '../../base/log';
import type { OtherPhones } from '../../platform/OtherPhones';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';

/** While a finger moves, others follow in steps. */
const TELL_AFTER_MS = 200;

/** Gives what tells other phones that a light has been changed here. */
export function tellOtherPhones(others: OtherPhones): (device: Pick<Device, 'code'>) => void {
  const untold = new Set<string>();
  return ({ code }) => {
    if (untold.has(code)) return;
    untold.add(code);
    setTimeout(() => {
      untold.delete(code);
      others.tellChanged(code);
    }, TELL_AFTER_MS);
  };
}

export interface FollowingParts {
  find: (code: string) => DeviceController | undefined;
  /** Searches for nobody in the network until the work has ended. */
  hush: (work: () => Promise<void>) => Promise<void>;
}

/**
 * Reads each light that another phone has changed, if it is connected here, too, and says nothing to one
 * that gets its firmware from there.
 */
export function followOtherPhones(others: OtherPhones, { find, hush }: FollowingParts): void {
  const tellFailure = (error: unknown) => logError('followOtherPhones', error);
  reaction(
    () => [...others.busy],
    (codes) => {
      for (const code of codes) find(code)?.disconnect().catch(tellFailure);
    },
    { fireImmediately: true },
  );
  reaction(
    () => others.busy.size > 0,
    (areAnyBusy) => {
      if (areAnyBusy) hush(() => when(() => others.busy.size === 0)).catch(tellFailure);
    },
    { fireImmediately: true },
  );
  others.onChanged((code) => {
    const controller = find(code);
    // One reading after the other: while a finger moves there, there is always something new.
    if (controller?.device.link !== 'ready' || controller.changes.areReadSoon) return;
    controller.changes.readSoon();
  });
}
