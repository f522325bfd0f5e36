/*
 * Fixed Romanian texts about connection state, pixels and segments, with no parameters.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Nicio rețea Wi-Fi disponibilă',
  offline: 'Offline',
  pixelCount: 'Număr de pixeli',
  pixels: 'Pixeli',
  reconnecting: 'Se reconectează…',
  segment: 'Segment',
};
