/*
 * Provides the Indonesian instructions for putting a device on Wi-Fi, either over Bluetooth or
 * through the device's own hotspot. The two routes have separate button, title and instruction
 * texts, and the hotspot route differs again for a computer and a phone. Those two hotspot
 * instructions are functions, because they must show the network name and password to use.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * Contextual typing from the English entries gives the function parameters their types, so a
 * changed English signature shows up here as a compile error where the two no longer fit.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Tekan tombol “AP/STA” di perangkat lebih dari 5 detik sampai indikator hijau berkedip. Perangkat lalu siap dihubungkan ke jaringan (lewat Bluetooth).',
  apStaShortPressApMode:
    'Tekan singkat tombol “AP/STA” di perangkat. Saat indikator biru menyala, perangkat siap dihubungkan ke jaringan (lewat AP).',
  chooseWifi: 'Pilih jaringan Wi-Fi',
  configureToCurrentNetwork: 'Hubungkan ke jaringan saat ini:',
  // The underscore and "xxx" are part of the text, so the prefix must come without them: "LAMP" is
  // shown as "LAMP_xxx". The password appears in plain text because the user has to type it.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Lewat Bluetooth lebih mudah. Untuk hotspot, hubungkan komputer yang menjalankan Corvalo ke Wi-Fi “${ssidPrefix}_xxx” (kata sandinya ${password}). Setelah itu, langkah ini lanjut sendiri.`,
  connected: 'Terhubung',
  // Unlike the computer version, this one ends by asking the user to return to the app, since
  // joining the hotspot happens in the phone's settings.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Hubungkan Wi-Fi ponsel Anda ke hotspot perangkat “${ssidPrefix}_xxx” (kata sandinya ${password}), lalu kembali ke “Corvalo”.`,
  connectToDeviceHotspot: 'Hubungkan ke hotspot perangkat',
  connectToHotspotFirst: 'Hubungkan dulu ke hotspot perangkat.',
  deviceNetworkStatus: 'Status jaringan perangkat',
  deviceOnlySupports24GhzWifi: 'Perangkat ini hanya mendukung Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Masukkan kata sandi Wi-Fi',
  exitWifiConfigurationConfirm:
    'Jika keluar dari pengaturan Wi-Fi, Anda tidak bisa memakai fitur online. Yakin ingin keluar?',
  hotspotWithoutCable:
    'Jika komputer itu tidak memakai kabel jaringan, buka Corvalo di komputer itu sendiri untuk langkah ini.',
  later: 'Nanti',
  notConnected: 'Tidak terhubung',
  notSignedInLocalControlOnly:
    'Anda belum masuk. Setelah diatur, perangkat hanya bisa dikontrol di jaringan lokal, tidak lewat cloud atau asisten suara.',
  reconfigure: 'Atur ulang',
  setWifi: 'Atur Wi-Fi',
  setUpOverBluetooth: 'Atur lewat Bluetooth',
  setUpOverHotspot: 'Atur lewat hotspotnya',
  useBluetooth: 'Pakai Bluetooth',
  useHotspot: 'Pakai hotspot',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Pengaturan Wi-Fi',
  wifiConnectionFailed: 'Koneksi Wi-Fi gagal',
  wifiNotJoinedHint: 'Periksa kata sandi dan pastikan router dekat, lalu coba lagi.',
  wifiNetwork: 'Jaringan Wi-Fi',
};
