import type { LfxLoopMode } from '../../device/enumerations';
import type { Light, LightState } from '../Light';

/** Each light goes through favorites of its own, and one without any would go dark. */
export const canLoop = ({ favLfxModeIds }: LightState, mode: LfxLoopMode): boolean =>
  mode !== 'favorite' || favLfxModeIds.length > 0;

/** Has a light go through a list by itself; one that was paused goes on. */
export function switchLoop(light: Light, mode: LfxLoopMode, seconds?: number): Promise<boolean> {
  return light.change(async (device, reached) => {
    if (mode === 'favorite' && !reached.some((lights) => canLoop(lights, mode))) return;
    await Promise.all([
      mode !== 'single' && reached.some(({ lfx }) => !lfx.isPlaying) && device.playPauseLfx(true),
      device.setLfxLoopMode(mode, seconds),
    ]);
  });
}
