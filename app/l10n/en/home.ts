import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** Home page, device and group lists, adding a device. */
export const home = {
  addDevice: 'Add Device',
  addLight: (name: string) => `Add ${name}`,
  addingDevice: 'Adding device...',
  allGroupDevicesOffline: 'All devices in the group are offline',
  backToHomePage: 'Back to home',
  btController: 'BT Controller',
  cardsView: 'Cards',
  clickToSignIn: 'Click to sign in',
  configurationComplete: 'Configuration complete',
  configurationFailed: 'Configuration failed!',
  configureTheDevice: 'Configure the device',
  configuring: 'Configuring...',
  connecting: 'Connecting...',
  connectionFailed: 'Connection failed!',
  connectTheDevice: 'Connect the device',
  continueToAdd: 'Continue to add',
  deleteSelectedGroups: (count: number) =>
    plural(count, {
      one: 'Delete the selected group?',
      other: `Delete the ${count} selected groups?`,
    }),
  deviceAddedSuccessfully: 'The device has been successfully added, hurry up to experience it!',
  deviceAlreadyRestarted: 'Device already restarted',
  deviceCategory: 'Device Category',
  deviceConnected: 'Device connected',
  deviceList: 'Devices',
  deviceModelNotSupportedYet: 'This device model is not supported yet!',
  deviceNameNotFound: (name: string) => `${name} device not found`,
  deviceNotFoundEnsureRestarted:
    'The device was not found, please make sure the device is restarted!',
  devicesCount: (count: number) => `Devices: ${count}`,
  devicesFailedToAdd: (count: number) =>
    plural(count, { one: '1 device failed to add', other: `${count} devices failed to add` }),
  devicesGroupedResult: ({ count, failed }: { count: number; failed: number }) => {
    const grouped = plural(count, {
      one: 'Done. 1 device grouped',
      other: `Done. ${count} devices grouped`,
    });
    return `${grouped}, ${plural(failed, { one: '1 failed', other: `${failed} failed` })}.`;
  },
  enterGroupName: 'Enter a group name',
  failedToAddDevice: 'Failed to add device',
  failedToCreateDeviceGroup: 'Failed to create device group.',
  getStarted: 'Get started',
  groupDevices: 'Group devices',
  groupNameCannotBeBlank: "The group name can't be blank!",
  groupNeedsAtLeastOneDevice: 'The group needs to contain at least one device!',
  groups: 'Groups',
  home: 'Home',
  ledKit: 'LED Kit',
  listView: 'List',
  lightAdded: (name: string) => `${name} is added`,
  manually: 'Manually',
  me: 'Me',
  noDevices: 'No devices',
  noGroups: 'No groups',
  noModelsSupportGrouping: 'No models found that support grouping',
  noNearbyDevicesFound: 'No nearby devices found',
  powerOf: (deviceName: string) => `${deviceName}: power`,
  removeDeviceFromGroupConfirm: (deviceName: string) =>
    `Remove "${deviceName}" from the device group?`,
  removeSelectedDevices: (count: number) => `Remove the ${count} selected devices?`,
  removeThisDevice: 'Remove this device?',
  searchComplete: 'Search complete!',
  searchingName: (name: string) => `Searching ${name}…`,
  searchingNearbyDevices: 'Searching nearby devices…',
  selectAll: 'Select all',
  selectDeviceType: 'Select a device type',
  selectNone: 'Select none',
  setNameForNewGroup: 'Set a name for the new device group',
  singleOption: '  (single option)',
  timeoutExitAndTryAgain: 'Time out, please exit and try again!',
  totalDevices: (count: number) =>
    plural(count, { zero: 'No devices', one: '1 device', other: `${count} devices` }),
  unknownDeviceType: 'Unknown device type',
  updatingNoEllipsis: 'Updating',
  validationSucceeded: 'Validation succeeded',
  verificationFailed: 'Verification failed!',
  verifyDevicePossessionByRestart: (buttonName: string) =>
    `This requires verifying that you are in possession of the device. Please click the "${buttonName}" button below to restart the device once within a limited time.`,
  verifying: 'Verifying...',
  verifyTheDevice: 'Verify the device',
  view: 'View',
  wifiController: 'Wi-Fi Controller',
  yourAccount: 'Your account',
};
