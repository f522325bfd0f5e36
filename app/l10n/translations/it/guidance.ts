/*
 * Contains the Italian texts that guide the user around the app: the introduction, lost
 * connections, start-up trouble, empty lists, Bluetooth access and lights without a page of their
 * own. Headings and their hints are separate entries whose names differ by the ending Hint, so a
 * screen can place them independently. Texts about settings distinguish the phone from the
 * computer that runs the app.
 */
import type { guidance as english } from '../../en/guidance';

/**
 * allowBluetoothOfComputer and bluetoothOfComputerStaysOff send the user to the computer's
 * settings, bluetoothStaysOff to the phone's. Picking the wrong one would send the user to a
 * device where the setting does not help.
 */
export const guidance: Partial<typeof english> = {
  introTouchTitle: 'La luce sulla punta delle dita',
  introTouchText: 'Scegli un colore e la stanza segue il tuo dito.',
  introMusicTitle: 'Effetti che si muovono con te',
  introMusicText: 'Onde, scintille e fuoco, a tempo con la tua musica.',
  introHomeTitle: 'Tutta la casa in un solo posto',
  introHomeText:
    'Strisce, pannelli e lampade: metti quelli uguali in un gruppo e regolali insieme.',

  hostLost: 'L’app ha perso la connessione',
  hostLostHint: 'Si riconnette da sola. Le tue luci restano come sono.',
  otherWindowTookOver: 'Corvalo è aperto in un’altra finestra',
  otherWindowTookOverHint: 'Su ogni telefono una sola finestra alla volta controlla le tue luci.',
  useHere: 'Usa qui',
  tooManyPhones: 'Corvalo è in uso su troppi telefoni',
  tooManyPhonesHint: 'Chiudilo su uno di essi e qui si aprirà da solo.',
  startFailed: 'Corvalo non può ancora avviarsi',
  startFailedHint: 'Controlla che il suo programma sia attivo sul computer, poi riprova.',
  storedDataDamaged:
    'Una parte dei dati salvati dall’app era danneggiata ed è andata persa. Il resto c’è ancora.',
  settingNotKept:
    'Qualcosa non è stato salvato e potrebbe andare perso. C’è ancora spazio sul computer?',
  // The parts follow a colon as ready-made text, so several must already be joined into a list by
  // the caller.
  startedIncomplete: (parts) =>
    `Queste parti non si sono avviate: ${parts}. Il resto dell’app funziona.`,
  pageCannotBeOpened: 'Impossibile aprire questa pagina',
  computerWithoutNetworkHint: 'Prima connetti alla tua rete il computer su cui gira Corvalo.',
  noNetworkHint: 'Connetti il telefono allo stesso Wi-Fi delle tue luci.',
  nothingHereYet: 'Qui non c’è ancora nulla',
  nothingFound: 'Nessun risultato',
  didNotWork: 'Non ha funzionato. Riprova.',
  moveByKeyHint: 'Tieni premuto Maiusc e premi una freccia per spostare',
  // The position is printed without adding one: position 2 with count 5 gives "Spostato al posto 2
  // di 5". A caller holding a zero-based index must add one first.
  movedTo: ({ position, count }) => `Spostato al posto ${position} di ${count}`,
  couldNotLoad: 'Caricamento non riuscito',
  opensInBrowserOnly: 'Questa pagina si apre solo in un browser',
  openInBrowser: 'Apri nel browser',

  // For a light that has just been added; it confirms that before saying the light can be switched
  // on and off here.
  newLightWithoutPage: (name) =>
    `${name} è stato aggiunto. Non ha ancora una sua pagina, ma puoi accenderlo e spegnerlo qui.`,
  // The same explanation for a light already in the list, without the confirmation. The two
  // endings share their wording, so they should be changed together.
  lightWithoutPage: (name) =>
    `${name} non ha ancora una sua pagina, ma puoi accenderlo e spegnerlo qui.`,
  noDevicesHint: 'Accendi il controller e aggiungilo qui.',
  bluetoothOff: 'Il Bluetooth è disattivato',
  bluetoothOffHint: 'Alcune luci si trovano solo così.',
  allowAccess: 'Consenti accesso',
  allowBluetoothOfComputer:
    'Consenti a Corvalo di usare il Bluetooth nelle impostazioni del computer su cui gira.',
  bluetoothOfComputerStaysOff:
    'Impossibile attivare il Bluetooth. Prova nelle impostazioni del computer su cui gira Corvalo.',
  bluetoothStaysOff: 'Impossibile attivare il Bluetooth. Prova nelle impostazioni del telefono.',
  // Lists the lights that missed the latest change; the names come last, so a long list does not
  // break up the sentence.
  changeNotReceived: (names) => `L’ultima modifica non è arrivata a: ${names}`,
};
