/*
 * Portuguese labels for colour controls and names of colours, plus the texts for hiding a password
 * and for a missing picture.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Código da cor',
  colorTemperature: 'Temperatura de cor',
  cyan: 'Ciano',
  hidePassword: 'Ocultar senha',
  orange: 'Laranja',
  pictureUnavailable: 'Imagem indisponível',
  pink: 'Rosa',
  purple: 'Roxo',
};
