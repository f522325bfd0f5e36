import type { DevicePageProps } from '../../light/DevicePageProps';
import { page } from '../../shell/pages/page';

/** A remote control of the mesh, with a zone for each of its buttons. */
export const remoteHome = page<DevicePageProps>('/device/ble_mesh_rc');

/** How it adds lights by itself. */
export const provisioningGuide = page('/device/ble_mesh_rc/provisioning_guide');
