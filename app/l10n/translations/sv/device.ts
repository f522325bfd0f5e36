/*
 * Gives Swedish labels for device status, Wi-Fi and pixels, limited to the English keys.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Inget wifi tillgängligt',
  offline: 'Offline',
  pixelCount: 'Antal pixlar',
  pixels: 'Pixlar',
  reconnecting: 'Återansluter…',
  segment: 'Segment',
};
