import type { Device } from '../../../device/records/Device';

/** Parts of a set, such as its microphone, that are added on the set's own pages. */
const accessories = { first: 44_033, last: 44_287 };

/** Some controllers are heard over a radio that takes no commands. */
export function canBeAdded({ model, usableKinds }: Device): boolean {
  const { identifier, parent } = model;
  const isAccessory = identifier >= accessories.first && identifier <= accessories.last;
  return usableKinds.length > 0 && !(isAccessory && parent);
}
