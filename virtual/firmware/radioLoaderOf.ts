import type { VirtualController } from '../controllers/VirtualController';
import { BlockLoader } from './BlockLoader';
import type { MakersKeys, RadioLoader } from './RadioLoader';
import { SegmentLoader } from './SegmentLoader';

/** Controllers with other processors take their firmware over the network. */
export function radioLoaderOf(
  controller: VirtualController,
  { firstLoader, secondLoader, unlockSequence }: MakersKeys,
): RadioLoader | undefined {
  switch (controller.mcuType) {
    case 1:
      return new SegmentLoader(controller, { key: firstLoader });
    case 2:
    case 9:
      return new SegmentLoader(controller, { key: secondLoader });
    case 10:
      return new SegmentLoader(controller, { key: undefined });
    case 6:
      return new BlockLoader(controller, unlockSequence);
    default:
      return undefined;
  }
}
