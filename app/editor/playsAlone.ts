import { familyOf } from '../device/families/familyOf';
import type { Light } from '../light/Light';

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
 * The speeds that people can choose. A light that plays by itself knows ten, up to the one with 25 pictures a second.
 */
export const speedsOn = (light: Pick<Light, 'model'>, fullSpeed = 1): Speeds =>
  playsAlone(light)
    ? { minimum: fullSpeed / 10, maximum: fullSpeed, step: fullSpeed / 10 }
    : { minimum: 0.01, maximum: 1, step: 0.01 };
