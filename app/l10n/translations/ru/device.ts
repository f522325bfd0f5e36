/*
 * Gives the Russian words for a device's pixels, segments and connection state.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Нет доступных сетей Wi-Fi',
  offline: 'Не в сети',
  pixelCount: 'Число пикселей',
  pixels: 'Пиксели',
  reconnecting: 'Переподключение…',
  segment: 'Сегмент',
};
