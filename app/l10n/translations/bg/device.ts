/*
 * Bulgarian words for a device's connection and its pixels, with English for missing keys.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Няма достъпна Wi-Fi мрежа',
  offline: 'Офлайн',
  pixelCount: 'Брой пиксели',
  pixels: 'Пиксели',
  reconnecting: 'Повторно свързване…',
  segment: 'Сегмент',
};
