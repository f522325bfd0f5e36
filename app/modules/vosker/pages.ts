import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

export const voskerSettings = page<{ light: Light }>('/vosker/settings');

/** How many lights a panel has, and how they are wired. */
export const panelLayout = page<{ light: Light }>('/vosker/edit_led_layout');
