/*
 * Greek labels for the device and pixel views, with keys checked against the English table.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  noWifiAvailable: 'Κανένα διαθέσιμο Wi-Fi',
  offline: 'Εκτός σύνδεσης',
  pixelCount: 'Αριθμός pixel',
  pixels: 'Pixel',
  reconnecting: 'Επανασύνδεση…',
  segment: 'Τμήμα',
};
