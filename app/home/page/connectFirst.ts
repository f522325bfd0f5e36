import { withCode } from '../../common/code/withCode';
import type { DeviceController } from '../../device/session/DeviceController';
import { controllersOf, type DeviceTarget, leaderOf } from '../../device/session/DeviceTarget';
import { startTarget } from '../../light/connect/startTarget';
import { logDebug } from '../../shell/log';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

/** False when the user gives up, or has been told why the light can't be had. */
export async function connectFirst(model: HomeModel, item: HomeItem): Promise<boolean> {
  const { target } = item;
  if (hearsCommands(target)) return true;
  return model.withoutScan(async () => {
    if (await item.whileBusy(() => connectQuietly(target))) return true;
    const isConnected = await withCode(
      () => import('../../light/connect/connectToDevice'),
      // Whoever can't have the light has been told why.
      ({ connectToDevice }) =>
        connectToDevice(target, { whenConnected: () => undefined }).catch(() => false),
    );
    return isConnected ?? false;
  });
}

/** Mostly that is all it takes, and nobody needs to be asked or told anything. */
export async function connectQuietly(target: DeviceTarget): Promise<boolean> {
  try {
    const started = await startTarget(target, { retries: 0 }).result;
    return !started.cancelled && started.value.password === undefined;
  } catch (error) {
    logDebug('connectQuietly', error);
    return false;
  }
}

/** A command reaches all that are there: in a plain group, each member has to hear it itself. */
function hearsCommands(target: DeviceTarget): boolean {
  const leader = leaderOf(target);
  if (leader) return leader.device.link === 'ready';
  const isReady = ({ device }: DeviceController) => device.link === 'ready';
  const members = controllersOf(target);
  if (target.kind === 'group' && target.group.kind === 'mesh') return members.some(isReady);
  const present = members.filter(({ device }) => device.isOnline);
  return present.length > 0 && present.every(isReady);
}
