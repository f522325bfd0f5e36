/*
 * Holds the Indonesian wording for creating, changing and deleting groups of lights. Templates
 * insert names and counts directly, and no plural helper is needed because the nouns don't change
 * with the number.
 */
import type { groups as english } from '../../en/groups';

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Pilih minimal ${fewest}`,
  // The bounds arrive as one object and are shown in words: fewest 2 and most 8 give "Pilih 2
  // sampai 8".
  chooseBetween: ({ fewest, most }) => `Pilih ${fewest} sampai ${most}`,
  chooseDevicesOf: (modelName) => `Pilih perangkat ${modelName}`,
  couldNotJoin: (names) =>
    `${names} tidak bisa dihubungi dan tidak ikut bergabung. Tambahkan nanti saat sudah ada.`,
  createAgain: 'Buat lagi',
  // Only the number's presence varies here. Exactly 1 drops it, while every other count shows it,
  // so 3 gives "Hapus 3 grup yang dipilih?" and 0 would also take that second form.
  deleteSelectedGroups: (count) =>
    count === 1 ? 'Hapus grup yang dipilih?' : `Hapus ${count} grup yang dipilih?`,
  devicesFailedToAdd: (count) => `${count} perangkat gagal ditambahkan`,
  devicesGroupedResult: ({ count, failed }) =>
    `Selesai. ${count} perangkat dikelompokkan, ${failed} gagal.`,
  enterGroupName: 'Masukkan nama grup',
  failedToCreateDeviceGroup: 'Gagal membuat grup perangkat.',
  groupDeletedElsewhere: 'Grup ini dihapus di ponsel lain. Buat lagi dengan lampu yang Anda pilih?',
  groupNameCannotBeBlank: 'Nama grup tidak boleh kosong!',
  hideOffline: 'Sembunyikan yang offline',
  // States the consequence before asking: lights out of reach go on switching with the group until
  // they reconnect.
  leavesGroupLater: (names) =>
    `${names} tidak bisa dihubungi dan masih akan menyala dan mati bersama grup sampai terhubung lagi. Tetap hapus?`,
  noDevicesOf: (modelName) => `Tidak ada perangkat ${modelName}`,
  noModelsSupportGrouping: 'Tidak ada model yang bisa dikelompokkan',
  removeDeviceFromGroupConfirm: (deviceName) => `Keluarkan "${deviceName}" dari grup perangkat?`,
  secondLightMissing: 'Lampu kedua belum ada',
  secondLightMissingHint: 'Sebuah grup berisi setidaknya dua lampu dengan model yang sama.',
  selectDeviceType: 'Pilih jenis perangkat',
  setNameForNewGroup: 'Beri nama grup baru',
  singleOption: '  (hanya satu)',
};
