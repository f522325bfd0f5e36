/*
 * Defines the settings page's path and the light it must be opened with.
 */
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

export const sceneSettings = page<{ light: Light }>('/device/scene_ui/settings');
