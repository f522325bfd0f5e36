/*
 * Builds Turkish sentences around values the caller passes in, such as a device name, a count or a
 * storage size. Nothing is looked up or kept between calls.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  connectingToDevice: (deviceName) => `${deviceName} ile bağlanıyor ...`,
  pixelCountLabel: (count) => `${count} piksel`,
  totalPixelsCannotExceed: (max) => `Toplam piksel sayısı ${max} değerini aşamaz.`,
  applyTo: (name) => `${name} için uygula`,
  wantToCover: (name) => `[${name}] üzerine yazmak istiyor musunuz?`,
  wantToRemoveGroup: (groupName) => `[${groupName}] grubunu kaldırmak istiyor musunuz?`,
  exitTheName: (name) => `${name}'dan çık?`,
  // Turkish names the whole before the part, so total is printed first: free 12 and total 64 give
  // "64MB'den 12MB kullanılabilir".
  storageMbAvailable: ({ free, total }) => `${total}MB'den ${free}MB kullanılabilir`,
  // Turkish writes the percent sign before the number, so 150 gives "%150".
  zoomPercent: (percent) => `Yakınlaştırma: %${percent}`,
  useNameToVoiceControl: (name) =>
    `Akıllı cihazlarınızı sesle kontrol etmek için ${name} kullanın. Örneğin, söyleyin`,
};
