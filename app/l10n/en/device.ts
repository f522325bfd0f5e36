/** A controller, its pixels and its connection. */
export const device = {
  connectingToDevice: (deviceName: string) => `Connecting to ${deviceName} ...`,
  // Follows a number of devices, as does the next one.
  deviceDisconnected: 'device Disconnected',
  devicesDisconnected: 'devices Disconnected',
  doYouWantToDisconnect: 'Do you want to disconnect?',
  featureNotSupportedInCloudControl: 'This feature is not supported in cloud control mode',
  ignore: 'Ignore',
  offline: 'Offline',
  pixelCount: 'Pixel count',
  pixelCountLabel: (count: number) => `${count} pixels`,
  pixels: 'Pixels',
  powerOffRebootAndRetry: 'Please power off and reboot the device and try again.',
  reconnect: 'Reconnect',
  reconnectFailed: 'Reconnected failed!',
  segment: 'Segment',
  totalPixelsCannotExceed: (max: number) => `The total number of pixels cannot exceed ${max}.`,
};
