import { ByteWriter } from '../../../base/ByteWriter';
import { within } from '../../../base/waiting';
import type { ProxyBearer } from '../messages/ProxyBearer';
import { halfwayNode, nextAddress, withHalfway, withLight, withSure } from '../network/KeptNetwork';
import type { MeshManager } from '../network/MeshManager';
import { elementsAt, type MeshNode, primaryKeyOf } from '../network/MeshNetWork';
import { ProvisioningSession } from './ProvisioningSession';

const TIMEOUT_MS = 5000;

/** Takes a light that belongs to no network into the user's. It then restarts as a part of it. */
export async function addNode(
  manager: MeshManager,
  bearer: ProxyBearer,
  { code, model }: { code: string; model: number },
  makersSecret: Uint8Array,
): Promise<void> {
  const session = new ProvisioningSession(bearer);
  try {
    await within(TIMEOUT_MS, add());
  } finally {
    session.end();
  }

  async function add(): Promise<void> {
    const elementCount = await session.invite();
    const keys = await session.agree(new ByteWriter().bytes(makersSecret).u32(model).toBytes());
    const { index: keyIndex, key: networkKey } = primaryKeyOf(manager.network);
    const { ivIndex } = manager.network;
    // Noted before the light joins: only its key can free it again, and the app may end before the light's answer
    // comes. Other lights may join at the same time, and each gets an address of its own.
    await manager.change((kept) => {
      const address = nextAddress(kept, manager.phone.provisioner.unicast, elementCount);
      const { deviceKey } = keys;
      return withHalfway(kept, bareNode({ uuid: code, address, deviceKey }, elementCount));
    });
    const node = halfwayNode(manager.kept, code) as MeshNode;
    await session.admit({ networkKey, keyIndex, ivIndex, unicastAddress: node.address }, keys);
    await manager.change((kept) =>
      halfwayNode(kept, code) ? withLight(withSure(kept, code), node) : kept,
    );
  }
}

/** What is known of a light that hasn't told what it is made of. */
export const bareNode = (
  place: Pick<MeshNode, 'uuid' | 'address' | 'deviceKey'>,
  elementCount = 1,
): MeshNode => ({
  ...place,
  elements: elementsAt(place.address, elementCount),
  netKeyIndexes: [0],
  appKeyIndexes: [],
  seqNumber: 0,
  ttl: 5,
  createdAt: Date.now(),
});
