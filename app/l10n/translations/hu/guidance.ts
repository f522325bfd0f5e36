/*
 * Holds the Hungarian wording that guides the user: the introduction, lost or refused connections,
 * storage trouble, empty pages and Bluetooth access. Several situations have a title and a
 * matching key ending in Hint, which are meant to be read together and should be changed together.
 * Some Bluetooth and network hints exist twice, once for the phone and once for the computer
 * running the app, because the user has to open different settings.
 */
import type { guidance as english } from '../../en/guidance';

export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Fény egyetlen érintésre',
  introTouchText: 'Válassz egy színt, és a szoba követi az ujjadat.',
  introMusicTitle: 'Effektek, amelyek veled mozognak',
  introMusicText: 'Hullámok, szikrák és tűz a zenéd ütemére.',
  introHomeTitle: 'Az egész otthonod egy helyen',
  introHomeText:
    'Szalagok, panelek és lámpák: tedd az egyformákat egy csoportba, és állítsd őket együtt.',

  hostLost: 'Az alkalmazás elvesztette a kapcsolatot',
  hostLostHint: 'Magától újra csatlakozik. A lámpáid közben ugyanúgy világítanak.',
  otherWindowTookOver: 'A Corvalo egy másik ablakban is megnyílt',
  otherWindowTookOverHint: 'Egy telefonon egyszerre csak egy ablak vezérli a lámpáidat.',
  useHere: 'Használat itt',
  tooManyPhones: 'A Corvalo túl sok telefonon fut',
  tooManyPhonesHint: 'Zárd be az egyiken, és itt magától megnyílik.',
  startFailed: 'A Corvalo még nem tud elindulni',
  startFailedHint: 'Nézd meg, hogy fut-e a programja a számítógépeden, majd próbáld újra.',
  storedDataDamaged: 'A tárolt adatok egy része megsérült és elveszett. A többi megvan.',
  settingNotKept: 'Valamit nem sikerült elmenteni, és elveszhet. Van még hely a számítógépeden?',
  // The parts land in the middle of the text after a colon, so they need to arrive as readable
  // names; the second sentence reassures that the rest works.
  startedIncomplete: (parts) =>
    `Ezek nem tudtak elindulni: ${parts}. Az alkalmazás többi része működik.`,
  pageCannotBeOpened: 'Ezt az oldalt nem lehet megnyitni',
  computerWithoutNetworkHint: 'Először csatlakoztasd a hálózathoz a Corvalót futtató számítógépet.',
  noNetworkHint: 'Csatlakoztasd a telefont ugyanahhoz a Wi-Fi-hez, mint a lámpáidat.',
  nothingHereYet: 'Itt még nincs semmi',
  nothingFound: 'Nincs találat',
  didNotWork: 'Ez nem sikerült. Próbáld újra.',
  moveByKeyHint: 'Az áthelyezéshez tartsd lenyomva a Shiftet, és nyomj meg egy nyilat',
  // Position is printed as received, so it has to count from one: position 2 with count 5 reads
  // "Új hely: 2/5".
  movedTo: (place) => `Új hely: ${place.position}/${place.count}`,
  couldNotLoad: 'Ezt nem sikerült betölteni',
  opensInBrowserOnly: 'Ez az oldal csak böngészőben nyílik meg',
  openInBrowser: 'Megnyitás böngészőben',

  // Used when the light has just been added; the entry below says the same without the "hozzáadva"
  // part, for a light that was already there.
  newLightWithoutPage: (name) =>
    `${name} hozzáadva. Még nincs saját oldala, de itt be- és kikapcsolhatod.`,
  lightWithoutPage: (name) => `${name}: még nincs saját oldala, de itt be- és kikapcsolhatod.`,
  noDevicesHint: 'Kapcsold be a vezérlőt, és add hozzá itt.',
  bluetoothOff: 'A Bluetooth ki van kapcsolva',
  bluetoothOffHint: 'Néhány lámpát csak vele lehet megtalálni.',
  allowAccess: 'Hozzáférés engedélyezése',
  allowBluetoothOfComputer:
    'Engedélyezd a Corvalónak a Bluetooth használatát az őt futtató számítógép beállításaiban.',
  bluetoothOfComputerStaysOff:
    'A Bluetootht nem sikerült bekapcsolni. Próbáld a Corvalót futtató számítógép beállításaiban.',
  bluetoothStaysOff: 'A Bluetootht nem sikerült bekapcsolni. Próbáld a telefon beállításaiban.',
  // Putting the names last after a colon keeps the sentence correct whether one light or several
  // missed the change.
  changeNotReceived: (names) => `Az utolsó módosítás nem ért el ide: ${names}`,
};
