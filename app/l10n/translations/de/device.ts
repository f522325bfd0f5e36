/*
 * Holds short German labels for a light's connection state and its pixels.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Kein WLAN verfügbar',
  offline: 'Offline',
  pixelCount: 'Pixelanzahl',
  pixels: 'Pixel',
  reconnecting: 'Wird neu verbunden …',
  segment: 'Segment',
};
