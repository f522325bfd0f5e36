import { ByteWriter } from '../../../base/ByteWriter';
import { within } from '../../../base/waiting';
import type { ProxyBearer } from '../messages/ProxyBearer';
import { nextUnicastAddress, withNewLight, withTaken } from '../network/KeptNetwork';
import type { MeshManager } from '../network/MeshManager';
import { elementsAt, type MeshNode, primaryKeyOf } from '../network/MeshNetWork';
import { ProvisioningSession } from './ProvisioningSession';

const TIMEOUT_MS = 5000;

export interface NewLight {
  code: string;
  model: number;
}

/** Takes a light that belongs to nobody into the network. It then restarts as a part of it. */
export async function addNode(
  manager: MeshManager,
  bearer: ProxyBearer,
  { code, model }: NewLight,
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
    const { network, phone, kept } = manager;
    const { index: keyIndex, key: networkKey } = primaryKeyOf(network);
    const { ivIndex } = network;
    const unicastAddress = nextUnicastAddress(kept, phone, elementCount);
    const authValue = new ByteWriter().bytes(makersSecret).u32(model).toBytes();
    // If the app is killed when the light has joined, nobody else gets its address.
    await manager.change((current) => withTaken(current, unicastAddress + elementCount));
    const data = { networkKey, keyIndex, ivIndex, unicastAddress };
    const deviceKey = await session.provision(data, authValue);
    const node = nodeWith({ code, address: unicastAddress, deviceKey, elementCount });
    await manager.change((current) => withNewLight(current, node));
  }
}

export const nodeWith = ({
  code,
  address,
  deviceKey,
  elementCount = 1,
}: {
  code: string;
  address: number;
  deviceKey: Uint8Array;
  elementCount?: number;
}): MeshNode => ({
  uuid: code,
  address,
  deviceKey,
  elements: elementsAt(address, elementCount),
  netKeyIndexes: [0],
  appKeyIndexes: [],
  seqNumber: 0,
  ttl: 5,
  createdAt: Date.now(),
});
