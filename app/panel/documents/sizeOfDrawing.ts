import type { LedSize } from '../../base/leds';
import type { EffectDocument } from './EffectDocument';

/** Of the panel that its pictures or drawings were made for; nothing for what fits all panels. */
export function sizeOfDrawing({ layers }: EffectDocument): LedSize | undefined {
  for (const { animation } of layers) {
    if (animation.name === 'Empty') continue;
    const { parameters } = animation;
    const board = 'board' in parameters ? parameters.board : undefined;
    const { columns: width, rows: height } =
      board ?? ('boards' in parameters ? parameters.boards[0] : undefined) ?? {};
    if (width && height) return { width, height };
    if ('frames' in parameters && parameters.width && parameters.height) {
      return { width: parameters.width, height: parameters.height };
    }
  }
  return undefined;
}
