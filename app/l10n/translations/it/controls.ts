/*
 * Italian labels for colour controls, the password field and a missing picture; they are fixed
 * strings, so nothing is computed.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Codice colore',
  colorTemperature: 'Temperatura colore',
  cyan: 'Ciano',
  hidePassword: 'Nascondi password',
  orange: 'Arancione',
  pictureUnavailable: 'Immagine non disponibile',
  pink: 'Rosa',
  purple: 'Viola',
};
