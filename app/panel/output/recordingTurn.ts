import { when } from 'mobx';
import { logWarn } from '../../base/log';
import { randomUuid } from '../../base/randomUuid';
import { pause } from '../../base/waiting';
import type { DeviceController } from '../../device/session/DeviceController';
import type { LentLights } from '../../platform/LentLights';

/** By then, phones that began in the same moment know of each other. */
const AGREED_MS = 300;

/**
 * Records when no other phone does: both would find the same number free, and the light keep only what comes
 * last.
 */
export async function inTurn<Result>(
  { device }: DeviceController,
  lentLights: LentLights,
  signal: AbortSignal,
  record: () => Promise<Result>,
): Promise<Result> {
  const turn = `${device.code} recording`;
  const mark = randomUuid();
  const isOurs = () => lentLights.all.get(turn)?.own === mark;
  try {
    do {
      await when(() => !lentLights.all.get(turn)?.isTaken, { signal });
      await lentLights.borrow(turn, mark);
      await pause(AGREED_MS, signal);
    } while (!isOurs());
    return await record();
  } finally {
    if (isOurs()) lentLights.giveBack(turn).catch((error) => logWarn('inTurn', error));
  }
}
