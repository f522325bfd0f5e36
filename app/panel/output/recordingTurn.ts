import { when } from 'mobx';
import { logWarn } from '../../base/log';
import { randomUuid } from '../../base/randomUuid';
import { pause } from '../../base/waiting';
import type { DeviceController } from '../../device/session/DeviceController';
import type { SharedLocks } from '../../platform/SharedLocks';

/** By then, phones that began in the same moment know of each other. */
const AGREED_MS = 300;

/**
 * Records when no other phone does: both would find the same number free, and the light keep only what comes
 * last.
 */
export async function inTurn<Result>(
  { device }: DeviceController,
  locks: SharedLocks,
  signal: AbortSignal,
  record: () => Promise<Result>,
): Promise<Result> {
  const turn = `${device.code} recording`;
  const mark = randomUuid();
  const isOurs = () => locks.all.get(turn)?.note === mark;
  try {
    do {
      await when(() => !locks.all.get(turn)?.isTaken, { signal });
      await locks.take(turn, mark);
      await pause(AGREED_MS, signal);
    } while (!isOurs());
    return await record();
  } finally {
    if (isOurs()) locks.release(turn).catch((error) => logWarn('inTurn', error));
  }
}
