/*
 * Holds a small flat set of Russian texts, checked against Translation as a whole and not through
 * Partial.
 */
import type { Translation } from '../Translation';

/**
 * The prefix and suffix of the installed-app question keep their inner spaces, because the app's
 * name goes between them.
 */
export const translation: Translation = {
  pixelCountLabel: (count) => `${count} пикселей`,
  totalPixelsCannotExceed: (max) => `Общее количество пикселей не может превышать ${max}.`,
  later: 'Настроить позже',
  // The unit is fixed text, so both numbers must already be in megabytes.
  storageMbAvailable: ({ free, total }) => `Доступно ${free}MB из ${total}MB`,
  framesCount: ({ count, detail }) => `${count} рамка,   ${detail}.`,
  pixelsValue: (value) => `${value} пикс`,
  appInstalledOnPhoneSuffix: ' ?',
  isTheAppInstalledPrefix: 'Установлено ли на вашем телефоне приложение ',
};
