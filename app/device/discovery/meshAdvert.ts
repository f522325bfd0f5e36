const PROVISIONING_SERVICE = '00001827-0000-1000-8000-00805f9b34fb';
const PROXY_SERVICE = '00001828-0000-1000-8000-00805f9b34fb';

/** How a light tells everyone that it belongs to a mesh, without saying to which, or that it belongs to none yet. */
export type MeshAdvert =
  | { networkId: Uint8Array }
  | { nodeHash: Uint8Array; nodeRandom: Uint8Array }
  | { isOutside: true };

export function readMeshAdvert(
  serviceData: Readonly<Record<string, Uint8Array>> = {},
): MeshAdvert | undefined {
  const dataOf = (service: string) =>
    Object.entries(serviceData).find(([uuid]) => uuid.toLowerCase() === service)?.[1];
  if (dataOf(PROVISIONING_SERVICE)) return { isOutside: true };
  const data = dataOf(PROXY_SERVICE);
  if (data?.[0] === 0 && data.length >= 9) return { networkId: data.slice(1, 9) };
  if (data?.[0] === 1 && data.length >= 17) {
    return { nodeHash: data.slice(1, 9), nodeRandom: data.slice(9, 17) };
  }
  return undefined;
}
