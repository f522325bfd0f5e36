import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Tekan tombol “AP/STA” di perangkat lebih dari 5 detik sampai indikator hijau berkedip. Perangkat lalu siap dihubungkan ke jaringan (lewat Bluetooth).',
  apStaShortPressApMode:
    'Tekan singkat tombol “AP/STA” di perangkat. Saat indikator biru menyala, perangkat siap dihubungkan ke jaringan (lewat AP).',
  chooseWifi: 'Pilih jaringan Wi-Fi',
  cloudConnection: 'Koneksi cloud',
  cloudConnectionAvailable: 'Koneksi cloud tersedia',
  cloudConnectionLostTips:
    'Koneksi cloud terputus:\n1. Periksa apakah jaringan berfungsi\n2. Pastikan perangkat tidak terlalu jauh dari hotspot Wi-Fi\n3. Coba perbarui perangkat ke versi terbaru\n4. Coba mulai ulang perangkat\n5. Coba atur ulang jaringannya',
  configureToCurrentNetwork: 'Hubungkan ke jaringan saat ini:',
  connected: 'Terhubung',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Hubungkan Wi-Fi ponsel Anda ke hotspot perangkat “${ssidPrefix}_xxx” (kata sandinya ${password}), lalu kembali ke “Corvalo”.`,
  connectToDeviceHotspot: 'Hubungkan ke hotspot perangkat',
  connectToHotspotFirst: 'Hubungkan dulu ke hotspot perangkat.',
  controllerNotBoundToAccount:
    'Pengontrol tidak tertaut ke akun Anda. Untuk mengontrolnya lewat cloud atau asisten suara, atur ulang jaringannya.',
  deviceConnectedToCloud: 'Perangkat berhasil terhubung ke cloud',
  deviceNetworkStatus: 'Status jaringan perangkat',
  deviceNotConnectedToNetworkYet: 'Perangkat belum terhubung ke jaringan',
  deviceOnlySupports24GhzWifi: 'Perangkat ini hanya mendukung Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Masukkan kata sandi Wi-Fi',
  exitWifiConfigurationConfirm:
    'Jika keluar dari pengaturan Wi-Fi, Anda tidak bisa memakai fitur online. Yakin ingin keluar?',
  failedToConnectToWifiTips:
    'Gagal terhubung ke Wi-Fi:\n1. Pastikan perangkat tidak terlalu jauh dari hotspot Wi-Fi\n2. Pastikan router belum mencapai batas perangkatnya\n3. Pastikan router tidak memblokir perangkat\n4. Pastikan perangkat mendapat daya yang cukup\n5. Coba perbarui perangkat ke versi terbaru\n6. Coba mulai ulang perangkat\n7. Coba atur ulang jaringannya',
  later: 'Nanti',
  notConnected: 'Tidak terhubung',
  notSignedInCloudControlUnavailable:
    'Anda belum masuk. Kontrol cloud dan asisten suara tidak tersedia.',
  notSignedInLocalControlOnly:
    'Anda belum masuk. Setelah diatur, perangkat hanya bisa dikontrol di jaringan lokal, tidak lewat cloud atau asisten suara.',
  reconfigure: 'Atur ulang',
  setWifi: 'Atur Wi-Fi',
  setUpOverBluetooth: 'Atur lewat Bluetooth',
  setUpOverHotspot: 'Atur lewat hotspotnya',
  successfullyConnectedToWifi: (ssid) => `Terhubung ke Wi-Fi: ${ssid}`,
  useBluetooth: 'Pakai Bluetooth',
  useHotspot: 'Pakai hotspot',
  wifiConfiguration: 'Pengaturan Wi-Fi',
  wifiConnected: 'Wi-Fi terhubung',
  wifiConnectionFailed: 'Koneksi Wi-Fi gagal',
  wifiNotConnected: 'Wi-Fi tidak terhubung',
  wifiNotJoinedHint: 'Periksa kata sandi dan pastikan router dekat, lalu coba lagi.',
  wifiNetwork: 'Jaringan Wi-Fi',
};
