/*
 * Turkish names for colours and a few control labels, typed against the keys of the English table.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Renk kodu',
  colorTemperature: 'Renk sıcaklığı',
  cyan: 'Camgöbeği',
  hidePassword: 'Şifreyi gizle',
  orange: 'Turuncu',
  pictureUnavailable: 'Resim kullanılamıyor',
  pink: 'Pembe',
  purple: 'Mor',
};
