import type { DevicePageProps } from '../../light/DevicePageProps';
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

/** Strips and lamps of the tarnel family. */
export const tarnelHome = page<DevicePageProps>('/tarnel');

export const tarnelSettings = page<{ light: Light }>('/tarnel/settings');

/** What hangs on a controller, and how that is driven. */
export const lightType = page<{ light: Light }>('/tarnel/settings/lightType');
