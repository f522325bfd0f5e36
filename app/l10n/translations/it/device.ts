/*
 * Italian words for a device's connection state and its pixel layout, as fixed strings.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Nessun Wi-Fi disponibile',
  offline: 'Offline',
  pixelCount: 'Numero di pixel',
  pixels: 'Pixel',
  reconnecting: 'Riconnessione…',
  segment: 'Segmento',
};
