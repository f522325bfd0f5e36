/*
 * Moves one light into or out of a group by telling its vendor models one after the other. Two
 * changes of the kept network enclose the messages: `begin` marks the group as unsure before the
 * first, and `finish` records the outcome and clears the mark after the last. An error in between
 * leaves the mark standing.
 */
import { pause } from '../../../base/waiting';
import { ConfigurationClient, type ModelPlace } from '../messages/configuration';
import type { MeshMessages } from '../messages/MeshMessageTransport';
import { type KeptNetwork, withUnsure } from '../network/KeptNetwork';
import type { MeshManager } from '../network/MeshManager';
import { type MeshModel, nodeOf, withModel, withRevised } from '../network/MeshNetWork';

const MODEL_PAUSE_MS = 10;

/** Has a light hear a group, or no longer. Only the models that take commands belong to groups. */
export async function changeMembership(
  manager: MeshManager,
  transport: MeshMessages,
  code: string,
  { group, isMember }: { group: number; isMember: boolean },
): Promise<void> {
  const node = nodeOf(manager.network, code);
  if (!node) throw new Error(`Device(${code}) was unprovisioned`);
  const client = new ConfigurationClient(transport, node.address);
  const places = node.elements.flatMap(({ address: element, vendorModels }) =>
    vendorModels.map(({ modelId }): ModelPlace => ({ element, modelId })),
  );
  // Whatever becomes of the app or the light meanwhile, the next connection does the rest.
  const begin = (kept: KeptNetwork) => withUnsure(kept, code, { group, isUnsure: true });
  const finish = (kept: KeptNetwork) => {
    const current = nodeOf(kept.network, code);
    // A light that was removed during the sending isn't written back.
    if (!current) return kept;
    // Starts from the node as it is now, not from `node`, so that what else changed during the
    // sending isn't overwritten.
    const changed = places.reduce((rest, place) => withModel(rest, place, hear), current);
    const network = withRevised(kept.network, changed);
    return withUnsure({ ...kept, network }, code, { group, isUnsure: false });
  };
  const hear = (model: MeshModel): MeshModel => {
    // Taken out first even when joining, so that the group never stands twice: [5, 7] with group 7
    // stays [5, 7], or becomes [5] on leaving.
    const others = model.subscribedAddresses.filter((address) => address !== group);
    return { ...model, subscribedAddresses: isMember ? [...others, group] : others };
  };
  await manager.change(begin);
  for (const place of places) {
    if (isMember) await client.addSubscription(place, group);
    else await client.deleteSubscription(place, group);
    await pause(MODEL_PAUSE_MS);
  }
  await manager.change(finish);
}
