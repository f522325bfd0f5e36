/*
 * Dutch labels for a light's connection state and its pixel settings, without any parameters.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Geen wifi beschikbaar',
  offline: 'Offline',
  pixelCount: 'Aantal pixels',
  pixels: 'Pixels',
  reconnecting: 'Opnieuw verbinden…',
  segment: 'Segment',
};
