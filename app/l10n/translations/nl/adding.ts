/*
 * Dutch texts for adding a light: searching, connecting, checking that the user has the device,
 * setting its password and finishing the setup. Most entries are fixed strings; functions place a
 * device name, button label or number in the sentence. Only the retry message goes through the
 * plural helper. The english import is a type alone, so it is erased at run time and serves to
 * check keys and parameters: a misspelled key fails to compile, while Partial lets a key be
 * absent.
 */
import type { adding as english } from '../../en/adding';
import { pluralRules } from '../../plural';

/**
 * Made once when the module loads and reused by each call of tryAgainIn.
 */
const plural = pluralRules('nl');

export const adding: Partial<typeof english> = {
  addingDevice: 'Apparaat toevoegen…',
  addLight: (name) => `${name} toevoegen`,
  allGroupDevicesOffline: 'Alle apparaten van de groep zijn offline',
  btController: 'BT-controller',
  channelsOfPixelHint:
    'Lopen er kleuren over de strip waar er één hoort te staan? Kies dan het andere getal.',
  colorOrderHint:
    'Je lamp laat de ene kleur na de andere zien. Zeg welke je ziet en alle kleuren kloppen.',
  configurationComplete: 'Instellen voltooid',
  configurationFailed: 'Instellen mislukt!',
  configureTheDevice: 'Apparaat instellen',
  configuring: 'Instellen…',
  connectingToDevice: (deviceName) => `Verbinden met ${deviceName}…`,
  connectionFailed: 'Verbinden mislukt!',
  connectTheDevice: 'Apparaat verbinden',
  deviceAddedSuccessfully: 'Het apparaat is toegevoegd. Probeer het meteen uit!',
  deviceAlreadyRestarted: 'Apparaat is al herstart',
  deviceCategory: 'Soort apparaat',
  deviceConnected: 'Apparaat verbonden',
  deviceModelNotSupportedYet: 'Dit model wordt nog niet ondersteund!',
  deviceNameNotFound: (name) => `${name} niet gevonden`,
  deviceNotFoundEnsureRestarted: 'Apparaat niet gevonden. Controleer of het opnieuw is gestart!',
  devicePasswordHint: 'Vul het wachtwoord in om het te bedienen.',
  ledKit: 'Ledset',
  lightAdded: (name) => `${name} is toegevoegd`,
  lightTypeHint:
    'Kijk naar de letters op je strip. D of DIN: hij heeft pixels, elk met een eigen kleur. R, G, B of W: hij brandt als één geheel.',
  manually: 'Handmatig',
  modelNameHint: 'De naam staat op het label van de controller.',
  newDevicePasswordHint: 'Wie deze lamp wil bedienen, moet deze vier cijfers invullen.',
  noDevicesNearComputerHint:
    'Zet de controller aan, dicht bij de computer waarop Corvalo draait, en zoek opnieuw.',
  noNearbyDevicesFound: 'Geen apparaten in de buurt gevonden',
  noNearbyDevicesHint: 'Zet de controller aan, houd de telefoon dichtbij en zoek opnieuw.',
  passwordNeedsBluetooth: 'Het wachtwoord kan alleen via bluetooth worden gewijzigd.',
  passwordResetTimedOut: 'Het resetten van het wachtwoord duurde te lang. Probeer het opnieuw!',
  pressAndHoldPowerButtonToResetPassword:
    'Houd de aan/uit-knop 3 seconden ingedrukt om het wachtwoord te resetten, tot het lampje niet meer knippert maar blijft branden.',
  // The noun is plural whatever the count, so the sentence is meant for two or more;
  // removeThisDevice has the wording for one.
  removeSelectedDevices: (count) => `De ${count} geselecteerde apparaten verwijderen?`,
  removeThisDevice: 'Dit apparaat verwijderen?',
  searchAgain: 'Opnieuw zoeken',
  searchComplete: 'Klaar met zoeken!',
  searchingHint: 'Je lampen hebben stroom nodig. Houd de telefoon in de buurt.',
  searchingNearComputerHint:
    'Je lampen hebben stroom nodig en moeten dicht bij de computer zijn waarop Corvalo draait.',
  searchingName: (name) => `${name} zoeken…`,
  searchingNearbyDevices: 'Apparaten zoeken…',
  searchModels: 'Zoek een model',
  setUpLight: 'Laten we je lamp instellen',
  setUpLightHint:
    'Een paar korte stappen en hij straalt in de juiste kleuren. Houd hem in het zicht.',
  timeoutExitAndTryAgain: 'De tijd is om. Ga terug en probeer het opnieuw!',
  // Dutch uses the singular for exactly 1, so 1 gives "1 seconde", while 30 gives "30 seconden"
  // and 0 also takes the plural. The first string can spell out its number because no other value
  // selects it. Both strings are built before plural picks one, so neither may depend on work that
  // fails for the other case.
  tryAgainIn: (seconds) =>
    plural(seconds, {
      one: 'Te vaak verkeerd ingevuld. Probeer het over 1 seconde opnieuw.',
      other: `Te vaak verkeerd ingevuld. Probeer het over ${seconds} seconden opnieuw.`,
    }),
  validationSucceeded: 'Controle geslaagd',
  verificationFailed: 'Controle mislukt!',
  // The label is quoted so that the user can find the button by it. Pass the text exactly as the
  // button shows it, in the same language, or the instruction points to nothing on the screen.
  verifyDevicePossessionByRestart: (buttonName) =>
    `Hiervoor moet je laten zien dat je het apparaat bij je hebt. Tik hieronder op ‘${buttonName}’ en start het binnen de aangegeven tijd één keer opnieuw.`,
  verifying: 'Controleren…',
  verifyTheDevice: 'Apparaat controleren',
  waitForDevicePasswordReset: 'Het wachtwoord van het apparaat wordt gereset…',
  wifiController: 'Wifi-controller',
};
