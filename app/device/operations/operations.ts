import { artNetOperations } from './artNet';
import type { DeviceOperations } from './DeviceOperations';
import { favoriteOperations } from './favorites';
import { groupOperations } from './groups';
import { identityOperations } from './identity';
import { lightOperations } from './lights';
import { musicOperations } from './music';
import { networkOperations } from './network';
import type { OperationTable } from './Operation';
import { passwordOperations } from './passwords';
import { recordingOperations } from './recordings';
import { settingOperations } from './settings';
import { severalChannelsOperations } from './severalChannels';
import { timerOperations } from './timers';

/** Made of two others. */
export type CombinedOperation = 'applyEffectPreset' | 'keepTimingTask';

export type SingleOperation = Exclude<keyof DeviceOperations, CombinedOperation>;

export const operations: OperationTable<SingleOperation> = {
  ...lightOperations,
  ...favoriteOperations,
  ...recordingOperations,
  ...severalChannelsOperations,
  ...musicOperations,
  ...settingOperations,
  ...timerOperations,
  ...groupOperations,
  ...artNetOperations,
  ...networkOperations,
  ...passwordOperations,
  ...identityOperations,
};
