/** Giving a new controller the home Wi-Fi, and what to try when that fails. */
export const provisioning = {
  apStaLongPressBluetoothMode:
    'Press the device\'s "AP/STA" button more than 5 seconds until the green indicator light flashes, then the device enters the network configuration state (via Bluetooth).',
  apStaShortPressApMode:
    'Short press the device\'s "AP/STA" button, when the blue indicator light is on, then the device enters the network configuration state (via AP).',
  chooseWifi: 'Which Wi-Fi should it join?',
  cloudConnection: 'Cloud connection',
  cloudConnectionAvailable: 'Cloud connection is available',
  cloudConnectionLostTips:
    'Cloud connection lost:\n1. Check if the network is working\n2. Ensure the device is not too far from the Wi-Fi hotspot\n3. Try updating the device to the latest version\n4. Try restarting the device\n5. Try reconfiguring to the network',
  configureToCurrentNetwork: 'Configure to the current network:',
  connected: 'Connected',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }: { ssidPrefix: string; password: string }) =>
    `Please connect your phone's Wi-Fi to the device's hotspot "${ssidPrefix}_xxx"(the password is ${password}), and return to "Corvalo".`,
  connectToDeviceHotspot: "Connect to device's hotspot",
  connectToHotspotFirst: "Please connect to the device's hotspot first.",
  controllerNotBoundToAccount:
    'The controller is not bound to your account. To enable cloud or voice assistant control, please reconfigure the device to the network',
  deviceConnectedToCloud: 'The device has successfully connected to the cloud',
  deviceNetworkStatus: 'Device network status',
  deviceNotConnectedToNetworkYet: 'The device has not been connected to a network yet',
  deviceOnlySupports24GhzWifi: 'This device only supports 2.4GHz Wi-Fi.',
  enterWifiPassword: 'Enter Wi-Fi password',
  exitWifiConfigurationConfirm:
    'Exit the configuration of Wi-Fi, you will not be able to use the online feature, are you sure to quit?',
  failedToConnectToWifiTips:
    'Failed to connect to Wi-Fi:\n1. Ensure the device is not too far from the Wi-Fi hotspot\n2. Ensure the router hasn’t reached its device limit\n3. Make sure the router isn’t blocking the device\n4. Ensure the device has sufficient power\n5. Try updating the device to the latest version\n6. Try restarting the device\n7. Try reconfiguring to the network',
  later: 'Later',
  notConnected: 'Not connected',
  notSignedInCloudControlUnavailable:
    'You are not signed in. Cloud and voice assistant control are unavailable',
  notSignedInLocalControlOnly:
    'You are not signed in. After setup, the device can only be controlled within the local network and not via cloud access or voice assistant',
  reconfigure: 'Reconfigure',
  setWifi: 'Set Wi-Fi',
  setUpOverBluetooth: 'Set up over Bluetooth',
  setUpOverHotspot: 'Set up over its hotspot',
  successfullyConnectedToWifi: (ssid: string) => `Successfully connected to Wi-Fi: ${ssid}`,
  useBluetooth: 'Use Bluetooth',
  useHotspot: 'Use hotspot',
  wifiConfiguration: 'Wi-Fi configuration',
  wifiConnected: 'Wi-Fi connected',
  wifiConnectionFailed: 'Wi-Fi connection failed',
  wifiNotConnected: 'Wi-Fi not connected',
  wifiNotJoinedHint: 'Check the password and that your router is close, then try again.',
  wifiNetwork: 'Wi-Fi network',
};
