import { onLeds } from '../../../common/leds/onLeds';
import { bestMoment, bestMomentOnMatrix, engines } from './engines';

/** Whatever panels show. */
export const panelDrawings = {
  matrix: onLeds(engines.matrix),
  document: { ...onLeds(engines.document), still: bestMoment },
  documentOnMatrix: { ...onLeds(engines.documentOnMatrix), still: bestMomentOnMatrix },
  material: onLeds(engines.material),
};
