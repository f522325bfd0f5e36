import { familyOf } from '../device/families/familyOf';
import type { Light } from '../light/Light';
import { SPEED_LEVELS } from '../panel/engines/playedByMatrix';

/** The light gets whole effects, which it plays by itself. For others, each frame is drawn. */
export const playsAlone = ({ model }: Pick<Light, 'model'>): boolean =>
  familyOf(model).drawings === 'whole';

/** What draws a document as the light shows it. */
export const drawingFor = (light: Pick<Light, 'model'> | undefined) =>
  light && playsAlone(light) ? 'documentOnMatrix' : 'document';

interface Speeds {
  minimum: number;
  maximum: number;
  step: number;
}

/**
 * The speeds that people can choose. A light that plays by itself knows only a few, up to `fullSpeed`, with 25 pictures
 * a second.
 */
export function speedsOn(light: Pick<Light, 'model'>, fullSpeed = 1): Speeds {
  if (!playsAlone(light)) return { minimum: 0.01, maximum: 1, step: 0.01 };
  const step = fullSpeed / SPEED_LEVELS;
  return { minimum: step, maximum: fullSpeed, step };
}
