import { onLeds } from '../../../common/leds/onLeds';
import { bestMoment, engines } from './engines';

/** Whatever panels show. */
export const panelDrawings = {
  matrix: onLeds(engines.matrix),
  document: { ...onLeds(engines.document), still: bestMoment },
  material: onLeds(engines.material),
};
