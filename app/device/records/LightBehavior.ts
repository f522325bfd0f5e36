import type { DeviceStartupState, FunToggleSwitch } from '../enumerations';
import { defaultMusicConfig, type MusicConfig } from './MusicConfig';

/**
 * What a light does by itself: when its power comes, as it goes on and out, at sounds and to music.
 * Most families tell such settings in their `SystemInfo`.
 */
export interface LightBehavior {
  powerOnState: DeviceStartupState;
  /** How the light comes on and goes out. */
  onOffLfxMode: number;
  /** 1 to 3. */
  onOffLfxSpeed: number;
  onOffLfxLength: number;
  soundTrigger: FunToggleSwitch;
  hasFavorites: boolean;
  musicConfig: MusicConfig;
}

export function defaultLightBehavior(): LightBehavior {
  return {
    powerOnState: 'keepLast',
    onOffLfxMode: 1,
    onOffLfxSpeed: 2,
    onOffLfxLength: 150,
    soundTrigger: 'disable',
    hasFavorites: false,
    musicConfig: defaultMusicConfig(),
  };
}
