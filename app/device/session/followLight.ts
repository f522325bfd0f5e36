import { reaction, when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logDebug, logError } from '../../base/log';
import { pause } from '../../base/waiting';
import { isCutOff } from '../../shell/platform';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import { controllersOf, type DeviceTarget } from './DeviceTarget';

/** How often a light is read, since others change it, too: timers, remote controls, other phones. */
export const PERIOD_MS = 5000;
/** In a mesh, a report takes a second, and changes have to wait behind it. So lights there are read less often. */
const SLOW_PERIOD_MS = 15_000;
/**
 * The pause before a light is tried again over the network. It doubles with each try in vain, since the network hears
 * some lights that it can't reach.
 */
const MOVE_AGAIN_MS = 1000;
const LONGEST_PAUSE_MS = 32_000;

/**
 * Keeps the record of a light as the light is, until the signal is aborted. On the local network, the light is
 * connected for that and stays so: people who then operate it needn't wait. On the radio, it is read while it is
 * connected, until the network hears it, too. Through the cloud, the record shows only what the light tells by
 * itself, until the phone has come home.
 */
export async function followLight(
  controller: DeviceController,
  signal: AbortSignal,
  isCutOff = () => false,
): Promise<void> {
  const { device } = controller;
  const isToBeHad = () => (isOnNetwork(device) || isOnRadio(device)) && !isCutOff();
  const stopKeeping = keepOnNetwork(controller);
  try {
    while (!signal.aborted) {
      await when(isToBeHad, { signal });
      if (await read(controller, signal)) await untilNextTime(device, signal);
      else if (isToBeHad()) await pause(PERIOD_MS, signal);
    }
  } catch (error) {
    if (!signal.aborted) throw error;
  } finally {
    stopKeeping();
  }
}

/** Has a light leave the radio, or the cloud, once the network hears it, until the returned function is called. */
export function keepOnNetwork(controller: DeviceController): Unsubscribe {
  const { device } = controller;
  const ending = new AbortController();
  goOverToNetwork(controller, ending.signal).catch((error) => {
    if (!ending.signal.aborted) logError('followLight', error);
  });
  // The connection would notice only after a minute that the light has left the network. But the light may still be
  // there, if only polls got lost: so it is asked.
  const stopWatching = reaction(
    () => device.isConnected && device.linkKind === 'lan' && !device.reachable.has('lan'),
    (hasLeft) => {
      if (hasLeft) controller.checkAlive().catch((error) => logError('followLight', error));
    },
    { fireImmediately: true },
  );
  return () => {
    ending.abort();
    stopWatching();
  };
}

/** Follows all lights of a target, until the returned function is called. */
export function followTarget(target: DeviceTarget): Unsubscribe {
  const ending = new AbortController();
  for (const controller of controllersOf(target)) {
    followLight(controller, ending.signal, isCutOff).catch((error) =>
      logError('followLight', error),
    );
  }
  return () => ending.abort();
}

const isInNetwork = ({ usableKinds }: Device) => usableKinds.includes('lan');

function isOnNetwork(device: Device): boolean {
  return isInNetwork(device) && (!device.isConnected || device.linkKind === 'lan');
}

const isOnRadio = ({ link, linkFacts }: Device) => link === 'ready' && linkFacts?.isRadio === true;

const isToMove = (device: Device) =>
  device.link === 'ready' && device.linkKind !== 'lan' && isInNetwork(device);

async function goOverToNetwork(controller: DeviceController, signal: AbortSignal): Promise<void> {
  const { device } = controller;
  for (let pauseMs = MOVE_AGAIN_MS; ; ) {
    await when(() => isToMove(device), { signal });
    await controller.goToNetwork().catch((error) => logDebug('followLight', error));
    // The light stays where it is if a command was just on its way to it. Then this is tried again.
    const isLeft = isToMove(device);
    if (isLeft) await pause(pauseMs, signal);
    pauseMs = isLeft ? Math.min(2 * pauseMs, LONGEST_PAUSE_MS) : MOVE_AGAIN_MS;
  }
}

/** False if the light couldn't be read. A light that somebody else is about to connect is left alone. */
async function read(controller: DeviceController, signal: AbortSignal): Promise<boolean> {
  const { link } = controller.device;
  try {
    if (link === 'ready') {
      // A light that has just reported isn't asked again. Changes have to wait behind a question, and they may come
      // at any moment: in the middle of a drag, or when somebody has waited for the light's page and touches it at
      // once.
      const { changes, isFresh } = controller;
      if (!changes.areReadSoon && !isFresh) await controller.readInPassing();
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
  const isBack = () => isInNetwork(device) && device.link === 'disconnected';
  const timeout = device.linkFacts?.isSlow ? SLOW_PERIOD_MS : PERIOD_MS;
  await when(isBack, { timeout, signal }).catch(() => undefined);
}
