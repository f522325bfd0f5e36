import { compareShallow, reaction, when } from 'mobx';
import { logWarn } from '../../base/log';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import { withSettled } from '../../device/mesh/network/KeptNetwork';
import type { Mesh } from './Mesh';

interface Surroundings {
  devices: Pick<DeviceManager, 'seen'>;
  mesh: Mesh;
  /** The phone has the user's lights as the account has them. Observable. */
  isHomeKnown: () => boolean;
  /** Resolves when all that the account has told of its network is taken over. */
  isTold: () => Promise<unknown>;
}

/**
 * Lets go of lights that were joining the network or leaving it when the app ended last time, as soon as
 * they are heard: they would belong to it without being at home, and nobody else could add them.
 */
export async function settleLights({
  devices,
  mesh,
  isHomeKnown,
  isTold,
}: Surroundings): Promise<void> {
  const { manager } = mesh;
  // Before anybody adds another one.
  const { kept } = manager;
  const unsettled = [...kept.unsettled, ...kept.joining.map(({ uuid }) => uuid)];
  if (unsettled.length === 0) return;
  await when(isHomeKnown);
  await isTold();
  const atHome = unsettled.filter((code) => manager.isOwned(code));
  if (atHome.length > 0) await manager.change((kept) => withSettled(kept, atHome));
  reaction(
    () =>
      devices.seen.filter(
        ({ code, rssi, addresses }) =>
          unsettled.includes(code) && rssi !== undefined && addresses.has('bleMesh'),
      ),
    (heard) => {
      for (const device of heard) {
        mesh.letGo(device).catch((error) => logWarn('settleLights', error));
      }
    },
    { equals: compareShallow, fireImmediately: true },
  );
}
