/*
 * Holds the English texts for making groups and choosing lights, as one flat object of plain
 * strings and small functions. Where a count changes the wording, the function builds both forms
 * and hands them to plural together with the count. Names come in as finished strings; nothing
 * here joins or shortens them.
 */
import { pluralRules } from '../plural';

/**
 * Made once when the module loads and shared by the texts below.
 */
const plural = pluralRules('en');

/** Making groups, and choosing lights for them and for other things. */
export const groups = {
  chooseAtLeast: (fewest: number) => `Choose at least ${fewest} of them`,
  // Both limits are numbers, so they come by name in one object and can't be swapped by position:
  // 2 and 8 give "Choose 2 to 8 of them".
  chooseBetween: ({ fewest, most }: { fewest: number; most: number }) =>
    `Choose ${fewest} to ${most} of them`,
  chooseDevicesOf: (modelName: string) => `Select ${modelName} devices`,
  // Expects the names already joined into one string.
  couldNotJoin: (names: string) =>
    `${names} couldn’t be reached and didn’t join. Add them when they are there.`,
  createAgain: 'Create again',
  deleteSelectedGroups: (count: number) =>
    plural(count, {
      one: 'Delete the selected group?',
      other: `Delete the ${count} selected groups?`,
    }),
  leavesGroupLater: (names: string) =>
    `${names} can’t be reached, and will follow the group’s switches until they’re back. Remove anyway?`,
  devicesFailedToAdd: (count: number) =>
    plural(count, { one: '1 device failed to add', other: `${count} devices failed to add` }),
  // Only the first half depends on a plural form, since "failed" reads the same after any number:
  // 3 and 1 give "Done. 3 devices grouped, 1 failed."
  devicesGroupedResult: ({ count, failed }: { count: number; failed: number }) =>
    `${plural(count, { one: 'Done. 1 device grouped', other: `Done. ${count} devices grouped` })}, ${failed} failed.`,
  enterGroupName: 'Enter a group name',
  failedToCreateDeviceGroup: 'Failed to create device group.',
  groupDeletedElsewhere:
    'This group was deleted on another phone. Create it again with the lights you chose?',
  groupNameCannotBeBlank: "The group name can't be blank!",
  hideOffline: 'Hide offline',
  noDevicesOf: (modelName: string) => `No ${modelName} devices`,
  noModelsSupportGrouping: 'No models found that support grouping',
  secondLightMissing: 'A second light is missing',
  secondLightMissingHint: 'A group has at least two lights of the same model.',
  removeDeviceFromGroupConfirm: (deviceName: string) =>
    `Remove "${deviceName}" from the device group?`,
  selectDeviceType: 'Select a device type',
  setNameForNewGroup: 'Set a name for the new device group',
  singleOption: '  (single option)',
};
