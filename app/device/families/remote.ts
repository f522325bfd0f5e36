import { itemReport } from '../records/itemReport';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

/** Remote controls of the Bluetooth mesh. They are no lights: their zones switch others. */
export const remote: FamilyDescription = {
  ...commonFamily,
  name: 'remote',
  models: [44034],
  report: itemReport('remoteControl'),
  picture: 'remote',
};
