/*
 * Supplies Hungarian labels for colour controls, along with the hide-password and missing-picture
 * texts, all plain strings.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Színkód',
  colorTemperature: 'Színhőmérséklet',
  cyan: 'Cián',
  hidePassword: 'Jelszó elrejtése',
  orange: 'Narancs',
  pictureUnavailable: 'A kép nem érhető el',
  pink: 'Rózsaszín',
  purple: 'Lila',
};
