import { pause } from '../../base/waiting';
import { DeviceDisconnectedException } from '../command/DeviceExceptions';
import type { DeviceController } from './DeviceController';

/** Who is there has usually told its settings by then. */
const NEXT_MS = 2500;

/**
 * For lights of which one is enough. Each may have lost its power a moment ago, so the next begins soon. Whoever is
 * first stays connected, the others are given up. Gives whether there is one.
 */
export async function connectFirst(
  controllers: readonly DeviceController[],
  connect: (controller: DeviceController, signal: AbortSignal) => Promise<boolean>,
  signal?: AbortSignal,
): Promise<boolean> {
  let isAnyConnected = false;
  const race = new AbortController();
  const giveUp = () => race.abort(signal?.reason);
  signal?.addEventListener('abort', giveUp);
  const start = async (controller: DeviceController) => {
    const isConnected = await connect(controller, race.signal).catch(() => false);
    if (!isConnected) return;
    isAnyConnected = true;
    race.abort(new DeviceDisconnectedException());
  };
  const isOver = new Promise((resolve) => race.signal.addEventListener('abort', resolve));
  const attempts: Promise<void>[] = [];
  for (const controller of controllers) {
    if (race.signal.aborted || signal?.aborted) break;
    const attempt = start(controller);
    attempts.push(attempt);
    await Promise.race([attempt, pause(NEXT_MS)]);
  }
  await Promise.race([isOver, Promise.all(attempts)]);
  signal?.removeEventListener('abort', giveUp);
  signal?.throwIfAborted();
  return isAnyConnected;
}
