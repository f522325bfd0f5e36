import type { RecordedScene } from '../../../device/operations/DeviceOperations';

const SHOWN_OUTPUTS = 4;

/** How many LEDs it lights on each output. */
export const sceneDetail = ({ pixelCounts }: RecordedScene): string =>
  pixelCounts.slice(0, SHOWN_OUTPUTS).join(' | ');
