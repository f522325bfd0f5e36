/*
 * Holds the Indonesian wording for adding a light: searching, connecting, checking the password
 * and finding out the strip's type and colour order. Sentences without variable parts are plain
 * strings, and the others are functions that fill in a name, a count or a time when called. The
 * user is addressed with the polite "Anda" throughout, which new entries should keep to. Hints for
 * the phone and for the computer running the app are separate keys, because each asks for the
 * light to be near a different machine.
 */
import type { adding as english } from '../../en/adding';

/**
 * Which keys are present can differ between languages: deviceAlreadyRestarted is given here but
 * not in the Hungarian table, and Partial accepts both.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Menambahkan perangkat…',
  // Indonesian nouns take no case endings, so a name can be dropped straight into the sentence
  // without a colon or any change.
  addLight: (name) => `Tambahkan ${name}`,
  allGroupDevicesOffline: 'Semua perangkat di grup ini offline',
  btController: 'Pengontrol BT',
  channelsOfPixelHint:
    'Jika warna berjalan di sepanjang strip, padahal seharusnya satu warna, pilih angka yang lain.',
  colorOrderHint:
    'Lampu Anda menampilkan warna satu per satu. Pilih yang Anda lihat, dan semua warnanya akan benar.',
  configurationComplete: 'Konfigurasi selesai',
  configurationFailed: 'Konfigurasi gagal!',
  configureTheDevice: 'Atur perangkat',
  configuring: 'Mengatur…',
  connectingToDevice: (deviceName) => `Menghubungkan ke ${deviceName}…`,
  connectionFailed: 'Koneksi gagal!',
  connectTheDevice: 'Hubungkan perangkat',
  deviceAddedSuccessfully: 'Perangkat sudah ditambahkan. Ayo dicoba!',
  deviceAlreadyRestarted: 'Perangkat sudah dimulai ulang',
  deviceCategory: 'Jenis perangkat',
  deviceConnected: 'Perangkat terhubung',
  deviceModelNotSupportedYet: 'Model ini belum didukung!',
  // The word "Perangkat" in front marks the inserted text as a device, which helps when the name
  // alone wouldn't show it.
  deviceNameNotFound: (name) => `Perangkat ${name} tidak ditemukan`,
  deviceNotFoundEnsureRestarted:
    'Perangkat tidak ditemukan. Pastikan perangkat sudah dimulai ulang!',
  devicePasswordHint: 'Masukkan kata sandinya untuk mengontrolnya.',
  ledKit: 'Kit LED',
  lightAdded: (name) => `${name} sudah ditambahkan`,
  lightTypeHint:
    'Lihat huruf di strip Anda. D atau DIN: ada piksel, masing-masing dengan warnanya sendiri. R, G, B, atau W: semuanya menyala sama.',
  manually: 'Manual',
  modelNameHint: 'Namanya ada di label pengontrol.',
  newDevicePasswordHint:
    'Siapa pun yang ingin mengontrol lampu ini harus memasukkan empat angka ini.',
  noDevicesNearComputerHint:
    'Nyalakan pengontrol di dekat komputer yang menjalankan Corvalo, lalu cari lagi.',
  noNearbyDevicesFound: 'Tidak ada perangkat di sekitar',
  noNearbyDevicesHint: 'Nyalakan pengontrol, dekatkan ponsel, lalu cari lagi.',
  passwordNeedsBluetooth: 'Kata sandinya hanya bisa diubah lewat Bluetooth.',
  passwordResetTimedOut: 'Waktu untuk mereset kata sandi habis. Coba lagi!',
  pressAndHoldPowerButtonToResetPassword:
    'Untuk mereset kata sandi, tekan dan tahan tombol daya selama 3 detik sampai indikator berhenti berkedip dan menyala terus.',
  // The noun has no separate plural after a number, so 1 and 5 use the same wording: "Hapus 5
  // perangkat yang dipilih?".
  removeSelectedDevices: (count) => `Hapus ${count} perangkat yang dipilih?`,
  removeThisDevice: 'Hapus perangkat ini?',
  searchAgain: 'Cari lagi',
  searchComplete: 'Pencarian selesai!',
  searchingHint: 'Lampu Anda butuh listrik. Dekatkan ponsel ke lampu.',
  searchingNearComputerHint:
    'Lampu Anda butuh listrik dan harus dekat dengan komputer yang menjalankan Corvalo.',
  searchingName: (name) => `Mencari ${name}…`,
  searchingNearbyDevices: 'Mencari perangkat…',
  searchModels: 'Cari model',
  setUpLight: 'Mari atur lampu Anda',
  setUpLightHint:
    'Beberapa langkah singkat, dan lampu menyala dengan warna yang benar. Pastikan lampunya terlihat.',
  timeoutExitAndTryAgain: 'Waktu habis. Keluar lalu coba lagi!',
  // Expects a number already in seconds, as the unit is part of the sentence; 45 reads "dalam 45
  // detik".
  tryAgainIn: (seconds) => `Terlalu banyak percobaan salah. Coba lagi dalam ${seconds} detik.`,
  validationSucceeded: 'Verifikasi berhasil',
  verificationFailed: 'Verifikasi gagal!',
  // The quoted name must equal the label of the button below the text, or the user can't find what
  // to tap. The sentence then asks for one restart within the time allowed.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Untuk ini perlu dipastikan bahwa perangkat ada pada Anda. Ketuk “${buttonName}” di bawah, lalu mulai ulang perangkat satu kali dalam waktu yang diberikan.`,
  verifying: 'Memverifikasi…',
  verifyTheDevice: 'Verifikasi perangkat',
  waitForDevicePasswordReset: 'Menunggu reset kata sandi perangkat…',
  wifiController: 'Pengontrol Wi-Fi',
};
