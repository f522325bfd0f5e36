import type { MeshManager } from '../../device/mesh/network/MeshManager';
import { nodeOf } from '../../device/mesh/network/MeshNetWork';
import { type Visits, visitLights } from './visitLights';

/**
 * Brings lights that a guest has added into the network of the account, as soon as they are heard: until
 * then, neither their groups nor the account's other phones reach them.
 */
export function moveGuestsLights({ manager, ...visits }: Visits & { manager: MeshManager }): void {
  visitLights(
    visits,
    // It belongs to an account only with the first copy.
    ({ code }) =>
      manager.network.lastModifiedDigest !== undefined && !nodeOf(manager.network, code),
    async ({ code }) => (await manager.guestsNetworkOf(code)) !== undefined,
  );
}
