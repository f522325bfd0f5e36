/*
 * Maps each kind of connection to a function that builds its transport. Services are looked up
 * when a transport is requested, not when the module loads, so they have to be registered by the
 * first request. The code for Bluetooth and the relay is imported on demand, which is why those
 * factories are asynchronous.
 */
import { CloudClientService } from '../cloud/CloudClient';
import { LanTransport } from '../device/link/transports/LanTransport';
import type { TransportFactories } from '../device/link/transports/TransportFactory';
import { PlatformService } from '../shell/platform';
import { services } from '../shell/services';
import { MeshService } from './mesh/meshService';

/** Few lights are far away, and who is waits for the cloud anyway. */
const loadRelay = () =>
  Promise.all([import('../device/link/transports/RelayTransport'), import('./relayEvents')]);

/** The ways from the running app to its lights. */
export const transports: TransportFactories = {
  lan: ({ address, heartbeatCode }) =>
    new LanTransport(services.get(PlatformService).network, address, heartbeatCode),
  // The service is itself a function: calling it yields the mesh, which is awaited before it is
  // asked for a transport.
  bleMesh: async (request) => (await services.get(MeshService)()).transportTo(request),
  bluetooth: async ({ address }) => {
    const { BleTransport } = await import('../device/link/transports/BleTransport');
    return new BleTransport(services.get(PlatformService).bluetooth, address);
  },
  remote: async ({ device, address }) => {
    const [{ RelayTransport }, { relayEvents }] = await loadRelay();
    return new RelayTransport(services.get(CloudClientService), relayEvents(device), address);
  },
};
