/*
 * Bulgarian names of colors and labels for input controls; a key left out here falls back to
 * English.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Код на цвета',
  colorTemperature: 'Цветна температура',
  cyan: 'Циан',
  hidePassword: 'Скриване на паролата',
  orange: 'Оранжево',
  pictureUnavailable: 'Картинката не е достъпна',
  pink: 'Розово',
  purple: 'Лилаво',
};
