import type { DeviceOperations } from '../../../device/operations/DeviceOperations';
import type { LightState } from '../../Light';

/** Has a light go on as it was: an effect alone would end the loop, and begin to move. */
export const showEffect =
  ({ lfx: { modeType, modeId, isPlaying }, lfxLoopMode }: LightState) =>
  (device: DeviceOperations): Promise<unknown> =>
    Promise.all([
      device.setLfxMode(modeType, modeId),
      lfxLoopMode !== 'single' && device.setLfxLoopMode(lfxLoopMode),
      !isPlaying && device.playPauseLfx(false),
    ]);
