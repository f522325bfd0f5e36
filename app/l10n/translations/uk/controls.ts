/*
 * Supplies Ukrainian names for colours and a few control labels; cyan and pink have words of their
 * own.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Код кольору',
  colorTemperature: 'Колірна температура',
  cyan: 'Блакитний',
  hidePassword: 'Приховати пароль',
  orange: 'Помаранчевий',
  pictureUnavailable: 'Зображення недоступне',
  pink: 'Рожевий',
  purple: 'Фіолетовий',
};
