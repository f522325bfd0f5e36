/*
 * Turkish words for a device's connection state, its pixels and its segments.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Kullanılabilir Wi-Fi yok',
  offline: 'Çevrimdışı',
  pixelCount: 'Piksel sayısı',
  pixels: 'Pikseller',
  reconnecting: 'Yeniden bağlanıyor…',
  segment: 'Bölüm',
};
