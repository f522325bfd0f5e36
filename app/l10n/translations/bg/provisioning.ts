import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Задръжте бутона „AP/STA“ на устройството над 5 секунди, докато зеленият индикатор замига. Устройството е готово за настройване на мрежата (през Bluetooth).',
  apStaShortPressApMode:
    'Натиснете за кратко бутона „AP/STA“ на устройството. Щом светне синият индикатор, устройството е готово за настройване на мрежата (през точка за достъп).',
  chooseWifi: 'Изберете Wi-Fi мрежа',
  cloudConnection: 'Връзка с облака',
  cloudConnectionAvailable: 'Облакът е достъпен',
  cloudConnectionLostTips:
    'Връзката с облака е загубена:\n1. Проверете дали мрежата работи\n2. Уверете се, че устройството не е твърде далеч от Wi-Fi точката\n3. Актуализирайте устройството до последната версия\n4. Рестартирайте устройството\n5. Настройте мрежата отново',
  configureToCurrentNetwork: 'Свързване с текущата мрежа:',
  connected: 'Свързано',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Свържете телефона си с Wi-Fi мрежата на устройството „${ssidPrefix}_xxx“ (паролата е ${password}) и се върнете в Corvalo.`,
  connectToDeviceHotspot: 'Свържете се с точката за достъп на устройството',
  connectToHotspotFirst: 'Първо се свържете с точката за достъп на устройството.',
  controllerNotBoundToAccount:
    'Контролерът не е свързан с вашия акаунт. За управление през облака или с гласов асистент настройте мрежата отново',
  deviceConnectedToCloud: 'Устройството се свърза с облака',
  deviceNetworkStatus: 'Мрежа на устройството',
  deviceNotConnectedToNetworkYet: 'Устройството още не е свързано с мрежа',
  deviceOnlySupports24GhzWifi: 'Това устройство поддържа само 2,4 GHz Wi-Fi.',
  enterWifiPassword: 'Въведете паролата за Wi-Fi',
  exitWifiConfigurationConfirm: 'Без Wi-Fi няма да имате онлайн функциите. Изход въпреки това?',
  failedToConnectToWifiTips:
    'Свързването с Wi-Fi не успя:\n1. Уверете се, че устройството не е твърде далеч от Wi-Fi точката\n2. Уверете се, че рутерът не е достигнал лимита си за устройства\n3. Уверете се, че рутерът не блокира устройството\n4. Уверете се, че устройството има достатъчно захранване\n5. Актуализирайте устройството до последната версия\n6. Рестартирайте устройството\n7. Настройте мрежата отново',
  later: 'По‑късно',
  notConnected: 'Не е свързано',
  notSignedInCloudControlUnavailable:
    'Не сте влезли в акаунт. Няма управление през облака и с гласов асистент',
  notSignedInLocalControlOnly:
    'Не сте влезли в акаунт. След настройването устройството ще се управлява само в домашната мрежа, без облак и гласов асистент',
  reconfigure: 'Ново настройване',
  setWifi: 'Настройване на Wi-Fi',
  setUpOverBluetooth: 'Настройване през Bluetooth',
  setUpOverHotspot: 'Настройване през неговия Wi-Fi',
  successfullyConnectedToWifi: (ssid) => `Свързано с Wi-Fi: ${ssid}`,
  useBluetooth: 'През Bluetooth',
  useHotspot: 'През неговия Wi-Fi',
  wifiConfiguration: 'Настройване на Wi-Fi',
  wifiConnected: 'Wi-Fi е свързан',
  wifiConnectionFailed: 'Свързването с Wi-Fi не успя',
  wifiNotConnected: 'Wi-Fi не е свързан',
  wifiNotJoinedHint: 'Проверете паролата и дали рутерът е наблизо и опитайте отново.',
  wifiNetwork: 'Wi-Fi мрежа',
};
