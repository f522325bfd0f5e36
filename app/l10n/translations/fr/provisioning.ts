/*
 * French wording for connecting a device to Wi-Fi by Bluetooth or through its own access point.
 * Button instructions tell the user which indicator to wait for: green blinking means Bluetooth
 * setup, blue means the access point. Two functions insert the hotspot's prefix and password, one
 * for the computer running the app and one for a phone. Further texts cover a failed connection,
 * leaving early and the limits of working without an account.
 */
import type { provisioning as english } from '../../en/provisioning';

export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'Maintenez le bouton « AP/STA » de l’appareil plus de 5 secondes, jusqu’à ce que le voyant vert clignote. L’appareil est alors prêt à être configuré en Bluetooth.',
  apStaShortPressApMode:
    'Appuyez brièvement sur le bouton « AP/STA » de l’appareil. Quand le voyant bleu est allumé, l’appareil est prêt à être configuré par son point d’accès.',
  chooseWifi: 'Quel Wi-Fi doit-il rejoindre ?',
  configureToCurrentNetwork: 'Connecter au réseau actuel :',
  // The computer has to change networks here, not the phone in the user's hand, so nothing asks
  // them to return to the app. hotspotWithoutCable adds what to do if that computer has no network
  // cable.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `C’est plus simple en Bluetooth. Sinon, connectez l’ordinateur où tourne Corvalo au Wi-Fi « ${ssidPrefix}_xxx » (mot de passe : ${password}). La suite vient ici toute seule.`,
  connected: 'Connecté',
  // Joining the hotspot takes the user out of the app, hence the request to come back at the end.
  // The password appears in full because it has to be typed into the phone's Wi-Fi settings.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `Connectez le Wi-Fi de votre téléphone au point d’accès « ${ssidPrefix}_xxx » de l’appareil (mot de passe : ${password}), puis revenez dans « Corvalo ».`,
  connectToDeviceHotspot: 'Rejoindre le point d’accès',
  connectToHotspotFirst: 'Connectez-vous d’abord au point d’accès de l’appareil.',
  deviceNetworkStatus: 'État du réseau de l’appareil',
  deviceOnlySupports24GhzWifi: 'Cet appareil ne prend en charge que le Wi-Fi 2,4 GHz.',
  enterWifiPassword: 'Saisissez le mot de passe Wi-Fi',
  exitWifiConfigurationConfirm:
    'Sans Wi-Fi, vous ne pourrez pas utiliser les fonctions en ligne. Quitter quand même ?',
  hotspotWithoutCable:
    'Si cet ordinateur n’a pas de câble réseau, ouvrez Corvalo sur l’ordinateur lui-même pour cette étape.',
  later: 'Plus tard',
  notConnected: 'Non connecté',
  notSignedInLocalControlOnly:
    'Aucun compte connecté. Une fois configuré, l’appareil ne répondra que sur votre réseau, pas par le cloud ni par un assistant vocal.',
  reconfigure: 'Reconfigurer',
  setWifi: 'Configurer le Wi-Fi',
  setUpOverBluetooth: 'Configurer en Bluetooth',
  setUpOverHotspot: 'Configurer par point d’accès',
  useBluetooth: 'Bluetooth',
  useHotspot: 'Point d’accès',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'Configuration du Wi-Fi',
  wifiConnectionFailed: 'Échec de la connexion Wi-Fi',
  wifiNotJoinedHint: 'Vérifiez le mot de passe et que votre routeur est proche, puis réessayez.',
  wifiNetwork: 'Réseau Wi-Fi',
};
