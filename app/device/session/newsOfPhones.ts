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

/** Reads each light that another phone has changed, if it is connected here, too. */
export function followOtherPhones(
  others: OtherPhones,
  find: (code: string) => DeviceController | undefined,
): void {
  others.onChanged((code) => {
    const controller = find(code);
    if (controller?.device.link === 'ready') controller.changes.readSoon();
  });
}
