/** Finding a light, adding it and connecting to it, and what helps when that fails. */
export const adding = {
  addingDevice: 'Adding device...',
  // Texts with a gap are functions, so the compiler demands the missing value at each call. The
  // name goes in unchanged: "Desk" gives "Add Desk".
  addLight: (name: string) => `Add ${name}`,
  allGroupDevicesOffline: 'All devices in the group are offline',
  btController: 'BT Controller',
  channelsOfPixelHint:
    'If colors run along the strip where it should show one, choose the other number.',
  colorOrderHint:
    'Your light shows one color after another. Say which one you see, and all its colors will be right.',
  configurationComplete: 'Configuration complete',
  configurationFailed: 'Configuration failed!',
  configureTheDevice: 'Configure the device',
  configuring: 'Configuring...',
  // The space before the dots keeps them apart from a name that itself ends in a dot or a digit.
  connectingToDevice: (deviceName: string) => `Connecting to ${deviceName} ...`,
  connectionFailed: 'Connection failed!',
  connectTheDevice: 'Connect the device',
  deviceAddedSuccessfully: 'The device has been successfully added, hurry up to experience it!',
  deviceCategory: 'Device Category',
  deviceConnected: 'Device connected',
  deviceModelNotSupportedYet: 'This device model is not supported yet!',
  // The name opens the sentence, so an empty one would leave a text that starts with a space.
  // Where no name is known, deviceNotFoundEnsureRestarted does without one.
  deviceNameNotFound: (name: string) => `${name} device not found`,
  deviceNotFoundEnsureRestarted:
    'The device was not found, please make sure the device is restarted!',
  devicePasswordHint: 'Enter its password to control it.',
  ledKit: 'LED Kit',
  lightAdded: (name: string) => `${name} is added`,
  lightTypeHint:
    'Look at the letters on your strip. D or DIN: it has pixels, each with a color of its own. R, G, B or W: it lights up as one.',
  manually: 'Manually',
  modelNameHint: 'The name is on the label of the controller.',
  newDevicePasswordHint: 'Anyone who wants to control this light has to enter these four digits.',
  noDevicesNearComputerHint:
    'Switch the controller on, close to the computer that runs Corvalo, and search again.',
  noNearbyDevicesFound: 'No nearby devices found',
  noNearbyDevicesHint: 'Switch the controller on, hold the phone close to it, and search again.',
  passwordNeedsBluetooth: 'Its password can only be changed over Bluetooth.',
  passwordResetTimedOut: 'The password reset timed out. Please try again!',
  pressAndHoldPowerButtonToResetPassword:
    'Press and hold the power button for 3 seconds until the indicator switches from blinking to steady on to reset the password.',
  // The noun is fixed in the plural and count is not looked at, so this suits two or more.
  // removeThisDevice words the case of a single device.
  removeSelectedDevices: (count: number) => `Remove the ${count} selected devices?`,
  removeThisDevice: 'Remove this device?',
  searchAgain: 'Search again',
  searchComplete: 'Search complete!',
  searchingHint: 'Your lights need power. Keep the phone close to them.',
  searchingNearComputerHint:
    'Your lights need power, and to be close to the computer that runs Corvalo.',
  // Ends in the single character "…", not in three dots as connectingToDevice does, so a text
  // search for one spelling misses the other.
  searchingName: (name: string) => `Searching ${name}…`,
  searchingNearbyDevices: 'Searching nearby devices…',
  searchModels: 'Search by model name',
  setUpLight: 'Let’s set up your light',
  setUpLightHint: 'A few short steps, and it shines in the right colors. Keep it in sight.',
  timeoutExitAndTryAgain: 'Time out, please exit and try again!',
  // Only exactly 1 takes the singular: 1 gives "Try again in 1 second.", while 0 and 30 give
  // "seconds". The number is neither rounded nor kept above zero here, so the caller has to pass
  // whole seconds and take the text away when the wait is over.
  tryAgainIn: (seconds: number) =>
    `Too many wrong entries. Try again in ${seconds} ${seconds === 1 ? 'second' : 'seconds'}.`,
  validationSucceeded: 'Validation succeeded',
  verificationFailed: 'Verification failed!',
  // The user is told to click a button by its name, so buttonName has to be the very label that
  // the button shows, in the same language. The quotation marks are already here and don't belong
  // in the argument.
  verifyDevicePossessionByRestart: (buttonName: string) =>
    `This requires verifying that you are in possession of the device. Please click the "${buttonName}" button below to restart the device once within a limited time.`,
  verifying: 'Verifying...',
  verifyTheDevice: 'Verify the device',
  waitForDevicePasswordReset: 'Wait for the device password reset...',
  wifiController: 'Wi-Fi Controller',
};
