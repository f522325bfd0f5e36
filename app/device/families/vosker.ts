import { usualSlots } from '../operations/slots';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { voskerOperations } from './voskerOperations';

/** LED matrices. */
export const vosker: FamilyDescription = {
  ...commonFamily,
  operations: voskerOperations,
  name: 'vosker',
  models: [158],
  pixelChannels: 3600,
  favorites: [{ holds: 'all', staysAfterLoop: true, ...usualSlots }],
  colorPresets: 'matrix',
  drawings: 'whole',
  picture: 'matrix',
  firmware: { canBeForced: true, mcuType: () => 12 },
};
