import type { device as english } from '../../en/device';

export const device: typeof english = {
  ignore: 'Ignorovat',
  noWifiAvailable: 'Žádná dostupná Wi-Fi',
  offline: 'Offline',
  pixelCount: 'Počet pixelů',
  pixels: 'Pixely',
  reconnecting: 'Obnovování spojení…',
  segment: 'Segment',
};
