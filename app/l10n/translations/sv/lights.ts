/*
 * Swedish texts about reaching and controlling a light: cloud, Bluetooth, wifi and mesh states,
 * refusals, troubleshooting lists and a few colour and player labels. Fixed wording is a plain
 * string, while a text that needs a name, count or network name is an arrow function returning the
 * finished sentence. The English table is imported as a type, so it fixes the keys and parameter
 * types without being loaded at run time.
 */
import type { lights as english } from '../../en/lights';

/**
 * Partial lets a key be left out, in which case it reads as undefined here, but a key the English
 * table lacks fails to compile. The troubleshooting texts are single strings with line breaks
 * between hand-typed numbers, so adding or removing a step means renumbering the ones after it.
 */
export const lights: Partial<typeof english> = {
  backToHomePage: 'Till startsidan',
  backward: 'Bakåt',
  blue: 'Blå',
  cantJoinMesh: (name) => `${name} kan inte gå med i ditt meshnät`,
  cantJoinMeshHint:
    'Den som sköter appens dator måste ange hemligheten som tillverkaren ger ut för nya lampor.',
  cloudConnection: 'Molnanslutning',
  cloudConnectionAvailable: 'Molnanslutningen är tillgänglig',
  cloudConnectionLostTips:
    'Molnanslutningen bröts:\n1. Kontrollera att nätverket fungerar\n2. Flytta enheten närmare routern\n3. Uppdatera enheten till senaste versionen\n4. Starta om enheten\n5. Ställ in enhetens wifi igen',
  connectedOverBluetooth: 'Ansluten via Bluetooth',
  connectedOverInternet: 'Ansluten via internet',
  connectedOverMesh: 'Ansluten via meshnätet',
  connectedOverWifi: 'Ansluten via wifi',
  controllerNotBoundToAccount:
    'Styrenheten är inte kopplad till ditt konto. Ställ in dess wifi igen för att styra den via molnet eller en röstassistent.',
  creative: 'Kreativt',
  deviceConnectedToCloud: 'Enheten är ansluten till molnet',
  deviceInUse: (name) => `${name} används`,
  // The value of phone stands between a colon and a full stop, so it should not bring its own
  // final stop.
  deviceInUseHint: (phone) =>
    `En annan telefon har den just nu: ${phone}. Du får den så fort den är ledig.`,
  deviceIsUpdating: (name) => `${name} får ny firmware`,
  deviceIsUpdatingHint: 'Det tar några minuter. Du får den så fort det är klart.',
  deviceNotConnectedToNetworkYet: 'Enheten är inte ansluten till något nätverk än',
  deviceNotGenuine: (name) => `${name} kunde inte visa att den är äkta`,
  deviceNotGenuineHint: 'Stäng av den, slå på den igen och försök sedan på nytt.',
  deviceRefuses: (name) => `${name} vägrar ansluta`,
  // The count stands after a colon so the wording can stay the same for any number: 4 gives 'Ej
  // anslutna: 4'.
  devicesDisconnected: (count) => `Ej anslutna: ${count}`,
  deviceUnreachable: (name) => `${name} svarar inte`,
  deviceUnreachableHint: 'Kontrollera att den har ström och är tillräckligt nära och försök igen.',
  doYouWantToDisconnect: 'Vill du koppla från?',
  editColor: 'Redigera färg',
  failedToConnectToWifiTips:
    'Det gick inte att ansluta till wifi:\n1. Flytta enheten närmare routern\n2. Kontrollera att routern tar emot fler enheter\n3. Kontrollera att routern inte blockerar enheten\n4. Kontrollera att enheten får tillräckligt med ström\n5. Uppdatera enheten till senaste versionen\n6. Starta om enheten\n7. Ställ in enhetens wifi igen',
  favorites: 'Favoriter',
  green: 'Grön',
  labelWithValue: (label, value) => `${label}: ${value}`,
  matrix: 'Matris',
  motor: 'Motor',
  newVersion: 'Ny version',
  notSignedInCloudControlUnavailable:
    'Du är inte inloggad. Det går inte att styra via molnet eller röstassistenter.',
  playlist: 'Spellista',
  powerOffRebootAndRetry: 'Stäng av enheten, slå på den igen och försök på nytt.',
  red: 'Röd',
  successfullyConnectedToWifi: (ssid) => `Ansluten till wifi: ${ssid}`,
  tutorial: 'Guide',
  white: 'Vit',
  wifiConnected: 'Wifi anslutet',
  wifiNotConnected: 'Wifi inte anslutet',
};
