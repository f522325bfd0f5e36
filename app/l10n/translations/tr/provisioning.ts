/*
 * Turkish texts for connecting a light to wifi over Bluetooth or through its access point. The two
 * button texts state which indicator to wait for before going on: flashing green for Bluetooth,
 * blue for the access point. Without an account the light can be controlled from the home network
 * only, which has its own warning.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * The app name is written into sentences with Turkish case endings, so another name could need
 * other endings and cannot simply be swapped in.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Cihazın “AP/STA” düğmesini yeşil gösterge yanıp sönene kadar 5 saniyeden uzun basılı tutun. Cihaz artık ağ kurulumuna hazırdır (Bluetooth ile).',
  apStaShortPressApMode:
    'Cihazın “AP/STA” düğmesine kısaca basın. Mavi gösterge yandığında cihaz ağ kurulumuna hazırdır (erişim noktası ile).',
  chooseWifi: 'Hangi Wi-Fi ağına bağlansın?',
  configureToCurrentNetwork: 'Mevcut ağa bağla:',
  // Prefix ABC and password 1234 give “ABC_xxx” and 'şifre: 1234'. The step continues by itself
  // once the computer has joined.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Bluetooth ile daha kolay. Yoksa Corvalo’nun çalıştığı bilgisayarı “${ssidPrefix}_xxx” Wi-Fi ağına bağlayın (şifre: ${password}). Sonra burada kendiliğinden devam eder.`,
  connected: 'Bağlı',
  // Built from the same fields, but the user has to return to the app by hand.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Telefonunuzu cihazın “${ssidPrefix}_xxx” Wi-Fi ağına bağlayın (şifre: ${password}) ve Corvalo’ya dönün.`,
  connectToDeviceHotspot: 'Cihazın erişim noktasına bağlanın',
  connectToHotspotFirst: 'Önce cihazın erişim noktasına bağlanın.',
  deviceNetworkStatus: 'Cihazın ağ durumu',
  deviceOnlySupports24GhzWifi: 'Bu cihaz yalnızca 2,4 GHz Wi-Fi destekler.',
  enterWifiPassword: 'Wi-Fi şifresini girin',
  exitWifiConfigurationConfirm:
    'Wi-Fi olmadan çevrimiçi özellikleri kullanamazsınız. Yine de çıkılsın mı?',
  hotspotWithoutCable:
    'O bilgisayarda ağ kablosu yoksa bu adım için Corvalo’yu bilgisayarın kendisinde açın.',
  later: 'Sonra',
  notConnected: 'Bağlı değil',
  notSignedInLocalControlOnly:
    'Giriş yapmadınız. Kurulumdan sonra cihaz yalnızca ev ağından kontrol edilebilir, bulut veya sesli asistanla edilemez.',
  reconfigure: 'Yeniden kur',
  setWifi: 'Wi-Fi ayarla',
  setUpOverBluetooth: 'Bluetooth ile kur',
  setUpOverHotspot: 'Erişim noktasıyla kur',
  useBluetooth: 'Bluetooth kullan',
  useHotspot: 'Erişim noktası',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Wi-Fi kurulumu',
  wifiConnectionFailed: 'Wi-Fi bağlantısı kurulamadı',
  wifiNotJoinedHint: 'Şifreyi ve yönlendiricinin yakın olduğunu kontrol edip yeniden deneyin.',
  wifiNetwork: 'Wi-Fi ağı',
};
