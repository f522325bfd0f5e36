/*
 * Leads the user in Swedish through adding a light: searching, connecting, proving possession,
 * setting a password and choosing the light type and colour order. Search hints come in two
 * versions, one for holding the phone near the light and one for a light near the computer that
 * runs the app, so a change to one usually concerns the other. Several texts quote physical
 * details, such as the three-second press or the letters on the strip, and must stay true to the
 * hardware. The Swedish plural helper is made once at load and used by tryAgainIn.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

const plural = pluralRules('sv');

export const adding: Partial<typeof english> = {
  addingDevice: 'Lägger till enhet…',
  // The name goes in unchanged, as Swedish needs no case ending for it here.
  addLight: (name) => `Lägg till ${name}`,
  allGroupDevicesOffline: 'Alla enheter i gruppen är offline',
  btController: 'BT-styrenhet',
  channelsOfPixelHint:
    'Om färger löper längs slingan där den borde visa en enda, välj det andra talet.',
  colorOrderHint: 'Lampan visar en färg i taget. Säg vilken du ser så blir alla färger rätt.',
  configurationComplete: 'Inställningen är klar',
  configurationFailed: 'Inställningen misslyckades!',
  configureTheDevice: 'Ställ in enheten',
  configuring: 'Ställer in…',
  connectingToDevice: (deviceName) => `Ansluter till ${deviceName}…`,
  connectionFailed: 'Anslutningen misslyckades!',
  connectTheDevice: 'Anslut enheten',
  deviceAddedSuccessfully: 'Enheten har lagts till. Prova den direkt!',
  deviceAlreadyRestarted: 'Enheten har redan startats om',
  deviceCategory: 'Typ av enhet',
  deviceConnected: 'Enheten är ansluten',
  deviceModelNotSupportedYet: 'Modellen stöds inte än!',
  // Serves a search for one named device; noNearbyDevicesFound is the text for finding none at
  // all.
  deviceNameNotFound: (name) => `${name} hittades inte`,
  deviceNotFoundEnsureRestarted: 'Enheten hittades inte. Kontrollera att den har startat om!',
  devicePasswordHint: 'Ange dess lösenord för att styra den.',
  ledKit: 'LED-kit',
  // "Har lagts till" has the same form for any noun, so the name can safely open the sentence.
  lightAdded: (name) => `${name} har lagts till`,
  lightTypeHint:
    'Titta på bokstäverna på din slinga. D eller DIN: den har pixlar, var och en med egen färg. R, G, B eller W: den lyser som en helhet.',
  manually: 'Manuellt',
  modelNameHint: 'Namnet står på styrenhetens etikett.',
  newDevicePasswordHint: 'Den som vill styra lampan måste ange de här fyra siffrorna.',
  noDevicesNearComputerHint: 'Slå på styrenheten nära datorn som Corvalo körs på och sök igen.',
  noNearbyDevicesFound: 'Inga enheter hittades i närheten',
  noNearbyDevicesHint: 'Slå på styrenheten, håll telefonen nära den och sök igen.',
  passwordNeedsBluetooth: 'Lösenordet kan bara ändras via Bluetooth.',
  passwordResetTimedOut: 'Återställningen av lösenordet tog för lång tid. Försök igen!',
  pressAndHoldPowerButtonToResetPassword:
    'Håll strömknappen intryckt i 3 sekunder, tills indikatorn slutar blinka och lyser med fast sken, för att återställa lösenordet.',
  // The wording is fixed in the plural, so 3 gives "Ta bort de 3 valda enheterna?";
  // removeThisDevice holds the singular question.
  removeSelectedDevices: (count) => `Ta bort de ${count} valda enheterna?`,
  removeThisDevice: 'Ta bort enheten?',
  searchAgain: 'Sök igen',
  searchComplete: 'Sökningen är klar!',
  searchingHint: 'Dina lampor behöver ström. Håll telefonen nära dem.',
  searchingNearComputerHint:
    'Dina lampor behöver ström och måste vara nära datorn som Corvalo körs på.',
  searchingName: (name) => `Söker efter ${name}…`,
  searchingNearbyDevices: 'Söker efter enheter…',
  searchModels: 'Sök modell',
  setUpLight: 'Nu ställer vi in din lampa',
  setUpLightHint: 'Några korta steg, så lyser den i rätt färger. Håll den inom synhåll.',
  timeoutExitAndTryAgain: 'Tiden är ute. Gå tillbaka och försök igen!',
  // Swedish needs just two forms, one for exactly 1 and one for the rest, including 0: 30 seconds
  // gives "Försök igen om 30 sekunder."
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'För många felaktiga försök. Försök igen om 1 sekund.',
      other: `För många felaktiga försök. Försök igen om ${seconds} sekunder.`,
    }),
  validationSucceeded: 'Kontrollen lyckades',
  verificationFailed: 'Kontrollen misslyckades!',
  // The button's label is passed in, so the instruction matches the screen as long as the caller
  // hands over the label really shown.
  verifyDevicePossessionByRestart: (buttonName) =>
    `För detta behöver du visa att du har enheten hos dig. Tryck på ”${buttonName}” nedan och starta om den en gång inom den angivna tiden.`,
  verifying: 'Kontrollerar…',
  verifyTheDevice: 'Kontrollera enheten',
  waitForDevicePasswordReset: 'Enhetens lösenord återställs…',
  wifiController: 'Wifi-styrenhet',
};
