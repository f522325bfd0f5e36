/*
 * French wording for a light's connection state, the reasons it can't be reached or used, and the
 * steps to put that right. Status titles are functions of the light's name, often followed by a
 * hint that carries the remedy. The two long troubleshooting texts hold numbered steps separated
 * by newline characters, so they need a display that keeps line breaks; otherwise the steps run
 * together.
 */
import type { lights as english } from '../../en/lights';

export const lights: Partial<typeof english> = {
  backToHomePage: 'Retour à l’accueil',
  backward: 'En arrière',
  blue: 'Bleu',
  cantJoinMesh: (name) => `${name} ne peut pas rejoindre votre réseau Mesh`,
  cantJoinMeshHint:
    'La personne qui gère l’ordinateur de cette app doit y saisir le secret que le fabricant fournit pour les nouvelles lumières.',
  cloudConnection: 'Connexion au cloud',
  cloudConnectionAvailable: 'La connexion au cloud est disponible',
  cloudConnectionLostTips:
    'Connexion au cloud perdue :\n1. Vérifiez que le réseau fonctionne\n2. Rapprochez l’appareil du routeur\n3. Mettez l’appareil à jour\n4. Redémarrez l’appareil\n5. Reconfigurez son Wi-Fi',
  connectedOverBluetooth: 'Connecté en Bluetooth',
  connectedOverInternet: 'Connecté par Internet',
  connectedOverMesh: 'Connecté par le réseau Mesh',
  connectedOverWifi: 'Connecté en Wi-Fi',
  controllerNotBoundToAccount:
    'Le contrôleur n’est pas lié à votre compte. Pour le piloter par le cloud ou un assistant vocal, reconfigurez son Wi-Fi.',
  creative: 'Création',
  deviceConnectedToCloud: 'L’appareil est connecté au cloud',
  deviceInUse: (name) => `${name} est occupé`,
  // The other phone's name follows a colon, so it needs no article. This hint completes
  // deviceInUse, which names the light.
  deviceInUseHint: (phone) =>
    `Un autre téléphone l’utilise en ce moment : ${phone}. Il sera à vous dès qu’il sera libre.`,
  // A light receiving firmware is also unavailable, but for a different reason than deviceInUse:
  // the wait ends with the update, not when another phone lets go.
  deviceIsUpdating: (name) => `${name} reçoit un nouveau firmware`,
  deviceIsUpdatingHint: 'Cela prend quelques minutes. Il sera à vous dès que ce sera fini.',
  deviceNotConnectedToNetworkYet: 'L’appareil n’est encore sur aucun réseau',
  deviceNotGenuine: (name) => `${name} n’a pas pu prouver qu’il est authentique`,
  deviceNotGenuineHint: 'Éteignez-le, rallumez-le, puis réessayez.',
  // A refusal differs from deviceUnreachable below: here the light answered and said no, so moving
  // closer or checking the power isn't the advice to give.
  deviceRefuses: (name) => `${name} refuse la connexion`,
  // The colon form avoids singular and plural versions: "Non connectés : 1" and "Non connectés :
  // 4" use the same words.
  devicesDisconnected: (count) => `Non connectés : ${count}`,
  deviceUnreachable: (name) => `${name} ne répond pas`,
  deviceUnreachableHint: 'Vérifiez qu’il est alimenté et assez proche, puis réessayez.',
  doYouWantToDisconnect: 'Voulez-vous vous déconnecter ?',
  editColor: 'Modifier la couleur',
  failedToConnectToWifiTips:
    'Échec de la connexion au Wi-Fi :\n1. Rapprochez l’appareil du routeur\n2. Vérifiez que le routeur accepte encore des appareils\n3. Vérifiez que le routeur ne bloque pas l’appareil\n4. Vérifiez que l’appareil est assez alimenté\n5. Mettez l’appareil à jour\n6. Redémarrez l’appareil\n7. Reconfigurez son Wi-Fi',
  favorites: 'Favoris',
  green: 'Vert',
  // Joins a label to its value with the space French puts before a colon, as in "Pixels : 60". The
  // arguments are positional, so the label must come first.
  labelWithValue: (label, value) => `${label} : ${value}`,
  matrix: 'Matrice',
  motor: 'Moteur',
  newVersion: 'Nouvelle version',
  notSignedInCloudControlUnavailable:
    'Aucun compte connecté. Le cloud et les assistants vocaux sont indisponibles.',
  playlist: 'Playlist',
  powerOffRebootAndRetry: 'Éteignez l’appareil, rallumez-le, puis réessayez.',
  red: 'Rouge',
  successfullyConnectedToWifi: (ssid) => `Connecté au Wi-Fi : ${ssid}`,
  tutorial: 'Tutoriel',
  white: 'Blanc',
  wifiConnected: 'Wi-Fi connecté',
  wifiNotConnected: 'Wi-Fi non connecté',
};
