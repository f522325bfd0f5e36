/*
 * Holds the Hungarian wording for finding a light, adding it, checking its password and setting up
 * its type and colour order. Fixed sentences are plain strings; texts that carry a name, a count
 * or a time are arrow functions that build the sentence when called. No entry reads another one or
 * keeps state, so their order in the object has no effect. The import is for types alone and
 * leaves nothing behind at run time.
 */
import type { adding as english } from '../../en/adding';

/**
 * Partial lets a key be absent, yet the literal is still checked against the English table, so a
 * key unknown there fails to compile. The English entries also give the arrow functions their
 * parameter types, which is why none are written here.
 */
export const adding: Partial<typeof english> = {
  addingDevice: 'Eszköz hozzáadása…',
  addLight: (name) => `${name} hozzáadása`,
  allGroupDevicesOffline: 'A csoport összes eszköze offline',
  btController: 'BT-vezérlő',
  channelsOfPixelHint:
    'Ha színek futnak végig a szalagon, pedig egyet kellene mutatnia, válaszd a másik számot.',
  colorOrderHint:
    'A lámpád egymás után mutatja a színeket. Mondd meg, melyiket látod, és minden színe jó lesz.',
  configurationComplete: 'A beállítás kész',
  configurationFailed: 'A beállítás nem sikerült!',
  configureTheDevice: 'Eszköz beállítása',
  configuring: 'Beállítás…',
  // The name stands after a colon because Hungarian would otherwise need a case ending whose
  // vowels depend on the name itself.
  connectingToDevice: (deviceName) => `Csatlakozás: ${deviceName}…`,
  connectionFailed: 'A csatlakozás nem sikerült!',
  connectTheDevice: 'Eszköz csatlakoztatása',
  deviceAddedSuccessfully: 'Az eszköz hozzáadva. Próbáld ki most!',
  deviceCategory: 'Eszköz fajtája',
  deviceConnected: 'Az eszköz csatlakozott',
  deviceModelNotSupportedYet: 'Ez a modell még nem támogatott!',
  deviceNameNotFound: (name) => `${name} nem található`,
  deviceNotFoundEnsureRestarted: 'Az eszköz nem található. Nézd meg, hogy újraindult-e!',
  devicePasswordHint: 'A vezérléshez add meg a jelszavát.',
  ledKit: 'LED-készlet',
  lightAdded: (name) => `${name} hozzáadva`,
  lightTypeHint:
    'Nézd meg a betűket a szalagon. D vagy DIN: pixelei vannak, mindegyiknek saját színe van. R, G, B vagy W: egyben világít.',
  manually: 'Kézzel',
  modelNameHint: 'A név a vezérlő címkéjén van.',
  newDevicePasswordHint:
    'Aki vezérelni akarja ezt a lámpát, annak meg kell adnia ezt a négy számjegyet.',
  noDevicesNearComputerHint:
    'Kapcsold be a vezérlőt a Corvalót futtató számítógép közelében, és keress újra.',
  noNearbyDevicesFound: 'Nincs eszköz a közelben',
  noNearbyDevicesHint: 'Kapcsold be a vezérlőt, tartsd közel hozzá a telefont, és keress újra.',
  passwordNeedsBluetooth: 'A jelszavát csak Bluetoothon lehet módosítani.',
  passwordResetTimedOut: 'Túl sokáig tartott a jelszó törlése. Próbáld újra!',
  pressAndHoldPowerButtonToResetPassword:
    'A jelszó törléséhez tartsd nyomva 3 másodpercig a bekapcsológombot, amíg a jelzőfény villogás helyett folyamatosan nem világít.',
  // Hungarian keeps the noun singular after a number, so one sentence serves for any count: 3
  // gives "Eltávolítod a kiválasztott 3 eszközt?".
  removeSelectedDevices: (count) => `Eltávolítod a kiválasztott ${count} eszközt?`,
  removeThisDevice: 'Eltávolítod ezt az eszközt?',
  searchAgain: 'Új keresés',
  searchComplete: 'A keresés kész!',
  searchingHint: 'A lámpáidnak áram kell. Tartsd közel hozzájuk a telefont.',
  searchingNearComputerHint:
    'A lámpáidnak áram kell, és legyenek a Corvalót futtató számítógép közelében.',
  searchingName: (name) => `${name} keresése…`,
  searchingNearbyDevices: 'Közeli eszközök keresése…',
  searchModels: 'Modell keresése',
  setUpLight: 'Állítsuk be a lámpádat',
  setUpLightHint: 'Néhány rövid lépés, és a megfelelő színekben világít. Tartsd szem előtt.',
  timeoutExitAndTryAgain: 'Lejárt az idő. Lépj ki, és próbáld újra!',
  // The number goes in unrounded, so the caller should pass whole seconds; 30 reads "30 másodperc
  // múlva".
  tryAgainIn: (seconds) => `Túl sok hibás próbálkozás. Próbáld újra ${seconds} másodperc múlva.`,
  validationSucceeded: 'Az ellenőrzés sikerült',
  verificationFailed: 'Az ellenőrzés nem sikerült!',
  // The text tells the user to tap a button by its label, so buttonName has to match what that
  // button shows on screen.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Ehhez igazolnod kell, hogy nálad van az eszköz. Koppints lent a „${buttonName}” gombra, majd a megadott időn belül indítsd újra egyszer.`,
  verifying: 'Ellenőrzés…',
  verifyTheDevice: 'Eszköz ellenőrzése',
  waitForDevicePasswordReset: 'Az eszköz jelszavának törlése…',
  wifiController: 'Wi-Fi-vezérlő',
};
