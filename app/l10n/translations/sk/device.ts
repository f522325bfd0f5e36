/*
 * Gives Slovak labels for device status and pixel counts, with keys type-checked against English.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Žiadna dostupná Wi-Fi',
  offline: 'Offline',
  pixelCount: 'Počet pixelov',
  pixels: 'Pixely',
  reconnecting: 'Obnovuje sa spojenie…',
  segment: 'Segment',
};
