/*
 * Holds the Hungarian wording for a firmware update, from looking for a new version through
 * download and restart to the result. The plain strings cover general progress and errors, while
 * the functions put a light's name into messages about that one light. Separate texts tell apart a
 * light that still works as before and one that can do nothing until its firmware arrives, so they
 * can't be swapped for each other.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Vissza a kezdőlapra',
  checking: 'Ellenőrzés…',
  checkingForUpdates: 'Frissítések keresése…',
  disconnect: 'Leválasztás',
  downloading: 'Letöltés…',
  failedToDownloadFirmware: 'Nem sikerült letölteni a firmware-t.',
  failedToUpdateFirmware: 'Nem sikerült frissíteni a firmware-t.',
  firmwareUpdate: 'Firmware-frissítés',
  firmwareUpdatingDoNotExit: 'A firmware frissül. Ne zárd be az alkalmazást!',
  firmwareUpToDate: 'A firmware naprakész',
  firmwareVerificationFails: 'A firmware ellenőrzése nem sikerült.',
  foundNewFirmwareVersion: 'Új firmware érhető el. Megnézed?',
  noFirmwareUpdatesAvailable: 'Nincs elérhető firmware-frissítés.',
  releaseNotes: 'Újdonságok',
  installFirmwareAgain: 'Firmware újratelepítése',
  installFirmwareAgainHint:
    'Ez segíthet egy olyan lámpán, amely működik, de nem úgy, ahogy kellene.',
  successful: 'Sikerült',
  unableToCheckFirmwareUpdates: 'Nem sikerült firmware-frissítést keresni!',
  updateLater: 'Később',
  updating: 'Frissítés…',

  lightHasNewFirmware: (name) => `${name} új firmware-rel tért vissza.`,
  // The name is set off by a colon, which leaves it without an ending and makes the rest a direct
  // instruction.
  leaveLightOn: (name) => `${name}: hagyd bekapcsolva, amíg vissza nem tér.`,
  lightRestarts: 'Majdnem kész',
  lightIsAway: (name) => `${name} keresése`,
  lightIsAwayHint: 'Nem válaszol. A frissítés magától folytatódik, amint visszatér.',
  lightWorksAsBefore: (name) => `${name} úgy működik, mint korábban.`,
  // Meant for a light that cannot do anything else for now; it asks the user to keep the power on
  // and retry, unlike the text above, which says the light works as it did.
  lightWaitsForFirmware: (name) =>
    `${name} a firmware-ére vár, és mást most nem tud. Hagyd bekapcsolva, és próbáld újra.`,
  lightNotBack: (name) =>
    `${name} még nem válaszol. Nézd meg, hogy van-e árama és elég közel van-e, majd próbáld újra.`,

  firmwareNotForThisChip: 'Ez a frissítés nem telepíthető az alkalmazással',
  firmwareForUnknownModel: 'Ismeretlen eszközfajta',
  noRoomForFirmware: 'Nincs már hely a firmware-nek',
  noKeyForFirmware: 'Az alkalmazásnak nincs kulcsa e lámpa firmware-éhez',
  connectToWifiFirst: 'Először csatlakoztasd a Wi-Fi-hez',
  comeNearerFirst: 'Menj közelebb a lámpához',
  comeNearerFirstHint: 'A firmware-ét Bluetoothon kapja, az pedig nem ér el idáig.',

  // This question goes with either of the two hints below: one says the waiting light can't shine,
  // the other that it works as before.
  finishUpdate: (name) => `Befejezed a frissítést: ${name}?`,
  finishUpdateHint: 'Megszakadt. Amíg nincs kész, a lámpa vár, és nem tud világítani.',
  finishUpdateWorksHint: 'Megszakadt. A lámpa úgy működik, mint korábban.',
  finish: 'Befejezés',
};
