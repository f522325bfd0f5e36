/*
 * Supplies the Ukrainian texts for bringing a device onto Wi-Fi, either over Bluetooth or through
 * the device's own hotspot. The button instructions differ for the two ways: a press of over 5
 * seconds and a green blinking light for Bluetooth, a short press and a blue light for the
 * hotspot. Other texts ask for the network and password and explain what is lost without Wi-Fi or
 * an account.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * The button label "AP/STA" stays in Latin letters inside the sentences, because users have to
 * find it on the device.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Утримуйте кнопку «AP/STA» пристрою понад 5 секунд, доки не почне блимати зелений індикатор. Тоді пристрій готовий до налаштування через Bluetooth.',
  apStaShortPressApMode:
    'Коротко натисніть кнопку «AP/STA» пристрою. Коли світиться синій індикатор, пристрій готовий до налаштування через свою точку доступу.',
  chooseWifi: 'До якої мережі Wi‑Fi підключити?',
  configureToCurrentNetwork: 'Підключити до поточної мережі:',
  // For setup where the computer running Corvalo must join the hotspot, so it recommends Bluetooth
  // first. The ending "_xxx" is fixed text standing for the part that varies: prefix "Lamp" shows
  // «Lamp_xxx», so the prefix must come without its own underscore.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `Через Bluetooth простіше. Інакше підключіть комп’ютер, на якому працює Corvalo, до Wi-Fi «${ssidPrefix}_xxx» (пароль: ${password}). Далі все піде само.`,
  connected: 'Підключено',
  // The phone joins the hotspot here, which means leaving the app, so the sentence ends by sending
  // the user back to it. It takes the same two values as the computer's version.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Підключіть Wi-Fi телефона до точки доступу пристрою «${ssidPrefix}_xxx» (пароль: ${password}) і поверніться до «Corvalo».`,
  connectToDeviceHotspot: 'До точки доступу',
  connectToHotspotFirst: 'Спочатку підключіться до точки доступу пристрою.',
  deviceNetworkStatus: 'Стан мережі пристрою',
  deviceOnlySupports24GhzWifi: 'Цей пристрій підтримує лише Wi-Fi 2,4 ГГц.',
  enterWifiPassword: 'Введіть пароль Wi-Fi',
  exitWifiConfigurationConfirm:
    'Без Wi-Fi онлайн-функції не працюватимуть. Справді вийти з налаштування?',
  hotspotWithoutCable:
    'Якщо цей комп’ютер не має мережевого кабелю, на цьому кроці відкрийте Corvalo на самому комп’ютері.',
  later: 'Пізніше',
  notConnected: 'Не підключено',
  notSignedInLocalControlOnly:
    'Ви не увійшли. Після налаштування пристроєм можна керувати лише в локальній мережі, а не через хмару чи голосового помічника.',
  reconfigure: 'Налаштувати знову',
  setWifi: 'Налаштувати Wi-Fi',
  setUpOverBluetooth: 'Налаштувати через Bluetooth',
  setUpOverHotspot: 'Через точку доступу',
  useBluetooth: 'Через Bluetooth',
  useHotspot: 'Точка доступу',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Налаштування Wi-Fi',
  wifiConnectionFailed: 'Не вдалося підключитися до Wi-Fi',
  wifiNotJoinedHint: 'Перевірте пароль і чи роутер поруч, і спробуйте ще раз.',
  wifiNetwork: 'Мережа Wi-Fi',
};
