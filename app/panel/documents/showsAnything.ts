import { BLACK } from '../../base/color';
import { madeOnce } from '../../base/madeOnce';
import type { Animation } from '../animations/animations';
import { boardPixels, type GraffitiBoard } from '../animations/graffiti';
import type { EffectDocument } from './EffectDocument';

/** No light in all of these colors. */
export const isDark = (colors: Uint32Array) => colors.every((color) => color === BLACK);

/** Whatever has been drawn and erased again. Asked anew with each change of the drawing's speed. */
export const isBlank = madeOnce((board: GraffitiBoard) => isDark(boardPixels(board)));

/** Some effects begin with nothing: no frames, no words, no light. */
function isEmpty({ name, parameters }: Animation): boolean {
  if (name === 'Empty') return parameters.unknownLayer === undefined;
  if ('frames' in parameters) return parameters.frames.every(isDark);
  if ('boards' in parameters) return parameters.boards.every(isBlank);
  if ('text' in parameters) return parameters.text.trim() === '';
  return 'board' in parameters && isBlank(parameters.board);
}

/** Whether a panel that plays it lights anything: without, it is neither sent nor kept. */
export const showsAnything = ({ layers }: Pick<EffectDocument, 'layers'>): boolean =>
  layers.some(({ visible, animation }) => visible && !isEmpty(animation));
