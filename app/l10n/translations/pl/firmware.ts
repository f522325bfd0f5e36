/*
 * Supplies the Polish wording for a firmware update, from the search for a new version through
 * download and installation to the light's return. Since a light restarts and drops out of reach
 * on the way, separate texts cover waiting for it, its return with new firmware and the ways it
 * can fail. The entries with a name are functions; the rest are fixed.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Na stronę główną',
  checking: 'Sprawdzanie…',
  checkingForUpdates: 'Szukanie aktualizacji…',
  disconnect: 'Rozłącz',
  downloading: 'Pobieranie…',
  failedToDownloadFirmware: 'Nie udało się pobrać oprogramowania.',
  failedToUpdateFirmware: 'Nie udało się zaktualizować oprogramowania.',
  firmwareUpdate: 'Aktualizacja oprogramowania',
  firmwareUpdatingDoNotExit: 'Trwa aktualizacja oprogramowania. Nie zamykaj aplikacji!',
  firmwareUpToDate: 'Oprogramowanie jest aktualne',
  firmwareVerificationFails: 'Weryfikacja oprogramowania nie powiodła się.',
  foundNewFirmwareVersion: 'Znaleziono nowe oprogramowanie. Zobaczyć?',
  noFirmwareUpdatesAvailable: 'Brak aktualizacji oprogramowania.',
  releaseNotes: 'Co nowego',
  installFirmwareAgain: 'Zainstaluj firmware ponownie',
  installFirmwareAgainHint: 'Może pomóc światłu, które działa, ale nie tak, jak powinno.',
  successful: 'Udało się',
  unableToCheckFirmwareUpdates: 'Nie udało się sprawdzić aktualizacji oprogramowania!',
  updateLater: 'Później',
  updating: 'Aktualizowanie…',

  // The good ending. It says the light is coming back with new firmware, so it must not be used
  // where the old one is still running.
  lightHasNewFirmware: (name) => `${name} wraca z nowym oprogramowaniem.`,
  leaveLightOn: (name) => `Nie wyłączaj zasilania, dopóki ${name} nie wróci.`,
  lightRestarts: 'Prawie gotowe',
  lightIsAway: (name) => `Wyszukiwanie: ${name}`,
  lightIsAwayHint: 'Urządzenie nie odpowiada. Aktualizacja ruszy dalej sama, gdy tylko wróci.',
  // For an update that left the light usable with what it had, in contrast to
  // lightWaitsForFirmware, where it can do nothing else until the update is repeated.
  lightWorksAsBefore: (name) => `${name} działa jak wcześniej.`,
  lightWaitsForFirmware: (name) =>
    `${name} czeka na oprogramowanie i nic innego teraz nie zrobi. Nie wyłączaj urządzenia i spróbuj ponownie.`,
  // Says only that there is no answer yet, which leaves open whether the update itself worked.
  lightNotBack: (name) =>
    `${name} jeszcze nie odpowiada. Sprawdź, czy urządzenie ma zasilanie i jest dość blisko, a potem spróbuj ponownie.`,

  firmwareNotForThisChip: 'Tej aktualizacji nie można zainstalować w aplikacji',
  firmwareForUnknownModel: 'Nieznany rodzaj urządzenia',
  noRoomForFirmware: 'Nie ma już miejsca na oprogramowanie',
  noKeyForFirmware: 'Aplikacja nie ma klucza do oprogramowania tego światła',
  connectToWifiFirst: 'Najpierw połącz je z Wi-Fi',
  comeNearerFirst: 'Podejdź bliżej do światła',
  comeNearerFirstHint: 'Dostaje oprogramowanie przez Bluetooth, który stąd nie sięga.',

  // Goes with one of two hints: finishUpdateHint when the light cannot shine until the update is
  // done, finishUpdateWorksHint when it still works as before. Mixing them up would tell the user
  // the wrong thing about their light.
  finishUpdate: (name) => `${name}: dokończyć aktualizację?`,
  finishUpdateHint: 'Została przerwana. Dopóki się nie skończy, światło czeka i nie może świecić.',
  finishUpdateWorksHint: 'Została przerwana. Światło działa jak wcześniej.',
  finish: 'Dokończ',
};
