/*
 * Gives the English texts that light pages share: colors, the way a light is connected and the
 * reasons why it can't be used. Several reasons come as a pair, a title that takes the light's
 * name and a hint that says what helps, so both have to be chosen for the same cause. The long
 * tips are single strings with their steps parted by "\n"; an element that folds white space would
 * run them together.
 */
import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** What the pages of most lights say, and why one can't be had. */
export const lights = {
  accountHearsLater:
    'Your account hasn’t heard of the light yet. The app tells it as soon as the cloud answers.',
  backToHomePage: 'Back to home',
  backward: 'Backward',
  blue: 'Blue',
  // The hint that belongs to this title speaks of whoever runs the app's host. Trying again on the
  // phone changes nothing until the secret is set there.
  cantJoinMesh: (name: string) => `${name} can’t join your mesh network`,
  cantJoinMeshHint:
    'Whoever runs this app’s host has to set the secret that the maker gives out for new lights.',
  cloudConnection: 'Cloud connection',
  cloudConnectionAvailable: 'Cloud connection is available',
  cloudConnectionLostTips:
    'Cloud connection lost:\n1. Check if the network is working\n2. Ensure the device is not too far from the Wi-Fi hotspot\n3. Try updating the device to the latest version\n4. Try restarting the device\n5. Try reconfiguring to the network',
  connectedOverBluetooth: 'Connected over Bluetooth',
  connectedOverInternet: 'Connected over the internet',
  connectedOverMesh: 'Connected over the mesh network',
  connectedOverWifi: 'Connected over Wi-Fi',
  controllerNotBoundToAccount:
    'The controller is not bound to your account. To enable cloud or voice assistant control, please reconfigure the device to the network',
  creative: 'Creative',
  deviceConnectedToCloud: 'The device has successfully connected to the cloud',
  deviceInUse: (name: string) => `${name} is in use`,
  // Here phone is the other phone that holds the light, not the one that shows the text. The
  // light's own name stands in the title deviceInUse.
  deviceInUseHint: (phone: string) =>
    `Another phone has it right now: ${phone}. You get it as soon as it is free.`,
  // Like deviceInUse a reason to wait and not a failure, but it ends with the update and not when
  // another phone lets go, so it has a hint of its own.
  deviceIsUpdating: (name: string) => `${name} is updating firmware`,
  deviceIsUpdatingHint: 'This takes some minutes. You get it as soon as it is done.',
  deviceNotConnectedToNetworkYet: 'The device has not been connected to a network yet',
  // This title speaks of a failed proof, deviceRefuses of a refused connection and
  // deviceUnreachable of silence. Picking the wrong one would send the user after the wrong
  // remedy, such as checking the distance where a restart is advised.
  deviceNotGenuine: (name: string) => `${name} couldn’t prove that it is genuine`,
  deviceNotGenuineHint: 'Switch it off and on again, then try again.',
  deviceRefuses: (name: string) => `${name} refuses to connect`,
  // Both forms are built on each call before plural chooses by count: 1 leads to "1 device
  // disconnected", 3 to "3 devices disconnected".
  devicesDisconnected: (count: number) =>
    plural(count, { one: '1 device disconnected', other: `${count} devices disconnected` }),
  deviceUnreachable: (name: string) => `${name} doesn’t answer`,
  deviceUnreachableHint: 'Check that it has power and is close enough, then try again.',
  doYouWantToDisconnect: 'Do you want to disconnect?',
  editColor: 'Edit color',
  failedToConnectToWifiTips:
    'Failed to connect to Wi-Fi:\n1. Ensure the device is not too far from the Wi-Fi hotspot\n2. Ensure the router hasn’t reached its device limit\n3. Make sure the router isn’t blocking the device\n4. Ensure the device has sufficient power\n5. Try updating the device to the latest version\n6. Try restarting the device\n7. Try reconfiguring to the network',
  favorites: 'Favorites',
  fewerPixels: 'Fewer pixels',
  green: 'Green',
  // Two strings by position, so the compiler can't notice them swapped: the label goes first.
  // "White" and "80%" give "White: 80%".
  labelWithValue: (label: string, value: string) => `${label}: ${value}`,
  matrix: 'Matrix',
  morePixels: 'More pixels',
  motor: 'Motor',
  newVersion: 'New version',
  notSignedInCloudControlUnavailable:
    'You are not signed in. Cloud and voice assistant control are unavailable',
  playlist: 'Playlist',
  powerOffRebootAndRetry: 'Please power off and reboot the device and try again.',
  red: 'Red',
  remoteIsAway: 'Press any button of the remote control, so that it listens.',
  // Goes with removedElsewhereHint, which puts the removal down to another phone. After a removal
  // on this phone the pair would say something untrue.
  removedElsewhere: (name: string) => `${name} was removed`,
  removedElsewhereHint: 'Another phone has taken it out of your account.',
  // The network's name stands last, so one with spaces or colons in it can't break up the
  // sentence.
  successfullyConnectedToWifi: (ssid: string) => `Successfully connected to Wi-Fi: ${ssid}`,
  tutorial: 'Tutorial',
  updateBrokenOff: 'The update was interrupted',
  white: 'White',
  wifiConnected: 'Wi-Fi connected',
  wifiNotConnected: 'Wi-Fi not connected',
};
