import type { DevicePageProps } from '../../light/DevicePageProps';
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

/** Strips that set the scene in a room. */
export const sceneHome = page<DevicePageProps>('/device/scene_ui');

export const sceneSettings = page<{ light: Light }>('/device/scene_ui/settings');
