import { withCode } from '../../common/code/withCode';
import type { DeviceController } from '../../device/session/DeviceController';
import { logDebug } from '../../shell/log';
import type { HomeItem } from './HomeItem';

/** False when the user gives up, or has been told why the light can't be had. */
export async function connectFirst(item: HomeItem): Promise<boolean> {
  const { target, devices } = item;
  if (devices.some(({ link }) => link === 'ready')) return true;
  if (target.kind === 'single' && (await item.whileBusy(() => connectQuietly(target.controller)))) {
    return true;
  }
  const isConnected = await withCode(
    () => import('../connect/connectToDevice'),
    // Whoever can't have the light has been told why.
    ({ connectToDevice }) =>
      connectToDevice(target, { whenConnected: () => undefined }).catch(() => false),
  );
  return isConnected ?? false;
}

/** Mostly that is all it takes, and nobody needs to be asked or told anything. */
export async function connectQuietly(controller: DeviceController): Promise<boolean> {
  try {
    const started = await controller.start({ retries: 0 }).result;
    return !started.cancelled && started.value.password === undefined;
  } catch (error) {
    logDebug('connectQuietly', `${controller.device.name}: ${error}`);
    return false;
  }
}
