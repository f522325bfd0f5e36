import { withCode } from '../../common/code/withCode';
import { isReady } from '../../device/session/DeviceTarget';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

/** False when the user gives up, or has been told why the light can't be had. */
export async function connectFirst(home: HomeModel, item: HomeItem): Promise<boolean> {
  const { target } = item;
  if (isReady(target)) return true;
  return home.withoutScan(async () => {
    // A light that isn't there has to be looked for, which takes a while.
    const attempt = item.isOnline ? item.connect() : undefined;
    const started = await attempt?.catch(() => undefined);
    // Mostly that is all it takes.
    if (started && started.password === undefined) return true;
    const isConnected = await withCode(
      () => import('../../light/connect/connectLight'),
      ({ connectLight }) => connectLight(target, 'use', { attempt }),
    );
    return isConnected ?? false;
  });
}
