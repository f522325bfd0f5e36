/*
 * Fixed French labels for a device's connection state and its pixels and segments.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Aucun Wi-Fi disponible',
  offline: 'Hors ligne',
  pixelCount: 'Nombre de pixels',
  pixels: 'Pixels',
  reconnecting: 'Reconnexion…',
  segment: 'Segment',
};
