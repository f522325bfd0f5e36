/*
 * Supplies Russian labels for colours and colour settings, hiding a password and a picture that is
 * unavailable.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Код цвета',
  colorTemperature: 'Цветовая температура',
  cyan: 'Голубой',
  hidePassword: 'Скрыть пароль',
  orange: 'Оранжевый',
  pictureUnavailable: 'Картинка недоступна',
  pink: 'Розовый',
  purple: 'Фиолетовый',
};
