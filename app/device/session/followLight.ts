import { reaction, when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logDebug, logError } from '../../base/log';
import { pause } from '../../base/waiting';
import { isCutOff } from '../../shell/platform';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import { controllersOf, type DeviceTarget } from './DeviceTarget';

/** Others change lights too: timers, remote controls, other phones. */
export const PERIOD_MS = 5000;

/** For so long, nobody needs to ask again what a light has told. */
const JUST_READ_MS = 1000;

/**
 * Keeps the record of a light as the light is, until the signal is aborted. That costs next to
 * nothing on the local network; over other ways only what a device tells by itself is shown. The
 * connection stays open: whoever operates the light then needn't wait.
 */
export async function followLight(
  controller: DeviceController,
  signal: AbortSignal,
  isCutOff = () => false,
): Promise<void> {
  const { device } = controller;
  const isToBeHad = () => isOnNetwork(device) && !isCutOff();
  // The session itself would notice only after a minute. It may also be that polls got lost.
  const stopWatching = reaction(
    () => device.isConnected && device.linkKind === 'lan' && !device.reachable.has('lan'),
    (hasLeft) => {
      if (hasLeft) controller.checkAlive().catch((error) => logError('followLight', error));
    },
    { fireImmediately: true },
  );
  try {
    while (!signal.aborted) {
      await when(isToBeHad, { signal });
      if (await read(controller, signal)) await untilNextTime(device, signal);
      else if (isToBeHad()) await pause(PERIOD_MS, signal);
    }
  } catch (error) {
    if (!signal.aborted) throw error;
  } finally {
    stopWatching();
  }
}

/** The same for all behind a target, until the returned function is called. */
export function followTarget(target: DeviceTarget): Unsubscribe {
  const ending = new AbortController();
  for (const controller of controllersOf(target)) {
    followLight(controller, ending.signal, isCutOff).catch((error) =>
      logError('followLight', error),
    );
  }
  return () => ending.abort();
}

function isOnNetwork({ usableKinds, isConnected, linkKind }: Device): boolean {
  return usableKinds.includes('lan') && (!isConnected || linkKind === 'lan');
}

/** Whether it went well. What somebody else is about to connect is left alone. */
async function read(controller: DeviceController, signal: AbortSignal): Promise<boolean> {
  const { link } = controller.device;
  try {
    if (link === 'ready') {
      // A question holds up what is changed behind it: in the middle of a drag, or when somebody has waited for
      // the light's page and touches it at once.
      const isJustRead = performance.now() - controller.readAt < JUST_READ_MS;
      if (!controller.changes.areReadSoon && !isJustRead) await controller.readConfiguration();
    } else if (link === 'disconnected') {
      await controller.connect({ kind: 'lan', retries: 0, isUnlocked: true }, signal);
    }
    return true;
  } catch (error) {
    logDebug('followLight', `${controller.device.name}: ${error}`);
    return false;
  }
}

/** A light that was away is read as soon as it is back. */
async function untilNextTime(device: Device, signal: AbortSignal): Promise<void> {
  const isBack = () => device.link === 'disconnected' && isOnNetwork(device);
  await when(isBack, { timeout: PERIOD_MS, signal }).catch(() => undefined);
}
