import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'Maintenez le bouton « AP/STA » de l’appareil plus de 5 secondes, jusqu’à ce que le voyant vert clignote. L’appareil est alors prêt à être configuré en Bluetooth.',
  apStaShortPressApMode:
    'Appuyez brièvement sur le bouton « AP/STA » de l’appareil. Quand le voyant bleu est allumé, l’appareil est prêt à être configuré par son point d’accès.',
  chooseWifi: 'Quel Wi-Fi doit-il rejoindre ?',
  cloudConnection: 'Connexion au cloud',
  cloudConnectionAvailable: 'La connexion au cloud est disponible',
  cloudConnectionLostTips:
    'Connexion au cloud perdue :\n1. Vérifiez que le réseau fonctionne\n2. Rapprochez l’appareil du routeur\n3. Mettez l’appareil à jour\n4. Redémarrez l’appareil\n5. Reconfigurez son Wi-Fi',
  configureToCurrentNetwork: 'Connecter au réseau actuel :',
  connected: 'Connecté',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Connectez le Wi-Fi de votre téléphone au point d’accès « ${ssidPrefix}_xxx » de l’appareil (mot de passe : ${password}), puis revenez dans « Corvalo ».`,
  connectToDeviceHotspot: 'Rejoindre le point d’accès',
  connectToHotspotFirst: 'Connectez-vous d’abord au point d’accès de l’appareil.',
  controllerNotBoundToAccount:
    'Le contrôleur n’est pas lié à votre compte. Pour le piloter par le cloud ou un assistant vocal, reconfigurez son Wi-Fi.',
  deviceConnectedToCloud: 'L’appareil est connecté au cloud',
  deviceNetworkStatus: 'État du réseau de l’appareil',
  deviceNotConnectedToNetworkYet: 'L’appareil n’est encore sur aucun réseau',
  deviceOnlySupports24GhzWifi: 'Cet appareil ne prend en charge que le Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Saisissez le mot de passe Wi-Fi',
  exitWifiConfigurationConfirm:
    'Sans Wi-Fi, vous ne pourrez pas utiliser les fonctions en ligne. Quitter quand même ?',
  failedToConnectToWifiTips:
    'Échec de la connexion au Wi-Fi :\n1. Rapprochez l’appareil du routeur\n2. Vérifiez que le routeur accepte encore des appareils\n3. Vérifiez que le routeur ne bloque pas l’appareil\n4. Vérifiez que l’appareil est assez alimenté\n5. Mettez l’appareil à jour\n6. Redémarrez l’appareil\n7. Reconfigurez son Wi-Fi',
  later: 'Plus tard',
  notConnected: 'Non connecté',
  notSignedInCloudControlUnavailable:
    'Aucun compte connecté. Le cloud et les assistants vocaux sont indisponibles.',
  notSignedInLocalControlOnly:
    'Aucun compte connecté. Une fois configuré, l’appareil ne répondra que sur votre réseau, pas par le cloud ni par un assistant vocal.',
  reconfigure: 'Reconfigurer',
  setWifi: 'Configurer le Wi-Fi',
  setUpOverBluetooth: 'Configurer en Bluetooth',
  setUpOverHotspot: 'Configurer par point d’accès',
  successfullyConnectedToWifi: (ssid) => `Connecté au Wi-Fi : ${ssid}`,
  useBluetooth: 'Bluetooth',
  useHotspot: 'Point d’accès',
  wifiConfiguration: 'Configuration du Wi-Fi',
  wifiConnected: 'Wi-Fi connecté',
  wifiConnectionFailed: 'Échec de la connexion Wi-Fi',
  wifiNotConnected: 'Wi-Fi non connecté',
  wifiNotJoinedHint: 'Vérifiez le mot de passe et que votre routeur est proche, puis réessayez.',
  wifiNetwork: 'Réseau Wi-Fi',
};
