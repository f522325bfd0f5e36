import { compareStructural, reaction } from 'mobx';
import { logWarn } from '../../base/log';
import { pause } from '../../base/waiting';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import type { MeshLinks } from '../../device/link/mesh/MeshLinks';
import type { MeshManager } from '../../device/mesh/network/MeshManager';
import { nodeOf } from '../../device/mesh/network/MeshNetWork';
import type { Device } from '../../device/records/Device';

const STEP_MS = 5000;

/** A link that the guest has used lately may still be held. */
const AGAIN_MS = 6000;
const ATTEMPTS = 5;

interface Surroundings {
  devices: DeviceManager;
  manager: MeshManager;
  links: MeshLinks;
  /** Resolves when all that the account has told of its network is taken over. */
  isTold(): Promise<unknown>;
}

/**
 * Brings lights that a guest has added into the network of the account, as soon as they are heard: until
 * then, neither their groups nor the account's other phones reach them.
 */
export function moveGuestsLights({ devices, manager, links, isTold }: Surroundings): void {
  const move = async (device: Device) => {
    if (!(await manager.guestsNetworkOf(device.code))) return;
    const lease = await links.reach(device, STEP_MS);
    await lease.release();
  };
  const moveAll = async (codes: readonly string[]) => {
    await isTold();
    const left = new Set(devices.stored().filter(({ code }) => codes.includes(code)));
    for (let attempt = 0; attempt < ATTEMPTS && left.size > 0; attempt += 1) {
      if (attempt > 0) await pause(AGAIN_MS);
      for (const device of left) {
        try {
          await move(device);
          left.delete(device);
        } catch (error) {
          logWarn('moveGuestsLights', `${device.name} has not moved yet: ${error}`);
        }
      }
    }
  };
  reaction(
    () => {
      const { network } = manager;
      // It belongs to an account only with the first copy.
      if (!network.lastModifiedDigest) return [];
      return devices
        .stored()
        .filter(({ rssi, addresses }) => rssi !== undefined && addresses.has('bleMesh'))
        .filter(({ code }) => !nodeOf(network, code))
        .map(({ code }) => code);
    },
    (codes) => void moveAll(codes).catch((error) => logWarn('moveGuestsLights', error)),
    { equals: compareStructural, fireImmediately: true },
  );
}
