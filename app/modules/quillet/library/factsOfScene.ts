import { twoDigits } from '../../../base/digits';
import type { RecordedScene } from '../../../device/operations/DeviceOperations';
import { messages } from '../../../l10n/messages';
import type { KeptFactsProps } from './KeptRow';

const SHOWN_OUTPUTS = 4;

/** With how many LEDs it lights on each output, and how long it is. */
export const factsOfScene = (scene: RecordedScene, number: number): KeptFactsProps => ({
  id: scene.id,
  leading: twoDigits(number),
  name: scene.name,
  detail: scene.pixelCounts.slice(0, SHOWN_OUTPUTS).join(' | '),
  trailing: messages.countFrames(scene.frameCount),
});
