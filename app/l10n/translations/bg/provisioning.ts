/*
 * Supplies the Bulgarian wording for putting a device on Wi-Fi, either over Bluetooth or through
 * the hotspot the device opens itself. The texts follow that choice: a long press of the device
 * button prepares Bluetooth, a short press the hotspot, and then come network, password and
 * result. The hotspot route has separate instructions for a phone and for the computer that runs
 * the app.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Задръжте бутона „AP/STA“ на устройството над 5 секунди, докато зеленият индикатор замига. Устройството е готово за настройване на мрежата (през Bluetooth).',
  apStaShortPressApMode:
    'Натиснете за кратко бутона „AP/STA“ на устройството. Щом светне синият индикатор, устройството е готово за настройване на мрежата (през точка за достъп).',
  chooseWifi: 'Изберете Wi-Fi мрежа',
  configureToCurrentNetwork: 'Свързване с текущата мрежа:',
  // For the case where the computer running the app must join the hotspot. Only the prefix is
  // filled in, and `_xxx` is literal text standing for the changing end of the name: prefix 'Lamp'
  // shows 'Lamp_xxx'.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `През Bluetooth е по-лесно. Иначе свържете компютъра, на който работи Corvalo, с Wi-Fi мрежата „${ssidPrefix}_xxx“ (паролата е ${password}). След това тук се продължава само.`,
  connected: 'Свързано',
  // The phone has to join the hotspot here, and the reader is told to come back to the app
  // afterwards.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Свържете телефона си с Wi-Fi мрежата на устройството „${ssidPrefix}_xxx“ (паролата е ${password}) и се върнете в Corvalo.`,
  connectToDeviceHotspot: 'Свържете се с точката за достъп на устройството',
  connectToHotspotFirst: 'Първо се свържете с точката за достъп на устройството.',
  deviceNetworkStatus: 'Мрежа на устройството',
  deviceOnlySupports24GhzWifi: 'Това устройство поддържа само 2,4 GHz Wi-Fi.',
  enterWifiPassword: 'Въведете паролата за Wi-Fi',
  exitWifiConfigurationConfirm: 'Без Wi-Fi няма да имате онлайн функциите. Изход въпреки това?',
  hotspotWithoutCable:
    'Ако този компютър няма мрежов кабел, отворете Corvalo на самия компютър за тази стъпка.',
  later: 'По‑късно',
  notConnected: 'Не е свързано',
  notSignedInLocalControlOnly:
    'Не сте влезли в акаунт. След настройването устройството ще се управлява само в домашната мрежа, без облак и гласов асистент',
  reconfigure: 'Ново настройване',
  setWifi: 'Настройване на Wi-Fi',
  setUpOverBluetooth: 'Настройване през Bluetooth',
  setUpOverHotspot: 'Настройване през неговия Wi-Fi',
  useBluetooth: 'През Bluetooth',
  useHotspot: 'През неговия Wi-Fi',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Настройване на Wi-Fi',
  wifiConnectionFailed: 'Свързването с Wi-Fi не успя',
  wifiNotJoinedHint: 'Проверете паролата и дали рутерът е наблизо и опитайте отново.',
  wifiNetwork: 'Wi-Fi мрежа',
};
