/** Giving a new controller the home Wi-Fi, and what to try when that fails. */
export const provisioning = {
  apStaLongPressBluetoothMode:
    'Press the device\'s "AP/STA" button more than 5 seconds until the green indicator light flashes, then the device enters the network configuration state (via Bluetooth).',
  apStaShortPressApMode:
    'Short press the device\'s "AP/STA" button, when the blue indicator light is on, then the device enters the network configuration state (via AP).',
  chooseWifi: 'Which Wi-Fi should it join?',
  configureToCurrentNetwork: 'Configure to the current network:',
  // Both values are strings and go in by name, so a caller can't swap them unnoticed. The "_xxx"
  // is literal text: a prefix of "Lamp" is shown as "Lamp_xxx", where the x's stand for an ending
  // that differs, so pass the prefix without its underscore. The password is written out in full
  // for the user to type.
  connectComputerToHotspot: ({ ssidPrefix, password }: { ssidPrefix: string; password: string }) =>
    `Bluetooth is easier. For the hotspot, connect the computer that runs Corvalo to the Wi-Fi "${ssidPrefix}_xxx" (the password is ${password}). It then goes on here by itself.`,
  connected: 'Connected',
  // Takes the same two values as the text for the computer, but here the phone itself changes its
  // Wi-Fi, so the user is also told to come back to the app. A translation has to mention both
  // values: the test of translations puts a different number in for each name and compares which
  // numbers turn up in the English and the translated text.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }: { ssidPrefix: string; password: string }) =>
    `Please connect your phone's Wi-Fi to the device's hotspot "${ssidPrefix}_xxx"(the password is ${password}), and return to "Corvalo".`,
  connectToDeviceHotspot: "Connect to device's hotspot",
  connectToHotspotFirst: "Please connect to the device's hotspot first.",
  deviceNetworkStatus: 'Device network status',
  deviceOnlySupports24GhzWifi: 'This device only supports 2.4GHz Wi-Fi.',
  enterWifiPassword: 'Enter Wi-Fi password',
  exitWifiConfigurationConfirm:
    'Exit the configuration of Wi-Fi, you will not be able to use the online feature, are you sure to quit?',
  hotspotWithoutCable:
    'If that computer has no network cable, open Corvalo on the computer itself for this step.',
  later: 'Later',
  notConnected: 'Not connected',
  notSignedInLocalControlOnly:
    'You are not signed in. After setup, the device can only be controlled within the local network and not via cloud access or voice assistant',
  reconfigure: 'Reconfigure',
  setWifi: 'Set Wi-Fi',
  setUpOverBluetooth: 'Set up over Bluetooth',
  setUpOverHotspot: 'Set up over its hotspot',
  useBluetooth: 'Use Bluetooth',
  useHotspot: 'Use hotspot',
  wifiConfiguration: 'Wi-Fi configuration',
  wifiConnectionFailed: 'Wi-Fi connection failed',
  wifiNotJoinedHint: 'Check the password and that your router is close, then try again.',
  wifi: 'Wi-Fi',
  wifiNetwork: 'Wi-Fi network',
};
