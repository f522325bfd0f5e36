import type { Translation } from '../Translation';

export const translation: Translation = {
  deviceDisconnected: 'Устройства отключены',
  devicesDisconnected: 'Устройства отключены',
  pixelCountLabel: (count) => `${count} пикселей`,
  totalPixelsCannotExceed: (max) => `Общее количество пикселей не может превышать ${max}.`,
  later: 'Настроить позже',
  totalDevices: (count) => `Всего ${count} устройств`,
  storageMbAvailable: ({ free, total }) => `Доступно ${free}MB из ${total}MB`,
  framesCount: ({ count, detail }) => `${count} рамка,   ${detail}.`,
  pixelsValue: (value) => `${value} пикс`,
  appInstalledOnPhoneSuffix: ' ?',
  isTheAppInstalledPrefix: 'Установлено ли на вашем телефоне приложение ',
};
