const PROVISIONING_SERVICE = '00001827-0000-1000-8000-00805f9b34fb';
const PROXY_SERVICE = '00001828-0000-1000-8000-00805f9b34fb';

/** How a node of a Bluetooth mesh shows that it belongs to one, without saying to which. */
export type MeshAdvert =
  { networkId: Uint8Array } | { nodeHash: Uint8Array; nodeRandom: Uint8Array };

export function readMeshAdvert(
  serviceData: Readonly<Record<string, Uint8Array>> = {},
): MeshAdvert | undefined {
  const services = [PROVISIONING_SERVICE, PROXY_SERVICE];
  const found = Object.keys(serviceData).find((uuid) => services.includes(uuid.toLowerCase()));
  const data = found === undefined ? undefined : serviceData[found];
  if (data?.[0] === 0 && data.length >= 9) return { networkId: data.slice(1, 9) };
  if (data?.[0] === 1 && data.length >= 17) {
    return { nodeHash: data.slice(1, 9), nodeRandom: data.slice(9, 17) };
  }
  return undefined;
}
