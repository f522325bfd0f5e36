/*
 * Holds the Indonesian wording that guides the user through the introduction, lost connections,
 * storage trouble, empty pages and Bluetooth access. Titles and their Hint partners are separate
 * keys but form one message, so a change to one should be checked against the other. Where the fix
 * lies in device settings, there is one text for the phone and another for the computer that runs
 * the app.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Cahaya di ujung jari Anda',
  introTouchText: 'Pilih warna, dan ruangan mengikuti jari Anda.',
  introMusicTitle: 'Efek yang bergerak bersama Anda',
  introMusicText: 'Ombak, percikan, dan api, mengikuti irama musik Anda.',
  introHomeTitle: 'Seluruh rumah di satu tempat',
  introHomeText: 'Strip, panel, dan lampu: satukan yang sejenis dalam grup dan ubah bersamaan.',
  hostLost: 'Aplikasi kehilangan koneksi',
  hostLostHint: 'Aplikasi akan terhubung lagi sendiri. Lampu Anda tetap seperti sekarang.',
  otherWindowTookOver: 'Corvalo dibuka di jendela lain',
  otherWindowTookOverHint: 'Di setiap ponsel, hanya satu jendela yang mengontrol lampu Anda.',
  useHere: 'Pakai di sini',
  tooManyPhones: 'Corvalo dipakai di terlalu banyak ponsel',
  tooManyPhonesHint: 'Tutup di salah satunya, dan Corvalo terbuka sendiri di sini.',
  startFailed: 'Corvalo belum bisa dimulai',
  startFailedHint: 'Pastikan programnya berjalan di komputer Anda, lalu coba lagi.',
  storedDataDamaged: 'Sebagian data yang disimpan aplikasi rusak dan hilang. Sisanya masih ada.',
  settingNotKept:
    'Ada yang tidak bisa disimpan dan mungkin terlupa. Apakah masih ada ruang di komputer Anda?',
  // The failed parts are named after the colon and inserted as given, so they should already be in
  // Indonesian.
  startedIncomplete: (parts) =>
    `Bagian ini tidak bisa dimulai: ${parts}. Bagian lain aplikasi berfungsi.`,
  pageCannotBeOpened: 'Halaman ini tidak bisa dibuka',
  computerWithoutNetworkHint: 'Hubungkan dulu komputer yang menjalankan Corvalo ke jaringan Anda.',
  noNetworkHint: 'Hubungkan ponsel ke Wi-Fi yang sama dengan lampu Anda.',
  nothingHereYet: 'Belum ada apa-apa di sini',
  nothingFound: 'Tidak ditemukan',
  didNotWork: 'Tidak berhasil. Coba lagi.',
  moveByKeyHint: 'Tahan Shift dan tekan tombol panah untuk memindahkannya',
  // Reads both numbers from one object and prints them untouched, so the position must count from
  // one: position 2 with count 5 gives "Dipindahkan ke posisi 2 dari 5".
  movedTo: (place) => `Dipindahkan ke posisi ${place.position} dari ${place.count}`,
  couldNotLoad: 'Gagal dimuat',
  opensInBrowserOnly: 'Halaman ini hanya terbuka di browser',
  openInBrowser: 'Buka di browser',
  // Confirms the adding first, then explains that the light has no page yet but can be switched
  // here.
  newLightWithoutPage: (name) =>
    `${name} sudah ditambahkan. Belum ada halamannya sendiri, tetapi Anda bisa menyalakan dan mematikannya di sini.`,
  // The same explanation without the confirmation, for a light that wasn't added just now; using
  // the other text would announce it as new.
  lightWithoutPage: (name) =>
    `${name} belum punya halaman sendiri, tetapi Anda bisa menyalakan dan mematikannya di sini.`,
  noDevicesHint: 'Nyalakan pengontrol Anda dan tambahkan di sini.',
  bluetoothOff: 'Bluetooth mati',
  bluetoothOffHint: 'Beberapa lampu hanya bisa ditemukan dengan Bluetooth.',
  allowAccess: 'Izinkan akses',
  allowBluetoothOfComputer:
    'Izinkan Corvalo memakai Bluetooth di pengaturan komputer yang menjalankannya.',
  bluetoothOfComputerStaysOff:
    'Bluetooth tidak bisa dinyalakan. Coba di pengaturan komputer yang menjalankan Corvalo.',
  bluetoothStaysOff: 'Bluetooth tidak bisa dinyalakan. Coba di pengaturan ponsel Anda.',
  // The names open the sentence as its subject, and since Indonesian verbs don't change with
  // number, it fits one light or several.
  changeNotReceived: (names) => `${names} tidak menerima perubahan terakhir Anda`,
};
