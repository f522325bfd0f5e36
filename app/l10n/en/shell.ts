/** Permissions, the name of the app, errors of the whole app. */
export const shell = {
  allowNearbyDevicesPermission: (appName: string) =>
    `Please allow nearby devices permission in "Settings > Apps > ${appName} > Permissions".`,
  appName: 'Corvalo',
  nearbyDevicesAccessNotEnabled: 'Nearby Devices Access Not Enabled',
  networkUnavailableLimited: 'Unavailable network, some features will be limited.',
  requestFailed: 'Request failed',
  requestFailedCheckNetwork: 'Request failed, please check if the network is available',
};
