import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} Pixel`,
  applyTo: (name) => `Auf ${name} anwenden`,
  exitTheName: (name) => `${name} verlassen?`,
  mp4AviEtc: 'MP4, AVI, usw.',
  pngJpgEtc: 'PNG, JPG, usw.',
  totalPixelsLabel: (total) => `Gesamt: ${total}`,
};
