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
  introHomeText: 'Strips, panels and lamps: put them in a group and change them together.',

  // The app and its host
  hostLost: 'The app lost its connection',
  hostLostHint: 'It reconnects by itself. Your lights keep what they show.',
  otherWindowTookOver: 'Corvalo is open in another window',
  otherWindowTookOverHint: 'Only one window can control your lights at a time.',
  useHere: 'Use it here',
  startFailed: 'Corvalo can’t start yet',
  startFailedHint: 'Check that its program is running on your computer, then try again.',
  storedDataDamaged:
    'Some of what the app had stored was damaged and is gone. The rest is still here.',
  startedIncomplete: (parts: string) =>
    `These parts couldn’t start: ${parts}. The rest of the app works.`,
  pageCannotBeOpened: 'This page can’t be opened',
  noNetworkHint: 'Connect your phone to the same Wi-Fi as your lights.',
  nothingHereYet: 'Nothing here yet',
  nothingFound: 'Nothing found',
  didNotWork: 'That didn’t work. Please try again.',
  moveByKeyHint: 'Hold Shift and press an arrow key to move it',
  movedTo: (place: { position: number; count: number }) =>
    `Moved to place ${place.position} of ${place.count}`,
  couldNotLoad: 'This couldn’t be loaded',
  opensInBrowserOnly: 'This page only opens in a browser',
  openInBrowser: 'Open in browser',

  // Account
  noCloud: 'Everything works without an account',
  noCloudHint: 'This app has no cloud set up. Your lights, groups and effects stay on this phone.',

  // Devices
  newLightWithoutPage: (name: string) =>
    `${name} is added. It has no page of its own yet, but you can switch it on and off here.`,
  lightWithoutPage: (name: string) =>
    `${name} has no page of its own yet, but you can switch it on and off here.`,
  lightOnlyInMesh: (name: string) =>
    `${name} is reached over a mesh network, which this app can’t use yet.`,
  deviceUnreachable: (name: string) => `${name} doesn’t answer`,
  deviceUnreachableHint: 'Check that it has power and is close enough, then try again.',
  noDevicesHint: 'Switch your controller on and add it here.',
  searchingHint: 'Your lights need power. Keep the phone close to them.',
  searchAgain: 'Search again',
  searchModels: 'Search by model name',
  modelNameHint: 'The name is on the label of the controller.',
  noNearbyDevicesHint: 'Switch the controller on, hold the phone close to it, and search again.',
  deviceNotGenuine: (name: string) => `${name} couldn’t prove that it is genuine`,
  deviceNotGenuineHint: 'Switch it off and on again, then try again.',
  deviceRefuses: (name: string) => `${name} refuses to connect`,
  tryAgainIn: (seconds: number) =>
    `Too many wrong entries. Try again in ${seconds} ${seconds === 1 ? 'second' : 'seconds'}.`,
  newDevicePasswordHint: 'Anyone who wants to control this light has to enter these four digits.',
  passwordNeedsBluetooth: 'Its password can only be changed over Bluetooth.',
  devicePasswordHint: 'Enter its password to control it.',
  bluetoothOff: 'Bluetooth is off',
  bluetoothOffHint: 'Some lights can only be found with it.',
  allowAccess: 'Allow access',
  bluetoothStaysOff: 'Bluetooth couldn’t be switched on. Try it in your phone’s settings.',
  colorOrderHint:
    'Your light shows one color after another. Say which one you see, and all its colors will be right.',
  setUpLight: 'Let’s set up your light',
  setUpLightHint: 'Two short steps, and it shines in the right colors. Keep it in sight.',
  lightTypeHint:
    'Look at the letters on your strip. D or DIN: it has pixels, each with a color of its own. R, G, B or W: it lights up as one.',
  channelsOfPixelHint:
    'If colors run along the strip where it should show one, choose the other number.',
  findColorOrder: 'Find it by looking at the light',
  dragColors: 'Drag colors along the strip',
  changeNotReceived: (names: string) => `${names} didn’t get your last change`,
};
