import type { LfxLoopMode } from '../../device/enumerations';
import type { Light } from '../Light';

/** Has a light go through a list by itself; one that was paused goes on. */
export function switchLoop(light: Light, mode: LfxLoopMode, seconds?: number): Promise<boolean> {
  return light.change((device, reached) =>
    Promise.all([
      mode !== 'single' && reached.some(({ lfx }) => !lfx.isPlaying) && device.playPauseLfx(true),
      device.setLfxLoopMode(mode, seconds),
    ]),
  );
}
