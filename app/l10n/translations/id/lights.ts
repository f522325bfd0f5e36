/*
 * Supplies Indonesian wording for a light's connection, its cloud and Wi-Fi state, and its
 * colours. Fixed texts are plain strings, while texts that mention a device, a phone, a network or
 * a count are functions that build the sentence when called. The English table is imported as a
 * type, so it checks this object at compile time and adds nothing at run time. There is no shared
 * state, and entries can be read in any order.
 */
import type { lights as english } from '../../en/lights';

/**
 * Partial lets a key be absent, so code reading this table through its declared type must be ready
 * for undefined. A key the English table lacks is still a compile error, because this is an object
 * literal with a declared type.
 */
export const lights: Partial<typeof english> = {
  backToHomePage: 'Kembali ke beranda',
  backward: 'Mundur',
  blue: 'Biru',
  // The name opens the sentence and is inserted as given, so no capital letter is added.
  cantJoinMesh: (name) => `${name} tidak bisa bergabung ke jaringan Mesh Anda`,
  cantJoinMeshHint:
    'Pengelola program aplikasi ini harus mengatur kunci rahasia yang diberikan pembuat untuk lampu baru.',
  cloudConnection: 'Koneksi cloud',
  cloudConnectionAvailable: 'Koneksi cloud tersedia',
  cloudConnectionLostTips:
    'Koneksi cloud terputus:\n1. Periksa apakah jaringan berfungsi\n2. Pastikan perangkat tidak terlalu jauh dari hotspot Wi-Fi\n3. Coba perbarui perangkat ke versi terbaru\n4. Coba mulai ulang perangkat\n5. Coba atur ulang jaringannya',
  connectedOverBluetooth: 'Terhubung lewat Bluetooth',
  connectedOverInternet: 'Terhubung lewat internet',
  connectedOverMesh: 'Terhubung lewat jaringan Mesh',
  connectedOverWifi: 'Terhubung lewat Wi-Fi',
  controllerNotBoundToAccount:
    'Pengontrol tidak tertaut ke akun Anda. Untuk mengontrolnya lewat cloud atau asisten suara, atur ulang jaringannya.',
  creative: 'Kreatif',
  deviceConnectedToCloud: 'Perangkat berhasil terhubung ke cloud',
  deviceInUse: (name) => `${name} sedang dipakai`,
  // Takes the other phone's label, not the device name that deviceInUse takes.
  deviceInUseHint: (phone) =>
    `Sedang dipakai ponsel lain: ${phone}. Giliran Anda begitu sudah bebas.`,
  deviceIsUpdating: (name) => `${name} sedang menerima firmware baru`,
  deviceIsUpdatingHint: 'Ini butuh beberapa menit. Giliran Anda begitu selesai.',
  deviceNotConnectedToNetworkYet: 'Perangkat belum terhubung ke jaringan',
  deviceNotGenuine: (name) => `${name} tidak bisa membuktikan keasliannya`,
  deviceNotGenuineHint: 'Matikan, nyalakan, lalu coba lagi.',
  deviceRefuses: (name) => `${name} menolak terhubung`,
  // Indonesian nouns keep their form after a number, so one template serves both 1 ("1 perangkat
  // terputus") and 3 ("3 perangkat terputus").
  devicesDisconnected: (count) => `${count} perangkat terputus`,
  deviceUnreachable: (name) => `${name} tidak menjawab`,
  deviceUnreachableHint: 'Pastikan ada listrik dan jaraknya cukup dekat, lalu coba lagi.',
  doYouWantToDisconnect: 'Putuskan koneksi?',
  editColor: 'Edit warna',
  failedToConnectToWifiTips:
    'Gagal terhubung ke Wi-Fi:\n1. Pastikan perangkat tidak terlalu jauh dari hotspot Wi-Fi\n2. Pastikan router belum mencapai batas perangkatnya\n3. Pastikan router tidak memblokir perangkat\n4. Pastikan perangkat mendapat daya yang cukup\n5. Coba perbarui perangkat ke versi terbaru\n6. Coba mulai ulang perangkat\n7. Coba atur ulang jaringannya',
  favorites: 'Favorit',
  green: 'Hijau',
  // The label comes first and the value second; the colon and space are added here, so the label
  // should arrive without them.
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matriks',
  motor: 'Motor',
  newVersion: 'Versi baru',
  notSignedInCloudControlUnavailable:
    'Anda belum masuk. Kontrol cloud dan asisten suara tidak tersedia.',
  playlist: 'Daftar putar',
  powerOffRebootAndRetry: 'Matikan perangkat, nyalakan lagi, lalu coba lagi.',
  red: 'Merah',
  successfullyConnectedToWifi: (ssid) => `Terhubung ke Wi-Fi: ${ssid}`,
  tutorial: 'Tutorial',
  white: 'Putih',
  wifiConnected: 'Wi-Fi terhubung',
  wifiNotConnected: 'Wi-Fi tidak terhubung',
};
