import { withCode } from '../../common/code/withCode';
import { isReady } from '../../device/session/DeviceTarget';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

/** False when the user gives up, or has been told why the light can't be had. */
export async function connectFirst(model: HomeModel, item: HomeItem): Promise<boolean> {
  const { target } = item;
  if (isReady(target)) return true;
  return model.withoutScan(async () => {
    if (await item.connect()) return true;
    const isConnected = await withCode(
      () => import('../../light/connect/connectLight'),
      ({ connectLight }) => connectLight(target, 'use'),
    );
    return isConnected ?? false;
  });
}
