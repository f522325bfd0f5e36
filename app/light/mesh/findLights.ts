import type { MeshManager } from '../../device/mesh/network/MeshManager';
import { nodeOf } from '../../device/mesh/network/MeshNetWork';
import { type Visits, visitLights } from './visitLights';

/**
 * Asks those of the user's lights for their place that the network doesn't have, as soon as they are heard. A guest has
 * added them and has signed in since, a remote control has brought them in, or two phones that knew nothing of each
 * other have given the same address. Until then, neither their groups nor the account's other phones reach them.
 */
export function findLights({ manager, ...visits }: Visits & { manager: MeshManager }): void {
  visitLights(
    visits,
    ({ code, outsideMeshAt }) =>
      // Who has reset a light may want to give it away.
      outsideMeshAt === undefined &&
      // The network belongs to an account only with the first copy.
      manager.network.lastModifiedDigest !== undefined &&
      !nodeOf(manager.network, code),
  );
}
