/*
 * Holds the Italian texts for checking, downloading and installing a light's firmware, and for
 * picking up an update that was interrupted. The texts follow the light through the restart: it is
 * away, it comes back, or it fails to answer. After an interruption they separate a light that
 * still works from one that can do nothing until the update is finished.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Torna alla Home',
  checking: 'Controllo…',
  checkingForUpdates: 'Ricerca di aggiornamenti…',
  disconnect: 'Disconnetti',
  downloading: 'Download…',
  failedToDownloadFirmware: 'Download del firmware non riuscito.',
  failedToUpdateFirmware: 'Aggiornamento del firmware non riuscito.',
  firmwareUpdate: 'Aggiornamento firmware',
  firmwareUpdatingDoNotExit: 'Aggiornamento del firmware in corso. Non chiudere l’app!',
  firmwareUpToDate: 'Il firmware è aggiornato',
  firmwareVerificationFails: 'Il firmware non ha superato la verifica.',
  foundNewFirmwareVersion: 'C’è una nuova versione del firmware. Vuoi vederla?',
  noFirmwareUpdatesAvailable: 'Nessun aggiornamento firmware disponibile.',
  releaseNotes: 'Novità',
  installFirmwareAgain: 'Reinstalla il firmware',
  installFirmwareAgainHint: 'Può aiutare una luce che funziona, ma non come dovrebbe.',
  successful: 'Riuscito',
  unableToCheckFirmwareUpdates: 'Impossibile cercare aggiornamenti del firmware!',
  updateLater: 'Più tardi',
  updating: 'Aggiornamento…',

  // Success text for a light that has returned; lightNotBack is the counterpart for one that still
  // does not answer.
  lightHasNewFirmware: (name) => `${name} è tornato con il nuovo firmware.`,
  // Asks for power to stay on until the light returns, as it is restarting at that point.
  leaveLightOn: (name) => `Lascia acceso ${name} finché non torna.`,
  lightRestarts: 'Quasi finito',
  // A heading without a full stop; lightIsAwayHint adds that the update resumes by itself.
  lightIsAway: (name) => `Ricerca di ${name}`,
  lightIsAwayHint: 'Non risponde. L’aggiornamento riprende da solo appena torna.',
  // For an update that did not go through but left the light usable.
  lightWorksAsBefore: (name) => `${name} funziona come prima.`,
  // The opposite case of lightWorksAsBefore: the light can do nothing else until it has its
  // firmware. Mixing up the two would tell the user that a dark light is fine.
  lightWaitsForFirmware: (name) =>
    `${name} aspetta il suo firmware e non può fare altro. Lascialo acceso e riprova.`,
  lightNotBack: (name) =>
    `${name} non risponde ancora. Controlla che sia alimentato e abbastanza vicino, poi riprova.`,

  firmwareNotForThisChip: 'Questo aggiornamento non si può installare con l’app',
  firmwareForUnknownModel: 'L’app non conosce questo modello',
  noRoomForFirmware: 'Non c’è più spazio per il firmware',
  noKeyForFirmware: 'L’app non ha la chiave per il firmware di questa luce',
  connectToWifiFirst: 'Prima connettilo al Wi-Fi',
  comeNearerFirst: 'Avvicinati alla luce',
  comeNearerFirstHint: 'Riceve il firmware via Bluetooth, che non arriva fin qui.',

  // The question is the same in both interrupted cases; the hint makes the difference.
  // finishUpdateHint is for a light that stays off until completion, finishUpdateWorksHint for one
  // that works as before.
  finishUpdate: (name) => `Completare l’aggiornamento di ${name}?`,
  finishUpdateHint: 'È stato interrotto. Finché non è completo, la luce aspetta e non si accende.',
  finishUpdateWorksHint: 'È stato interrotto. La luce funziona come prima.',
  finish: 'Completa',
};
