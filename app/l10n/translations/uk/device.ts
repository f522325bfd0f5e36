/*
 * Supplies short Ukrainian labels for a device's connection state, its pixels and its segments.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Немає доступних мереж Wi-Fi',
  offline: 'Не в мережі',
  pixelCount: 'Кількість пікселів',
  pixels: 'Пікселі',
  reconnecting: 'Повторне з’єднання…',
  segment: 'Сегмент',
};
