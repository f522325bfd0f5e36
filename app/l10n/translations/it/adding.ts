/*
 * Contains the Italian texts for finding a light, connecting to it, verifying it and setting it
 * up, along with its password and its removal. Most entries are fixed strings; the functions fill
 * in a name, a button label or a number. One text depends on grammatical number and goes through
 * the plural helper, which is created once when the module loads. The helper import is a real one,
 * while the English table is needed just for its type.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Bound to Italian once and reused on each call; the language code has to match the language of
 * the texts passed to it.
 */
const plural = pluralRules('it');

/**
 * A key may be left out, but one that is present must fit the English entry: a text that takes a
 * parameter there cannot be used here with a parameter of another type.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Aggiunta del dispositivo…',
  // Used with a bare name and no article, because nothing passed in tells the gender of the name.
  addLight: (name) => `Aggiungi ${name}`,
  allGroupDevicesOffline: 'Tutti i dispositivi del gruppo sono offline',
  btController: 'Controller BT',
  channelsOfPixelHint:
    'Se i colori scorrono lungo la striscia dove dovrebbe essercene uno solo, scegli l’altro numero.',
  colorOrderHint:
    'La luce mostra un colore dopo l’altro. Di’ quale vedi e tutti i colori saranno giusti.',
  configurationComplete: 'Configurazione completata',
  configurationFailed: 'Configurazione non riuscita!',
  configureTheDevice: 'Configura il dispositivo',
  configuring: 'Configurazione…',
  // The ellipsis marks work in progress, as in the other progress texts here such as configuring
  // and verifying.
  connectingToDevice: (deviceName) => `Connessione a ${deviceName}…`,
  connectionFailed: 'Connessione non riuscita!',
  connectTheDevice: 'Connetti il dispositivo',
  deviceAddedSuccessfully: 'Il dispositivo è stato aggiunto. Provalo subito!',
  deviceAlreadyRestarted: 'Il dispositivo è già stato riavviato',
  deviceCategory: 'Tipo di dispositivo',
  deviceConnected: 'Dispositivo connesso',
  deviceModelNotSupportedYet: 'Questo modello non è ancora supportato!',
  deviceNameNotFound: (name) => `${name} non trovato`,
  deviceNotFoundEnsureRestarted: 'Dispositivo non trovato. Controlla che si sia riavviato!',
  devicePasswordHint: 'Inserisci la sua password per controllarlo.',
  ledKit: 'Kit LED',
  // The masculine participle is fixed, whatever name is passed.
  lightAdded: (name) => `${name} è stato aggiunto`,
  lightTypeHint:
    'Guarda le lettere sulla striscia. D o DIN: ha pixel, ognuno con il suo colore. R, G, B o W: si accende tutta insieme.',
  manually: 'Manuale',
  modelNameHint: 'Il nome è sull’etichetta del controller.',
  newDevicePasswordHint: 'Chi vuole controllare questa luce dovrà inserire queste quattro cifre.',
  noDevicesNearComputerHint:
    'Accendi il controller vicino al computer su cui gira Corvalo e cerca di nuovo.',
  noNearbyDevicesFound: 'Nessun dispositivo trovato nelle vicinanze',
  noNearbyDevicesHint: 'Accendi il controller, avvicina il telefono e cerca di nuovo.',
  passwordNeedsBluetooth: 'La sua password si può cambiare solo via Bluetooth.',
  passwordResetTimedOut: 'La reimpostazione della password ha richiesto troppo tempo. Riprova!',
  pressAndHoldPowerButtonToResetPassword:
    'Per reimpostare la password, tieni premuto il pulsante di accensione per 3 secondi, finché la spia smette di lampeggiare e resta accesa.',
  // The wording is plural, so it suits a count of two or more; a single device has its own
  // question in removeThisDevice.
  removeSelectedDevices: (count) => `Rimuovere i ${count} dispositivi selezionati?`,
  removeThisDevice: 'Rimuovere questo dispositivo?',
  searchAgain: 'Cerca di nuovo',
  searchComplete: 'Ricerca completata!',
  searchingHint: 'Le luci devono essere alimentate. Tieni il telefono vicino.',
  searchingNearComputerHint:
    'Le luci devono essere alimentate e vicine al computer su cui gira Corvalo.',
  searchingName: (name) => `Ricerca di ${name}…`,
  searchingNearbyDevices: 'Ricerca di dispositivi…',
  searchModels: 'Cerca un modello',
  setUpLight: 'Configuriamo la tua luce',
  setUpLightHint: 'Pochi brevi passaggi e si accenderà con i colori giusti. Tienila in vista.',
  timeoutExitAndTryAgain: 'Tempo scaduto. Esci e riprova!',
  // Picks between singular and plural by the number of seconds. With 1 the text has the digit
  // written out, "tra 1 secondo"; with 30 the second form gives "tra 30 secondi". The value is
  // printed without rounding, so the caller should pass whole seconds, not milliseconds or
  // fractions.
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'Troppi tentativi errati. Riprova tra 1 secondo.',
      other: `Troppi tentativi errati. Riprova tra ${seconds} secondi.`,
    }),
  validationSucceeded: 'Verifica riuscita',
  verificationFailed: 'Verifica non riuscita!',
  // The text tells the user to tap this button below, so buttonName must be the exact label shown
  // on the screen. The time limit is mentioned but not given as a number, so the screen has to
  // show it separately.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Per farlo devi dimostrare di avere il dispositivo con te. Tocca “${buttonName}” qui sotto e riavvialo una volta entro il tempo indicato.`,
  verifying: 'Verifica…',
  verifyTheDevice: 'Verifica il dispositivo',
  waitForDevicePasswordReset: 'Reimpostazione della password del dispositivo…',
  wifiController: 'Controller Wi-Fi',
};
