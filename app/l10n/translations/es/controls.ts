/*
 * Spanish names for colors and labels for the color, picture and password controls.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Código de color',
  colorTemperature: 'Temperatura de color',
  cyan: 'Cian',
  hidePassword: 'Ocultar contraseña',
  orange: 'Naranja',
  pictureUnavailable: 'Imagen no disponible',
  pink: 'Rosa',
  purple: 'Morado',
};
