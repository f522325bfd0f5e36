/*
 * Supplies short Hungarian labels for a device's pixels, segments and connection state.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Nincs elérhető Wi-Fi',
  offline: 'Offline',
  pixelCount: 'Pixelek száma',
  pixels: 'Pixelek',
  reconnecting: 'Újracsatlakozás…',
  segment: 'Szegmens',
};
