import { page } from '../../shell/pages/page';

/** How it adds lights by itself. */
export const provisioningGuide = page('/device/ble_mesh_rc/provisioning_guide');
