/*
 * Supplies the Czech wording for a firmware update, from the check through download and
 * installation to the light's return. The later entries cover an update that stops midway, and
 * they separate a light that still works from one that can do nothing until the firmware arrives.
 * Functions that take `name` use it as it is.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Na domovskou stránku',
  checking: 'Kontrola…',
  checkingForUpdates: 'Hledání aktualizací…',
  disconnect: 'Odpojit',
  downloading: 'Stahování…',
  failedToDownloadFirmware: 'Firmware se nepodařilo stáhnout.',
  failedToUpdateFirmware: 'Firmware se nepodařilo aktualizovat.',
  firmwareUpdate: 'Aktualizace firmwaru',
  firmwareUpdatingDoNotExit: 'Firmware se aktualizuje. Nezavírejte aplikaci!',
  firmwareUpToDate: 'Firmware je aktuální',
  firmwareVerificationFails: 'Ověření firmwaru se nezdařilo.',
  foundNewFirmwareVersion: 'Je k dispozici nový firmware. Podívat se?',
  noFirmwareUpdatesAvailable: 'Žádné aktualizace firmwaru.',
  releaseNotes: 'Co je nového',
  installFirmwareAgain: 'Nainstalovat firmware znovu',
  installFirmwareAgainHint: 'Může to pomoci světlu, které funguje, ale ne tak, jak má.',
  successful: 'Povedlo se',
  unableToCheckFirmwareUpdates: 'Aktualizace firmwaru se nepodařilo zjistit!',
  updateLater: 'Později',
  updating: 'Aktualizace…',

  // The present tense shows no gender in Czech, so the sentence fits whatever name is passed.
  lightHasNewFirmware: (name) => `${name} je zpět s novým firmwarem.`,
  leaveLightOn: (name) => `Nevypínejte napájení, dokud se ${name} neozve.`,
  lightRestarts: 'Skoro hotovo',
  lightIsAway: (name) => `Hledání: ${name}`,
  lightIsAwayHint: 'Zařízení neodpovídá. Aktualizace bude sama pokračovat, jakmile se vrátí.',
  lightWorksAsBefore: (name) => `${name} funguje jako dřív.`,
  // Unlike `lightWorksAsBefore`, this is for a light that is stuck waiting, so it asks the reader
  // to keep the power on.
  lightWaitsForFirmware: (name) =>
    `${name} čeká na firmware a nic jiného teď nedělá. Nechte zařízení zapnuté a zkuste to znovu.`,
  lightNotBack: (name) =>
    `${name} zatím neodpovídá. Zkontrolujte, jestli má napájení a je dost blízko, a zkuste to znovu.`,

  firmwareNotForThisChip: 'Tuto aktualizaci nelze nainstalovat aplikací',
  firmwareForUnknownModel: 'Neznámý druh zařízení',
  noRoomForFirmware: 'Na firmware už není místo',
  noKeyForFirmware: 'Aplikace nemá klíč k firmwaru tohoto světla',
  connectToWifiFirst: 'Nejdřív ho připojte k Wi-Fi',
  comeNearerFirst: 'Přejděte blíž ke světlu',
  comeNearerFirstHint: 'Firmware dostává přes Bluetooth, a ten odsud nedosáhne.',

  // The question is the same for both kinds of interrupted update. `finishUpdateHint` fits a light
  // that can't shine until it is finished, `finishUpdateWorksHint` one that still works.
  finishUpdate: (name) => `${name}: dokončit aktualizaci?`,
  finishUpdateHint: 'Byla přerušena. Dokud neskončí, světlo čeká a nemůže svítit.',
  finishUpdateWorksHint: 'Byla přerušena. Světlo funguje jako dřív.',
  finish: 'Dokončit',
};
