/** Permissions, what is new in this version, errors of the whole app. */
export const shell = {
  addCloudSupportKeepsAccountData:
    'Add cloud support to ensure that personal account data is not lost',
  allowNearbyDevicesPermission: (appName: string) =>
    `Please allow nearby devices permission in "Settings > Apps > ${appName} > Permissions".`,
  appName: 'Corvalo',
  appNeedsMicrophonePermission: (appName: string) =>
    `${appName} requires "Microphone" permission to trigger the LED controller's lighting effects in real-time by capturing surrounding sounds.`,
  appNeedsMusicAudioPermission: (appName: string) =>
    `${appName} requires "Music and Audio" permissions to play music to trigger the LED controller's light effects.`,
  appNeedsStoragePermission: (appName: string) =>
    `${appName} requires "Storage" permission in order to load local music files and play them back to trigger the LED controller's light effects.`,
  brandNewInterface: 'Brand new interface',
  cloudSupport: 'Cloud support',
  enableLocationToGetWifiInfo: 'Enable Location Services to obtain Wi-Fi information.',
  enableLocationToScanBluetooth: 'Enable Location Services to scan nearby Bluetooth devices.',
  fresherHomepageExperience:
    'A fresher and more concise homepage will bring a new interactive experience',
  goToSettings: 'Go to Settings',
  improveScalability: 'Improve scalability',
  locationServicesDisabled: 'Location Services is disabled',
  micAccessNotEnabled: 'Mic Access Not Enabled',
  micPermissionForRhythmEffects: (appName: string) =>
    `To activate rhythm lighting effects of the LED controller through microphone, allow microphone permission in "Settings > Apps > ${appName} > Permissions".`,
  musicAudioAccessNotEnabled: 'Music and audio Access Not Enabled',
  musicAudioPermissionForMusicEffects: (appName: string) =>
    `To activate rhythm lighting effects of the LED controller through play music, allow "Music and audio" permission in "Settings > Apps > ${appName} > Permissions".`,
  nearbyDevicesAccessNotEnabled: 'Nearby Devices Access Not Enabled',
  networkUnavailableLimited: 'Unavailable network, some features will be limited.',
  photosAccessNotEnabled: 'Photos Access Not Enabled',
  requestFailed: 'Request failed',
  requestFailedCheckNetwork: 'Request failed, please check if the network is available',
  scalabilityMorePossibilities:
    'Improving the scalability of applications will bring more possibilities in the future',
  storageAccessNotEnabled: 'Storage Access Not Enabled',
  storagePermissionForMusicEffects: (appName: string) =>
    `To activate rhythm lighting effects of the LED controller through play music, allow storage permission in "Settings > Apps > ${appName} > Permissions".`,
  toPickPhotoAllowPermissions:
    'To pick a photo from the gallery, please allow the corresponding permissions.',
};
