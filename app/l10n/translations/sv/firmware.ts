/*
 * Carries the Swedish wording of a firmware update: looking for a version, installing it, waiting
 * for the light to restart and reporting the result. Functions put the light's name into a
 * sentence, and fixed strings cover the rest. An interrupted update has two explanations,
 * finishUpdateHint for a light that cannot shine until the update is done and
 * finishUpdateWorksHint for one that still works, so the choice between them must follow the
 * light's real state.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Till startsidan',
  checking: 'Kontrollerar…',
  checkingForUpdates: 'Söker efter uppdateringar…',
  disconnect: 'Koppla från',
  downloading: 'Hämtar…',
  failedToDownloadFirmware: 'Det gick inte att hämta firmware.',
  failedToUpdateFirmware: 'Det gick inte att uppdatera firmware.',
  firmwareUpdate: 'Firmwareuppdatering',
  firmwareUpdatingDoNotExit: 'Firmware uppdateras. Stäng inte appen!',
  firmwareUpToDate: 'Firmware är uppdaterad',
  firmwareVerificationFails: 'Firmware klarade inte kontrollen.',
  foundNewFirmwareVersion: 'Ny firmware hittades. Vill du titta?',
  noFirmwareUpdatesAvailable: 'Inga firmwareuppdateringar tillgängliga.',
  releaseNotes: 'Nyheter',
  installFirmwareAgain: 'Installera firmware igen',
  installFirmwareAgainHint: 'Det kan hjälpa en lampa som fungerar, men inte som den ska.',
  successful: 'Klart',
  unableToCheckFirmwareUpdates: 'Det gick inte att söka efter firmwareuppdateringar!',
  updateLater: 'Senare',
  updating: 'Uppdaterar…',

  lightHasNewFirmware: (name) => `${name} är tillbaka med ny firmware.`,
  leaveLightOn: (name) => `Låt ${name} vara på tills den är tillbaka.`,
  lightRestarts: 'Nästan klart',
  // The search title pairs with lightIsAwayHint, which promises that the update resumes without
  // any action by the user.
  lightIsAway: (name) => `Söker efter ${name}`,
  lightIsAwayHint: 'Den svarar inte. Uppdateringen fortsätter av sig själv när den är tillbaka.',
  lightWorksAsBefore: (name) => `${name} fungerar som tidigare.`,
  // The light is stuck until it gets firmware, so the text asks for power and another try;
  // lightWorksAsBefore is for a light that kept its functions.
  lightWaitsForFirmware: (name) =>
    `${name} väntar på sin firmware och kan inte göra något annat. Låt den vara på och försök igen.`,
  // Here the light has not answered yet, so the advice is about power and distance.
  lightNotBack: (name) =>
    `${name} svarar inte än. Kontrollera att den har ström och är tillräckligt nära och försök igen.`,

  firmwareNotForThisChip: 'Uppdateringen kan inte installeras med appen',
  firmwareForUnknownModel: 'Appen känner inte till modellen',
  noRoomForFirmware: 'Det finns ingen plats kvar för firmware',
  noKeyForFirmware: 'Appen saknar nyckeln till lampans firmware',
  connectToWifiFirst: 'Anslut den till wifi först',
  comeNearerFirst: 'Gå närmare lampan',
  comeNearerFirstHint: 'Den får sin firmware via Bluetooth, som inte når hit.',

  // Swedish leaves the name unchanged after "av", so it can stand inside the question.
  finishUpdate: (name) => `Slutföra uppdateringen av ${name}?`,
  finishUpdateHint: 'Den avbröts. Tills den är klar väntar lampan och kan inte lysa.',
  finishUpdateWorksHint: 'Den avbröts. Lampan fungerar som tidigare.',
  finish: 'Slutför',
};
