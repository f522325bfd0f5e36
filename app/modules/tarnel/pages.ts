import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

export const tarnelSettings = page<{ light: Light }>('/tarnel/settings');

/** What hangs on a controller, and how that is driven. */
export const lightType = page<{ light: Light }>('/tarnel/settings/lightType');

interface MusicModeProps {
  light: Light;
  /** From 1. */
  mode: number;
}

/** What one music mode does on the segments of a strip. */
export const stripMusic = page<MusicModeProps>('/tarnel/music/config/strip');

/** What one music mode does on a matrix. */
export const matrixMusic = page<MusicModeProps>('/tarnel/music/config/matrix');

/** Whether the light shows music on a strip or on a matrix. */
export const musicLayout = page<{ light: Light }>('/tarnel/settings/music');
