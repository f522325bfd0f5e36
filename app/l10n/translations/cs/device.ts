/*
 * Supplies short Czech labels for a device's connection, pixels and segments.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Žádná dostupná Wi-Fi',
  offline: 'Offline',
  pixelCount: 'Počet pixelů',
  pixels: 'Pixely',
  reconnecting: 'Obnovování spojení…',
  segment: 'Segment',
};
