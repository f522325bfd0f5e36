/*
 * Turkish texts for grouping lights of the same model: choosing, naming, removing and reporting
 * lights that could not be reached. Lists of names stand after a colon, so no name in them needs a
 * case ending.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

/**
 * Built once when the module loads and used by deleteSelectedGroups.
 */
const plural = pluralRules('tr');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `En az ${fewest} tane seçin`,
  // The hyphen is literal text: fewest 2 and most 10 give '2-10 tane seçin'.
  chooseBetween: ({ fewest, most }) => `${fewest}-${most} tane seçin`,
  chooseDevicesOf: (modelName) => `${modelName} cihazlarını seçin`,
  couldNotJoin: (names) =>
    `Ulaşılamadığı için katılamayanlar: ${names}. Erişilebilir olduklarında ekleyin.`,
  createAgain: 'Yeniden oluştur',
  // For one group the number is dropped, 'Seçili grup silinsin mi?'. For 3 it stays, 'Seçili 3
  // grup silinsin mi?', with the noun still singular.
  deleteSelectedGroups: (count) =>
    plural(count, { one: 'Seçili grup silinsin mi?', other: `Seçili ${count} grup silinsin mi?` }),
  devicesFailedToAdd: (count) => `${count} cihaz eklenemedi`,
  devicesGroupedResult: ({ count, failed }) =>
    `Bitti. ${count} cihaz gruplandı, ${failed} başarısız.`,
  enterGroupName: 'Grup adını girin',
  failedToCreateDeviceGroup: 'Grup oluşturulamadı.',
  groupDeletedElsewhere:
    'Bu grup başka bir telefonda silindi. Seçtiğiniz ışıklarla yeniden oluşturulsun mu?',
  groupNameCannotBeBlank: 'Grup adı boş olamaz!',
  hideOffline: 'Çevrimdışını gizle',
  leavesGroupLater: (names) =>
    `Ulaşılamıyor: ${names}. Geri gelene kadar grupla birlikte açılıp kapanmaya devam eder. Yine de kaldırılsın mı?`,
  noDevicesOf: (modelName) => `${modelName} cihazı yok`,
  noModelsSupportGrouping: 'Gruplanabilen bir model bulunamadı',
  removeDeviceFromGroupConfirm: (deviceName) => `"${deviceName}" cihaz grubundan kaldırılsın mı?`,
  secondLightMissing: 'İkinci bir ışık eksik',
  secondLightMissingHint: 'Bir grupta aynı modelden en az iki ışık olur.',
  selectDeviceType: 'Cihaz türünü seçin',
  setNameForNewGroup: 'Yeni gruba bir ad verin',
  singleOption: '  (tek seçim)',
};
