import { channelOperations } from './channels';
import type { DeviceOperations } from './DeviceOperations';
import { favoriteOperations } from './favorites';
import { lightOperations } from './lights';
import { maintenanceOperations } from './maintenance';
import { musicOperations } from './music';
import type { OperationTable } from './Operation';
import { sceneOperations } from './scenes';
import { settingOperations } from './settings';

/** Made of two others. */
export type CombinedOperation = 'applyEffectPreset' | 'addTimingTask';

export type SingleOperation = Exclude<keyof DeviceOperations, CombinedOperation>;

export const operations: OperationTable<SingleOperation> = {
  ...lightOperations,
  ...favoriteOperations,
  ...sceneOperations,
  ...channelOperations,
  ...musicOperations,
  ...settingOperations,
  ...maintenanceOperations,
};
