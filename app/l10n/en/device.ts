import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** A controller, its pixels and its connection. */
export const device = {
  connectedOfAll: ({ count, all }: { count: number; all: number }) =>
    `${count} of ${all} connected`,
  connectedOverBluetooth: 'Connected over Bluetooth',
  connectedOverInternet: 'Connected over the internet',
  connectedOverMesh: 'Connected over the mesh network',
  connectedOverWifi: 'Connected over Wi-Fi',
  connectingToDevice: (deviceName: string) => `Connecting to ${deviceName} ...`,
  doYouWantToDisconnect: 'Do you want to disconnect?',
  ignore: 'Ignore',
  noWifiAvailable: 'No Wi-Fi available',
  offline: 'Offline',
  passwordResetTimedOut: 'The password reset timed out. Please try again!',
  pixelCount: 'Pixel count',
  pixelCountLabel: (count: number) => plural(count, { one: '1 pixel', other: `${count} pixels` }),
  pixels: 'Pixels',
  powerOffRebootAndRetry: 'Please power off and reboot the device and try again.',
  pressAndHoldPowerButtonToResetPassword:
    'Press and hold the power button for 3 seconds until the indicator switches from blinking to steady on to reset the password.',
  reconnect: 'Reconnect',
  reconnecting: 'Reconnecting…',
  segment: 'Segment',
  totalPixelsCannotExceed: (max: number) => `The total number of pixels cannot exceed ${max}.`,
  waitForDevicePasswordReset: 'Wait for the device password reset...',
};
