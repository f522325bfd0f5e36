import { itemReport } from '../records/itemReport';
import { channelTypeOfDriver } from '../records/LightDriverTypeParam';
import type { FamilyDescription } from './FamilyDescription';

/** What most families have in common: lights that know the newest commands and report in items. */
export const commonFamily = {
  packets: { longData: 'blocks' },
  codes: {},
  operations: {},
  namesPort: new Set(),
  whole: { ports: 1 },
  report: itemReport(),
  longestRun: 150,
  favorites: [],
  timerActions: ['lightOff', 'lightOn'],
  modes: [],
  picture: 'strip',
  channelTypeOf: channelTypeOfDriver,
  variants: {},
} satisfies Partial<FamilyDescription>;
