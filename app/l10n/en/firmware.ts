/** Looking for firmware, downloading and installing it. */
export const firmware = {
  backToHome: 'Back to Home',
  checking: 'Checking...',
  checkingForUpdates: 'Checking for updates...',
  disconnect: 'Disconnect',
  downloading: 'Downloading...',
  failedToDownloadFirmware: 'Failed to download firmware.',
  failedToUpdateFirmware: 'Failed to update firmware.',
  firmwareUpdate: 'Firmware Update',
  firmwareUpdatingDoNotExit: 'Firmware is being updated, please do not exit the app!',
  firmwareUpToDate: 'The firmware is up to date',
  firmwareVerificationFails: 'Firmware verification fails.',
  foundNewFirmwareVersion: 'Found a new firmware version, go check it out?',
  noFirmwareUpdatesAvailable: 'No firmware updates available.',
  releaseNotes: 'Release Notes',
  successful: 'Successful',
  unableToCheckFirmwareUpdates: 'Unable to check for firmware updates!',
  updateLater: 'Later',
  updating: 'Updating...',

  // Once more
  installFirmwareAgain: 'Install firmware again',
  installFirmwareAgainHint: 'This can help a light that works, but not as it should.',

  // How it goes, and how the light is
  lightHasNewFirmware: (name: string) => `${name} is back with its new firmware.`,
  // The name stands inside the sentence and "it" takes it up again, so the text is worded for one
  // light; a joined list of names would not fit.
  leaveLightOn: (name: string) => `Leave ${name} switched on until it is back.`,
  lightRestarts: 'Almost done',
  // A heading without a full stop. lightIsAwayHint is written to follow it, and the "it" there
  // refers to the name given here.
  lightIsAway: (name: string) => `Looking for ${name}`,
  lightIsAwayHint: 'It doesn’t answer. The update goes on by itself as soon as it is back.',
  // The counterpart of lightWaitsForFirmware: this one promises that the light still works, that
  // one says that it can do nothing else until it has its firmware. Mixing them up would keep the
  // user from a retry that the light needs.
  lightWorksAsBefore: (name: string) => `${name} works as before.`,
  // finishUpdateHint and finishUpdateWorksHint draw the same line for an interrupted update: the
  // first fits a light in this state, the second one that works as before.
  lightWaitsForFirmware: (name: string) =>
    `${name} is waiting for its firmware and can’t do anything else. Leave it switched on and try again.`,
  // Differs from lightIsAway in who has to act: there the update goes on by itself, here the user
  // is asked to check the light and try again.
  lightNotBack: (name: string) =>
    `${name} doesn’t answer yet. Check that it has power and is close enough, then try again.`,

  // What is in the way
  firmwareNotForThisChip: 'This update can’t be installed with the app',
  firmwareForUnknownModel: 'Unknown device type',
  noRoomForFirmware: 'There is no room left to keep the firmware',
  noKeyForFirmware: 'The app has no key for this light’s firmware',
  connectToWifiFirst: 'Connect it to the Wi-Fi first',
  comeNearerFirst: 'Move closer to the light',
  comeNearerFirstHint: 'It gets its firmware over Bluetooth, which doesn’t reach it from here.',

  // Finishing later
  finishUpdate: (name: string) => `Finish the update of ${name}?`,
  finishUpdateHint: 'It was interrupted. Until it is done, the light waits and can’t shine.',
  finishUpdateWorksHint: 'It was interrupted. The light works as before.',
  finish: 'Finish',
};
