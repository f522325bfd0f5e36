/*
 * Supplies short Polish labels for a device's connection state and its pixels.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Brak dostępnej sieci Wi-Fi',
  offline: 'Offline',
  pixelCount: 'Liczba pikseli',
  pixels: 'Piksele',
  reconnecting: 'Ponowne łączenie…',
  segment: 'Segment',
};
