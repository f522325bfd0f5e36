/*
 * Words a firmware update in Slovak, from checking and downloading through the restart to success
 * or failure. Fixed texts are plain strings, while texts that name a light are functions returning
 * the finished sentence. Some titles have an explanation under the same key plus Hint, such as
 * lightIsAway and lightIsAwayHint, so the two have to keep making sense together. Partial allows a
 * key to be left out, but a key that the English object lacks is a type error.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Na domovskú stránku',
  checking: 'Kontroluje sa…',
  checkingForUpdates: 'Hľadajú sa aktualizácie…',
  disconnect: 'Odpojiť',
  downloading: 'Sťahuje sa…',
  failedToDownloadFirmware: 'Firmvér sa nepodarilo stiahnuť.',
  failedToUpdateFirmware: 'Firmvér sa nepodarilo aktualizovať.',
  firmwareUpdate: 'Aktualizácia firmvéru',
  firmwareUpdatingDoNotExit: 'Firmvér sa aktualizuje. Nezatvárajte aplikáciu!',
  firmwareUpToDate: 'Firmvér je aktuálny',
  firmwareVerificationFails: 'Overenie firmvéru zlyhalo.',
  foundNewFirmwareVersion: 'Je k dispozícii nový firmvér. Pozrieť?',
  noFirmwareUpdatesAvailable: 'Žiadne aktualizácie firmvéru.',
  releaseNotes: 'Čo je nové',
  installFirmwareAgain: 'Nainštalovať firmvér znova',
  installFirmwareAgainHint: 'Môže to pomôcť svetlu, ktoré funguje, ale nie tak, ako má.',
  successful: 'Podarilo sa',
  unableToCheckFirmwareUpdates: 'Aktualizácie firmvéru sa nepodarilo zistiť!',
  updateLater: 'Neskôr',
  updating: 'Aktualizuje sa…',

  lightHasNewFirmware: (name) => `${name} je späť s novým firmvérom.`,
  // The name is the subject here, so it can go in without a Slovak case ending.
  leaveLightOn: (name) => `Nevypínajte napájanie, kým sa ${name} neozve.`,
  lightRestarts: 'Takmer hotovo',
  lightIsAway: (name) => `Hľadá sa ${name}`,
  lightIsAwayHint: 'Zariadenie neodpovedá. Aktualizácia bude sama pokračovať, hneď ako sa vráti.',
  lightWorksAsBefore: (name) => `${name} funguje ako predtým.`,
  // Unlike lightWorksAsBefore, this describes a light that can do nothing until its firmware
  // arrives, hence the request to keep it powered.
  lightWaitsForFirmware: (name) =>
    `${name} čaká na firmvér a nič iné teraz nerobí. Nechajte zariadenie zapnuté a skúste to znova.`,
  lightNotBack: (name) =>
    `${name} zatiaľ neodpovedá. Skontrolujte, či má napájanie a je dosť blízko, a skúste to znova.`,

  firmwareNotForThisChip: 'Túto aktualizáciu aplikácia nevie nainštalovať',
  firmwareForUnknownModel: 'Neznámy druh zariadenia',
  noRoomForFirmware: 'Na firmvér už nie je miesto',
  noKeyForFirmware: 'Aplikácia nemá kľúč k firmvéru tohto svetla',
  connectToWifiFirst: 'Najprv ho pripojte k Wi-Fi',
  comeNearerFirst: 'Prejdite bližšie k svetlu',
  comeNearerFirstHint: 'Firmvér dostáva cez Bluetooth, a ten odtiaľto nedočiahne.',

  // With the name before a colon, the sentence needs no inflected form of it: "Lampa" gives
  // "Lampa: dokončiť aktualizáciu?".
  finishUpdate: (name) => `${name}: dokončiť aktualizáciu?`,
  finishUpdateHint: 'Bola prerušená. Kým sa neskončí, svetlo čaká a nemôže svietiť.',
  finishUpdateWorksHint: 'Bola prerušená. Svetlo funguje ako predtým.',
  finish: 'Dokončiť',
};
