/*
 * Dutch texts for a firmware update, from the search for a new version through download and
 * installation to the light's return. The functions name the light at the moments when it may be
 * away, waiting or back, and fixed hints add what the user can do. Another set explains why an
 * update cannot start, and the last one offers to finish an interrupted update.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Terug naar Thuis',
  checking: 'Controleren…',
  checkingForUpdates: 'Zoeken naar updates…',
  disconnect: 'Verbreken',
  downloading: 'Downloaden…',
  failedToDownloadFirmware: 'Firmware downloaden is mislukt.',
  failedToUpdateFirmware: 'Firmware bijwerken is mislukt.',
  firmwareUpdate: 'Firmware-update',
  firmwareUpdatingDoNotExit: 'De firmware wordt bijgewerkt. Sluit de app niet af!',
  firmwareUpToDate: 'De firmware is up-to-date',
  firmwareVerificationFails: 'De firmware is niet door de controle gekomen.',
  foundNewFirmwareVersion: 'Nieuwe firmware gevonden. Bekijken?',
  noFirmwareUpdatesAvailable: 'Geen firmware-updates beschikbaar.',
  releaseNotes: 'Wat is er nieuw',
  installFirmwareAgain: 'Firmware opnieuw installeren',
  installFirmwareAgainHint: 'Dat kan een lamp helpen die wel werkt, maar niet zoals het hoort.',
  successful: 'Gelukt',
  unableToCheckFirmwareUpdates: 'Zoeken naar firmware-updates is mislukt!',
  updateLater: 'Later',
  updating: 'Bijwerken…',

  lightHasNewFirmware: (name) => `${name} is terug met nieuwe firmware.`,
  // Asks for power to stay on during the update, since the light is expected to come back by
  // itself.
  leaveLightOn: (name) => `Laat ${name} aanstaan tot het terug is.`,
  lightRestarts: 'Bijna klaar',
  lightIsAway: (name) => `${name} wordt gezocht`,
  lightIsAwayHint: 'Het antwoordt niet. De update gaat vanzelf verder zodra het terug is.',
  lightWorksAsBefore: (name) => `${name} werkt als voorheen.`,
  // Unlike lightWorksAsBefore, this is for a light that cannot do anything until its firmware is
  // installed, so mixing up the two would mislead the user about its state.
  lightWaitsForFirmware: (name) =>
    `${name} wacht op zijn firmware en kan niets anders doen. Laat het aanstaan en probeer het opnieuw.`,
  lightNotBack: (name) =>
    `${name} antwoordt nog niet. Controleer of het stroom heeft en dichtbij genoeg is en probeer het opnieuw.`,

  firmwareNotForThisChip: 'Deze update kan niet met de app worden geïnstalleerd',
  firmwareForUnknownModel: 'De app kent dit model niet',
  noRoomForFirmware: 'Er is geen ruimte meer voor de firmware',
  noKeyForFirmware: 'De app heeft geen sleutel voor de firmware van deze lamp',
  connectToWifiFirst: 'Verbind het eerst met wifi',
  comeNearerFirst: 'Ga dichter bij de lamp staan',
  comeNearerFirstHint: 'Hij krijgt zijn firmware via bluetooth, en dat reikt niet tot hier.',

  // Goes with one of two hints: finishUpdateHint if the light cannot shine until the update is
  // done, finishUpdateWorksHint if it still works.
  finishUpdate: (name) => `Update van ${name} afmaken?`,
  finishUpdateHint: 'Hij is onderbroken. Tot hij klaar is, kan de lamp niet branden.',
  finishUpdateWorksHint: 'Hij is onderbroken. De lamp werkt als voorheen.',
  finish: 'Afmaken',
};
