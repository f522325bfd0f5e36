import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

/** Reached by its address alone: `/device/debugger`, or with `?device=` and the code of a light or a group. */
export const deviceDebugger = page<{ light: Light }>('/device/debugger');
