/*
 * Holds the German texts for finding, loading and installing firmware, and for what a light does
 * during and after the update. The functions put the light's name into the sentence, while the
 * hints beside them are fixed strings. Those hints say "es" for "das Licht", whatever the light is
 * called.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Zur Startseite',
  checking: 'Wird geprüft …',
  checkingForUpdates: 'Suche nach Updates …',
  disconnect: 'Trennen',
  downloading: 'Wird geladen …',
  failedToDownloadFirmware: 'Firmware konnte nicht geladen werden.',
  failedToUpdateFirmware: 'Firmware-Update fehlgeschlagen.',
  firmwareUpdate: 'Firmware-Update',
  firmwareUpdatingDoNotExit: 'Die Firmware wird aktualisiert. Lass die App bitte geöffnet!',
  firmwareUpToDate: 'Die Firmware ist aktuell',
  firmwareVerificationFails: 'Die Firmware hat die Prüfung nicht bestanden.',
  foundNewFirmwareVersion: 'Neue Firmware gefunden. Ansehen?',
  noFirmwareUpdatesAvailable: 'Keine Firmware-Updates verfügbar.',
  releaseNotes: 'Neuerungen',
  installFirmwareAgain: 'Firmware neu installieren',
  installFirmwareAgainHint:
    'Das kann einem Licht helfen, das zwar leuchtet, aber nicht so, wie es soll.',
  successful: 'Erfolgreich',
  unableToCheckFirmwareUpdates: 'Suche nach Firmware-Updates fehlgeschlagen!',
  updateLater: 'Später',
  updating: 'Wird aktualisiert …',

  lightHasNewFirmware: (name) => `${name} ist mit neuer Firmware zurück.`,
  // "es" refers to the light and not to the name, so the sentence holds for a name of any gender.
  leaveLightOn: (name) => `Lass ${name} eingeschaltet, bis es zurück ist.`,
  lightRestarts: 'Fast fertig',
  lightIsAway: (name) => `${name} wird gesucht`,
  lightIsAwayHint: 'Es antwortet nicht. Das Update geht von selbst weiter, sobald es zurück ist.',
  // Tells the user that the light still works. lightWaitsForFirmware covers the opposite case, a
  // light that can do nothing until its firmware arrives, so the two can't stand in for each
  // other.
  lightWorksAsBefore: (name) => `${name} funktioniert wie vorher.`,
  lightWaitsForFirmware: (name) =>
    `${name} wartet auf seine Firmware und kann so lange nichts anderes. Lass es eingeschaltet und versuch es noch einmal.`,
  // Makes no promise about the light's state, since it hasn't answered; it only asks the user to
  // check power and distance.
  lightNotBack: (name) =>
    `${name} antwortet noch nicht. Prüfe, ob es Strom hat und nah genug ist, und versuch es dann noch einmal.`,

  firmwareNotForThisChip: 'Dieses Update lässt sich nicht mit der App installieren',
  firmwareForUnknownModel: 'Die App kennt dieses Modell nicht',
  noRoomForFirmware: 'Es ist kein Platz mehr für die Firmware',
  noKeyForFirmware: 'Der App fehlt der Schlüssel für die Firmware dieses Lichts',
  connectToWifiFirst: 'Verbinde es zuerst mit dem WLAN',
  comeNearerFirst: 'Geh näher ans Licht',
  comeNearerFirstHint:
    'Es bekommt seine Firmware über Bluetooth, und das reicht nicht bis hierher.',

  // Two hints fit under this question: finishUpdateHint for a light that stays dark until the
  // update is done, and finishUpdateWorksHint for one that still works.
  finishUpdate: (name) => `Update von ${name} abschließen?`,
  finishUpdateHint: 'Es wurde unterbrochen. Bis es fertig ist, kann das Licht nicht leuchten.',
  finishUpdateWorksHint: 'Es wurde unterbrochen. Das Licht funktioniert wie vorher.',
  finish: 'Abschließen',
};
