/*
 * Gives Russian wording for pixels, storage, frames and an installed-app question.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} пикселей`,
  totalPixelsCannotExceed: (max) => `Общее количество пикселей не может превышать ${max}.`,
  later: 'Настроить позже',
  // Fields are matched by name: free 12 and total 64 give «Доступно 12MB из 64MB».
  storageMbAvailable: ({ free, total }) => `Доступно ${free}MB из ${total}MB`,
  framesCount: ({ count, detail }) => `${count} рамка,   ${detail}.`,
  pixelsValue: (value) => `${value} пикс`,
  // Holds the question in one template, with the name inside it.
  isTheAppInstalled: (appName) => `Установлено ли на вашем телефоне приложение ${appName} ?`,
};
