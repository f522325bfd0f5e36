/*
 * French wording for finding, connecting, verifying and removing a device, and for resetting its
 * password. Fixed strings stand beside functions that insert a device name, a count, a waiting
 * time or a button label. The only text that changes its grammar with a number is the retry delay,
 * which goes through the French plural rules created once at load. Some hints come in two
 * versions, one for a phone near the light and one for the computer the app runs on, so a change
 * to one usually concerns the other.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

const plural = pluralRules('fr');

/**
 * The annotation gives the arrow functions their parameter types from the English table, which is
 * why none are written here. A changed English signature therefore shows up as a type error where
 * it no longer fits.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Ajout de l’appareil…',
  addLight: (name) => `Ajouter ${name}`,
  allGroupDevicesOffline: 'Tous les appareils du groupe sont hors ligne',
  btController: 'Contrôleur BT',
  channelsOfPixelHint:
    'Si des couleurs défilent sur le ruban alors qu’il devrait n’en montrer qu’une, choisissez l’autre nombre.',
  colorOrderHint:
    'Votre lumière affiche une couleur après l’autre. Dites laquelle vous voyez, et toutes seront justes.',
  configurationComplete: 'Configuration terminée',
  configurationFailed: 'Échec de la configuration !',
  configureTheDevice: 'Configurer l’appareil',
  configuring: 'Configuration…',
  connectingToDevice: (deviceName) => `Connexion à ${deviceName}…`,
  connectionFailed: 'Échec de la connexion !',
  connectTheDevice: 'Connecter l’appareil',
  deviceAddedSuccessfully: 'L’appareil est ajouté. Essayez-le tout de suite !',
  deviceAlreadyRestarted: 'L’appareil a déjà redémarré',
  deviceCategory: 'Type d’appareil',
  deviceConnected: 'Appareil connecté',
  deviceModelNotSupportedYet: 'Ce modèle n’est pas encore pris en charge !',
  deviceNameNotFound: (name) => `${name} introuvable`,
  deviceNotFoundEnsureRestarted: 'Appareil introuvable. Vérifiez qu’il a bien redémarré !',
  devicePasswordHint: 'Saisissez son mot de passe pour le piloter.',
  ledKit: 'Kit LED',
  // The participle stays masculine whatever the name is, since the name's gender can't be known.
  lightAdded: (name) => `${name} est ajouté`,
  lightTypeHint:
    'Regardez les lettres sur votre ruban. D ou DIN : il a des pixels, chacun avec sa couleur. R, G, B ou W : il s’allume d’un bloc.',
  manually: 'Manuel',
  modelNameHint: 'Le nom est sur l’étiquette du contrôleur.',
  newDevicePasswordHint: 'Ces quatre chiffres seront demandés à qui veut piloter cette lumière.',
  noDevicesNearComputerHint:
    'Allumez le contrôleur près de l’ordinateur où tourne Corvalo, puis relancez la recherche.',
  noNearbyDevicesFound: 'Aucun appareil trouvé à proximité',
  noNearbyDevicesHint: 'Allumez le contrôleur, approchez le téléphone et relancez la recherche.',
  passwordNeedsBluetooth: 'Son mot de passe ne se change qu’en Bluetooth.',
  passwordResetTimedOut: 'La réinitialisation du mot de passe a pris trop de temps. Réessayez !',
  pressAndHoldPowerButtonToResetPassword:
    'Pour réinitialiser le mot de passe, maintenez le bouton marche/arrêt 3 secondes, jusqu’à ce que le voyant cesse de clignoter et reste allumé.',
  // The wording is plural throughout, so it suits two devices or more. For a single device the
  // table has removeThisDevice, which needs no number.
  removeSelectedDevices: (count) => `Retirer les ${count} appareils sélectionnés ?`,
  removeThisDevice: 'Retirer cet appareil ?',
  searchAgain: 'Nouvelle recherche',
  searchComplete: 'Recherche terminée !',
  searchingHint: 'Vos lumières doivent être alimentées. Gardez le téléphone près d’elles.',
  searchingNearComputerHint:
    'Vos lumières doivent être alimentées et près de l’ordinateur où tourne Corvalo.',
  searchingName: (name) => `Recherche de ${name}…`,
  searchingNearbyDevices: 'Recherche d’appareils…',
  searchModels: 'Chercher un modèle',
  setUpLight: 'Configurons votre lumière',
  setUpLightHint:
    'Quelques petites étapes, et elle brille dans les bonnes couleurs. Gardez-la bien en vue.',
  timeoutExitAndTryAgain: 'Le temps est écoulé. Quittez et réessayez !',
  // The singular keeps the number as a variable because French also uses the singular for 0, where
  // a fixed 1 would be wrong. A wait of 1 gives "1 seconde", and 30 gives "30 secondes".
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: `Trop d’essais erronés. Réessayez dans ${seconds} seconde.`,
      other: `Trop d’essais erronés. Réessayez dans ${seconds} secondes.`,
    }),
  validationSucceeded: 'Vérification réussie',
  verificationFailed: 'Échec de la vérification !',
  // The sentence tells the user to touch a button by its name, so buttonName has to be exactly the
  // label shown on that button.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Pour cela, il faut montrer que l’appareil est entre vos mains. Touchez « ${buttonName} » ci-dessous, puis redémarrez-le une fois dans le temps imparti.`,
  verifying: 'Vérification…',
  verifyTheDevice: 'Vérifier l’appareil',
  waitForDevicePasswordReset: 'Réinitialisation du mot de passe de l’appareil…',
  wifiController: 'Contrôleur Wi-Fi',
};
