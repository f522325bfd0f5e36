import type { DevicePageProps } from '../../light/DevicePageProps';
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

/** Lamps that play effects in a few colors. */
export const pirrelHome = page<DevicePageProps>('/pirrel');

/** Strips, light bars and wall lights, whose effects run along them. */
export const sennikHome = page<DevicePageProps>('/sennik');

export const lampSettings = page<{ light: Light }>('/sennik/settings');
