/*
 * Supplies short Indonesian labels for a device's pixels, segments and connection state.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Tidak ada Wi-Fi',
  offline: 'Offline',
  pixelCount: 'Jumlah piksel',
  pixels: 'Piksel',
  reconnecting: 'Menghubungkan lagi…',
  segment: 'Segmen',
};
