/*
 * Ties the path of the lamps' settings to the light that the page must be given.
 */
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

export const lampSettings = page<{ light: Light }>('/sennik/settings');
