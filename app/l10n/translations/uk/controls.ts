import type { controls as english } from '../../en/controls';

export const controls: typeof english = {
  colorCode: 'Код кольору',
  colorTemperature: 'Колірна температура',
  cyan: 'Блакитний',
  hidePassword: 'Приховати пароль',
  orange: 'Помаранчевий',
  pictureUnavailable: 'Зображення недоступне',
  pink: 'Рожевий',
  purple: 'Фіолетовий',
};
