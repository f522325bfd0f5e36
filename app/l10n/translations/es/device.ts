/*
 * Spanish labels for a device's pixels, segments and connection, keyed like the English table.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'No hay ninguna red Wi-Fi',
  offline: 'Sin conexión',
  pixelCount: 'Número de píxeles',
  pixels: 'Píxeles',
  reconnecting: 'Reconectando…',
  segment: 'Segmento',
};
