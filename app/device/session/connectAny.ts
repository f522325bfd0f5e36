import { pause } from '../../base/waiting';
import { DeviceDisconnectedException } from '../command/DeviceExceptions';
import type { DeviceController } from './DeviceController';

/** By then, a light that has power has usually told its settings, and the next one is tried as well. */
const NEXT_MS = 2500;

/**
 * Connects one of several lights where any will do, as in a mesh, where each leads to all others. Some may have lost
 * their power a moment ago, so the next one is tried soon, beside the first. The first that answers stays connected,
 * the others are given up. Gives whether one has answered.
 */
export async function connectAny(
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
