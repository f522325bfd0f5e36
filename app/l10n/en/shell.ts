/** Permissions, the name of the app, errors of the whole app. */
export const shell = {
  allowNearbyDevicesPermission: (appName: string) =>
    `Please allow nearby devices permission in "Settings > Apps > ${appName} > Permissions".`,
  appName: 'Corvalo',
  appNeedsMicrophonePermission: (appName: string) =>
    `${appName} requires "Microphone" permission to trigger the LED controller's lighting effects in real-time by capturing surrounding sounds.`,
  goToSettings: 'Go to Settings',
  micAccessNotEnabled: 'Mic Access Not Enabled',
  micPermissionForRhythmEffects: (appName: string) =>
    `To activate rhythm lighting effects of the LED controller through microphone, allow microphone permission in "Settings > Apps > ${appName} > Permissions".`,
  nearbyDevicesAccessNotEnabled: 'Nearby Devices Access Not Enabled',
  networkUnavailableLimited: 'Unavailable network, some features will be limited.',
  requestFailed: 'Request failed',
  requestFailedCheckNetwork: 'Request failed, please check if the network is available',
};
