/**
 * What has happened and what to do next: empty lists, failures, things that end by themselves.
 * A title says what is the matter; the text whose name ends in "Hint" says what helps.
 */
export const guidance = {
  // The first start
  introTouchTitle: 'Light at your fingertips',
  introTouchText: 'Pick a color, and the room follows your finger.',
  introMusicTitle: 'Effects that move with you',
  introMusicText: 'Waves, sparks and fire, in time with your music.',
  introHomeTitle: 'Your whole home in one place',
  introHomeText: 'Strips, panels and lamps: group those of one kind and change them together.',

  // The app and its host
  hostLost: 'The app lost its connection',
  hostLostHint: 'It reconnects by itself. Your lights keep what they show.',
  otherWindowTookOver: 'Corvalo was opened in another window',
  otherWindowTookOverHint: 'On each phone, one window at a time controls your lights.',
  useHere: 'Use it here',
  tooManyPhones: 'Corvalo is in use on too many phones',
  tooManyPhonesHint: 'Close it on one of them, and it opens here by itself.',
  startFailed: 'Corvalo can’t start yet',
  startFailedHint: 'Check that its program is running on your computer, then try again.',
  storedDataDamaged:
    'Some of what the app had stored was damaged and is gone. The rest is still here.',
  settingNotKept:
    'Something couldn’t be stored and may be forgotten. Is there room left on your computer?',
  // Takes one finished string, not a list, so the caller joins the names of the parts and chooses
  // what separates them. The full stop after them is already here. An empty string would leave a
  // bare colon, so the text belongs on the screen only when something did fail to start.
  startedIncomplete: (parts: string) =>
    `These parts couldn’t start: ${parts}. The rest of the app works.`,
  pageCannotBeOpened: 'This page can’t be opened',
  computerWithoutNetworkHint: 'Connect the computer that runs Corvalo to your network first.',
  noNetworkHint: 'Please connect your phone to an available network first',
  nothingHereYet: 'Nothing here yet',
  nothingFound: 'Nothing found',
  didNotWork: 'That didn’t work. Please try again.',
  moveByKeyHint: 'Hold Shift and press an arrow key to move it',
  // The position is shown as given and counts from one. A caller that holds an array index has to
  // add 1: index 1 in a list of 5 comes in as position 2 and reads "Moved to place 2 of 5".
  movedTo: (place: { position: number; count: number }) =>
    `Moved to place ${place.position} of ${place.count}`,
  couldNotLoad: 'This couldn’t be loaded',
  opensInBrowserOnly: 'This page only opens in a browser',
  openInBrowser: 'Open in browser',

  // Account

  // Devices
  newLightWithoutPage: (name: string) =>
    `${name} is added. It has no page of its own yet, but you can switch it on and off here.`,
  // The same sentence as newLightWithoutPage without the news that the light is added, so this one
  // suits a light that was there before. A change to the shared wording has to be made in both.
  lightWithoutPage: (name: string) =>
    `${name} has no page of its own yet, but you can switch it on and off here.`,
  noDevicesHint: 'Switch your controller on and add it here.',
  bluetoothOff: 'Bluetooth is off',
  bluetoothOffHint: 'Some lights can only be found with it.',
  allowAccess: 'Allow access',
  allowBluetoothOfComputer:
    'Allow Corvalo to use Bluetooth in the settings of the computer that it runs on.',
  bluetoothOfComputerStaysOff:
    'Bluetooth couldn’t be switched on. Try it in the settings of the computer that runs Corvalo.',
  bluetoothStaysOff: 'Bluetooth couldn’t be switched on. Try it in your phone’s settings.',
  // One name or several can go in, already joined, since "didn’t" fits both: "Desk" as well as
  // "Desk and Shelf". The names open the sentence, so an empty string would leave it without a
  // subject.
  changeNotReceived: (names: string) => `${names} didn’t get your last change`,
};
