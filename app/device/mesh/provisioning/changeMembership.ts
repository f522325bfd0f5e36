import { pause } from '../../../base/waiting';
import { ConfigurationClient, type ModelPlace } from '../messages/configuration';
import type { MeshMessageTransport } from '../messages/MeshMessageTransport';
import type { MeshManager } from '../network/MeshManager';
import { nodeOf, withModel, withRevised } from '../network/MeshNetWork';

const MODEL_PAUSE_MS = 10;

/** Has a light hear a group, or no longer. Only the models that take commands belong to groups. */
export async function changeMembership(
  manager: MeshManager,
  transport: MeshMessageTransport,
  code: string,
  { group, isMember }: { group: number; isMember: boolean },
): Promise<void> {
  const node = nodeOf(manager.network, code);
  if (!node) throw new Error(`Device(${code}) was unprovisioned`);
  const client = new ConfigurationClient(transport, node.address);
  const places = node.elements.flatMap(({ address: element, vendorModels }) =>
    vendorModels.map(({ modelId }): ModelPlace => ({ element, modelId })),
  );
  const note = (place: ModelPlace, hears: boolean) =>
    manager.change((kept) => {
      const current = nodeOf(kept.network, code);
      if (!current) return kept;
      const changed = withModel(current, place, (model) => {
        const others = model.subscribedAddresses.filter((address) => address !== group);
        return { ...model, subscribedAddresses: hears ? [...others, group] : others };
      });
      return { ...kept, network: withRevised(kept.network, changed) };
    });
  for (const place of places) {
    if (isMember) {
      await client.addSubscription(place, group);
      await note(place, true);
    } else {
      // Noted first: an app that ends before the answer comes has the light join again if it still belongs there.
      await note(place, false);
      try {
        await client.deleteSubscription(place, group);
      } catch (error) {
        await note(place, true);
        throw error;
      }
    }
    await pause(MODEL_PAUSE_MS);
  }
}
