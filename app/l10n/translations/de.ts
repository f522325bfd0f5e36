/*
 * Supplies German labels for pixels, device counts, groups and file types. It is typed as
 * `Translation`, not as a `Partial` of an English section.
 */
import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} Pixel`,
  devicesFailedToAdd: (count) => `Hinzufügen von ${count} Geräten fehlgeschlagen`,
  removeDeviceFromGroupConfirm: (deviceName) => `"${deviceName}" aus der Gerätegruppe entfernen?`,
  totalDevices: (count) => `${count} Geräte`,
  applyTo: (name) => `Auf ${name} anwenden`,
  exitTheName: (name) => `${name} verlassen?`,
  mp4AviEtc: 'MP4, AVI, usw.',
  pngJpgEtc: 'PNG, JPG, usw.',
  // The number follows the colon, so 120 reads 'Gesamt: 120'.
  totalPixelsLabel: (total) => `Gesamt: ${total}`,
};
