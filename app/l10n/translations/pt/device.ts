/*
 * Portuguese labels for a device's state and its pixels, with fixed strings throughout.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Nenhuma rede Wi-Fi disponível',
  offline: 'Offline',
  pixelCount: 'Número de pixels',
  pixels: 'Pixels',
  reconnecting: 'Reconectando…',
  segment: 'Segmento',
};
