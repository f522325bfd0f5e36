import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** Making groups, and choosing lights for them and for other things. */
export const groups = {
  chooseBetween: ({ fewest, most }: { fewest: number; most: number }) =>
    `Choose ${fewest} to ${most} of them`,
  chooseDevicesOf: (modelName: string) => `Select ${modelName} devices`,
  devicesGroupedResult: ({ count, failed }: { count: number; failed: number }) => {
    const grouped = plural(count, {
      one: 'Done. 1 device grouped',
      other: `Done. ${count} devices grouped`,
    });
    return `${grouped}, ${plural(failed, { one: '1 failed', other: `${failed} failed` })}.`;
  },
  enterGroupName: 'Enter a group name',
  failedToCreateDeviceGroup: 'Failed to create device group.',
  groupNameCannotBeBlank: "The group name can't be blank!",
  groupNeedsAtLeastOneDevice: 'The group needs to contain at least one device!',
  hideOffline: 'Hide offline',
  noDevicesOf: (modelName: string) => `No ${modelName} devices`,
  noModelsSupportGrouping: 'No models found that support grouping',
  removeDeviceFromGroupConfirm: (deviceName: string) =>
    `Remove "${deviceName}" from the device group?`,
  selectDeviceType: 'Select a device type',
  setNameForNewGroup: 'Set a name for the new device group',
  singleOption: '  (single option)',
};
