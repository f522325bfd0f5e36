/*
 * Gives the home page and its lists their English wording. Fixed labels are plain strings, and
 * texts that need a name or a count are functions that the page calls with the current values.
 */
import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** Home page, device and group lists. */
export const home = {
  addDevice: 'Add Device',
  cardsView: 'Cards',
  clickToSignIn: 'Click to sign in',
  // Takes its two numbers by name, so they can't be swapped by position: count 2 and all 5 give "2
  // of 5 connected".
  connectedOfAll: ({ count, all }: { count: number; all: number }) =>
    `${count} of ${all} connected`,
  connecting: 'Connecting...',
  deleteSelectedGroups: (count: number) =>
    plural(count, {
      one: 'Delete the selected group?',
      other: `Delete the ${count} selected groups?`,
    }),
  deviceList: 'Devices',
  // The number after the colon spares a choice between singular and plural: "Devices: 1" reads as
  // well as "Devices: 7".
  devicesCount: (count: number) => `Devices: ${count}`,
  failedToAddDevice: 'Failed to add device',
  getStarted: 'Get started',
  groupDevices: 'Group devices',
  groups: 'Groups',
  home: 'Home',
  listView: 'List',
  me: 'Me',
  noDevices: 'No devices',
  noGroups: 'No groups',
  powerOf: (deviceName: string) => `${deviceName}: power`,
  removeSelectedDevices: (count: number) => `Remove the ${count} selected devices?`,
  removeThisDevice: 'Remove this device?',
  selectAll: 'Select all',
  selectNone: 'Select none',
  setUpNode: 'Set up QUILLET',
  updatingNoEllipsis: 'Updating',
  view: 'View',
  yourAccount: 'Your account',
};
