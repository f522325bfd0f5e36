import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Cihazın “AP/STA” düğmesini yeşil gösterge yanıp sönene kadar 5 saniyeden uzun basılı tutun. Cihaz artık ağ kurulumuna hazırdır (Bluetooth ile).',
  apStaShortPressApMode:
    'Cihazın “AP/STA” düğmesine kısaca basın. Mavi gösterge yandığında cihaz ağ kurulumuna hazırdır (erişim noktası ile).',
  chooseWifi: 'Hangi Wi-Fi ağına bağlansın?',
  cloudConnection: 'Bulut bağlantısı',
  cloudConnectionAvailable: 'Bulut bağlantısı kullanılabilir',
  cloudConnectionLostTips:
    'Bulut bağlantısı koptu:\n1. Ağın çalıştığını kontrol edin\n2. Cihazın Wi-Fi kaynağından çok uzakta olmadığından emin olun\n3. Cihazı en son sürüme güncelleyin\n4. Cihazı yeniden başlatın\n5. Ağı yeniden kurun',
  configureToCurrentNetwork: 'Mevcut ağa bağla:',
  connected: 'Bağlı',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Telefonunuzu cihazın “${ssidPrefix}_xxx” Wi-Fi ağına bağlayın (şifre: ${password}) ve Corvalo’ya dönün.`,
  connectToDeviceHotspot: 'Cihazın erişim noktasına bağlanın',
  connectToHotspotFirst: 'Önce cihazın erişim noktasına bağlanın.',
  controllerNotBoundToAccount:
    'Denetleyici hesabınıza bağlı değil. Bulut veya sesli asistanla kontrol için ağı yeniden kurun.',
  deviceConnectedToCloud: 'Cihaz buluta bağlandı',
  deviceNetworkStatus: 'Cihazın ağ durumu',
  deviceNotConnectedToNetworkYet: 'Cihaz henüz bir ağa bağlı değil',
  deviceOnlySupports24GhzWifi: 'Bu cihaz yalnızca 2,4 GHz Wi-Fi destekler.',
  enterWifiPassword: 'Wi-Fi şifresini girin',
  exitWifiConfigurationConfirm:
    'Wi-Fi olmadan çevrimiçi özellikleri kullanamazsınız. Yine de çıkılsın mı?',
  failedToConnectToWifiTips:
    'Wi-Fi bağlantısı kurulamadı:\n1. Cihazın Wi-Fi kaynağından çok uzakta olmadığından emin olun\n2. Yönlendiricinin cihaz sınırına ulaşmadığından emin olun\n3. Yönlendiricinin cihazı engellemediğinden emin olun\n4. Cihazın yeterli güç aldığından emin olun\n5. Cihazı en son sürüme güncelleyin\n6. Cihazı yeniden başlatın\n7. Ağı yeniden kurun',
  later: 'Sonra',
  notConnected: 'Bağlı değil',
  notSignedInCloudControlUnavailable:
    'Giriş yapmadınız. Bulut ve sesli asistanla kontrol kullanılamaz.',
  notSignedInLocalControlOnly:
    'Giriş yapmadınız. Kurulumdan sonra cihaz yalnızca ev ağından kontrol edilebilir, bulut veya sesli asistanla edilemez.',
  reconfigure: 'Yeniden kur',
  setWifi: 'Wi-Fi ayarla',
  setUpOverBluetooth: 'Bluetooth ile kur',
  setUpOverHotspot: 'Erişim noktasıyla kur',
  successfullyConnectedToWifi: (ssid) => `Wi-Fi ağına bağlandı: ${ssid}`,
  useBluetooth: 'Bluetooth kullan',
  useHotspot: 'Erişim noktası',
  wifiConfiguration: 'Wi-Fi kurulumu',
  wifiConnected: 'Wi-Fi bağlı',
  wifiConnectionFailed: 'Wi-Fi bağlantısı kurulamadı',
  wifiNotConnected: 'Wi-Fi bağlı değil',
  wifiNotJoinedHint: 'Şifreyi ve yönlendiricinin yakın olduğunu kontrol edip yeniden deneyin.',
  wifiNetwork: 'Wi-Fi ağı',
};
