/*
 * French wording for the introduction, for lost connections and failed starts, and for hints when
 * a page is empty or something is switched off. Most entries pair a short title with a longer hint
 * that says what to do next. Bluetooth advice exists separately for the phone and for the computer
 * the app runs on, since the setting to change is in a different place. The few functions insert
 * names, positions or the parts that failed.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'La lumière au bout des doigts',
  introTouchText: 'Choisissez une couleur, et la pièce suit votre doigt.',
  introMusicTitle: 'Des effets qui bougent avec vous',
  introMusicText: 'Vagues, étincelles et flammes, au rythme de votre musique.',
  introHomeTitle: 'Toute votre maison au même endroit',
  introHomeText: 'Rubans, panneaux et lampes : groupez les identiques et réglez-les ensemble.',

  hostLost: 'L’app a perdu la connexion',
  hostLostHint: 'Elle se reconnecte toute seule. Vos lumières restent comme elles sont.',
  otherWindowTookOver: 'Corvalo est ouvert dans une autre fenêtre',
  otherWindowTookOverHint: 'Sur chaque téléphone, une seule fenêtre à la fois pilote vos lumières.',
  useHere: 'Utiliser ici',
  tooManyPhones: 'Corvalo est ouvert sur trop de téléphones',
  tooManyPhonesHint: 'Fermez-le sur l’un d’eux, et il s’ouvrira ici tout seul.',
  startFailed: 'Corvalo ne peut pas encore démarrer',
  startFailedHint: 'Vérifiez que son programme tourne sur votre ordinateur, puis réessayez.',
  storedDataDamaged:
    'Une partie des données de l’app était endommagée et a disparu. Le reste est toujours là.',
  settingNotKept:
    'Quelque chose n’a pas pu être enregistré et sera peut-être oublié. Reste-t-il de la place sur votre ordinateur ?',
  // The failed parts follow a plural phrase and a colon, and are inserted as given. The caller
  // therefore supplies text that is ready to read, including separators between several parts.
  startedIncomplete: (parts) =>
    `Ces éléments n’ont pas pu démarrer : ${parts}. Le reste de l’app fonctionne.`,
  pageCannotBeOpened: 'Impossible d’ouvrir cette page',
  computerWithoutNetworkHint: 'Connectez d’abord à votre réseau l’ordinateur où tourne Corvalo.',
  noNetworkHint: 'Connectez votre téléphone au même Wi-Fi que vos lumières.',
  nothingHereYet: 'Rien ici pour l’instant',
  nothingFound: 'Aucun résultat',
  didNotWork: 'Cela n’a pas marché. Réessayez.',
  moveByKeyHint: 'Maintenez Maj et appuyez sur une flèche pour déplacer',
  // People count places from 1, so a zero-based index must be raised by one first. The third of
  // eight items is position 3 and count 8, giving "Déplacé à la place 3 sur 8".
  movedTo: ({ position, count }) => `Déplacé à la place ${position} sur ${count}`,
  couldNotLoad: 'Chargement impossible',
  opensInBrowserOnly: 'Cette page ne s’ouvre que dans un navigateur',
  openInBrowser: 'Ouvrir dans le navigateur',

  // Same message as lightWithoutPage, with the news that the light was added in front. Both
  // promise that it can be switched on and off here, so they should change together.
  newLightWithoutPage: (name) =>
    `${name} est ajouté. Il n’a pas encore sa propre page, mais vous pouvez l’allumer et l’éteindre ici.`,
  lightWithoutPage: (name) =>
    `${name} n’a pas encore sa propre page, mais vous pouvez l’allumer et l’éteindre ici.`,
  noDevicesHint: 'Allumez votre contrôleur et ajoutez-le ici.',
  bluetoothOff: 'Le Bluetooth est désactivé',
  bluetoothOffHint: 'Certaines lumières ne se trouvent qu’avec lui.',
  allowAccess: 'Autoriser l’accès',
  allowBluetoothOfComputer:
    'Autorisez Corvalo à utiliser le Bluetooth dans les réglages de l’ordinateur où il tourne.',
  bluetoothOfComputerStaysOff:
    'Impossible d’activer le Bluetooth. Essayez dans les réglages de l’ordinateur où tourne Corvalo.',
  bluetoothStaysOff:
    'Impossible d’activer le Bluetooth. Essayez dans les réglages de votre téléphone.',
  // The names come after a colon, so one light or several fit the same sentence without changing
  // the verb.
  changeNotReceived: (names) => `Votre dernière modification n’est pas arrivée à : ${names}`,
};
