import { pluralRules } from '../plural';

const plural = pluralRules('en');

/** Making groups, and choosing lights for them and for other things. */
export const groups = {
  chooseAtLeast: (fewest: number) => `Choose at least ${fewest} of them`,
  chooseBetween: ({ fewest, most }: { fewest: number; most: number }) =>
    `Choose ${fewest} to ${most} of them`,
  chooseDevicesOf: (modelName: string) => `Select ${modelName} devices`,
  couldNotJoin: (names: string) =>
    `${names} couldn’t be reached and didn’t join. Add them when they are there.`,
  deleteSelectedGroups: (count: number) =>
    plural(count, {
      one: 'Delete the selected group?',
      other: `Delete the ${count} selected groups?`,
    }),
  enterGroupName: 'Enter a group name',
  failedToCreateDeviceGroup: 'Failed to create device group.',
  hideOffline: 'Hide offline',
  noDevicesOf: (modelName: string) => `No ${modelName} devices`,
  noModelsSupportGrouping: 'No models found that support grouping',
  selectDeviceType: 'Select a device type',
  setNameForNewGroup: 'Set a name for the new device group',
  singleOption: '  (single option)',
};
