import { compareStructural, reaction } from 'mobx';
import { logWarn } from '../../base/log';
import { pause } from '../../base/waiting';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import type { MeshLinks } from '../../device/link/mesh/MeshLinks';
import type { Device } from '../../device/records/Device';

const STEP_MS = 5000;

/** Somebody may just be using it. */
const AGAIN_MS = 6000;
const ATTEMPTS = 5;

export interface Visits {
  devices: Pick<DeviceManager, 'stored'>;
  links: MeshLinks;
  /** Resolves when all that the account has told of its network is taken over. */
  isTold(): Promise<unknown>;
  /** They aren't connected before that. */
  waitMs?: number;
}

/**
 * Connects those of the user's lights that have to be told something, as soon as they are heard. With each connection
 * they are told all that they have missed.
 */
export function visitLights(
  { devices, links, isTold, waitMs = 0 }: Visits,
  /** Observed. */
  isDue: (device: Device) => boolean,
): void {
  const visitAll = async (codes: readonly string[]) => {
    if (codes.length === 0) return;
    await isTold();
    await pause(waitMs);
    const left = new Set(devices.stored().filter(({ code }) => codes.includes(code)));
    for (let attempt = 0; attempt < ATTEMPTS && left.size > 0; attempt += 1) {
      if (attempt > 0) await pause(AGAIN_MS);
      for (const device of left) {
        try {
          if (isDue(device)) await (await links.reach(device, STEP_MS)).release();
          left.delete(device);
        } catch (error) {
          logWarn('visitLights', `${device.name} has not been told yet: ${error}`);
        }
      }
    }
  };
  reaction(
    () =>
      devices
        .stored()
        .filter(({ rssi, addresses }) => rssi !== undefined && addresses.has('bleMesh'))
        .filter(isDue)
        .map(({ code }) => code),
    (codes) => void visitAll(codes).catch((error) => logWarn('visitLights', error)),
    { equals: compareStructural, fireImmediately: true },
  );
}
