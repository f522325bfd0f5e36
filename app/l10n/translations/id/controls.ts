/*
 * Supplies Indonesian labels for colour controls, along with the hide-password and missing-picture
 * texts, all plain strings.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Kode warna',
  colorTemperature: 'Suhu warna',
  cyan: 'Sian',
  hidePassword: 'Sembunyikan kata sandi',
  orange: 'Oranye',
  pictureUnavailable: 'Gambar tidak tersedia',
  pink: 'Merah muda',
  purple: 'Ungu',
};
