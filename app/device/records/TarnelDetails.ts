import type { DeviceStartupState, FunToggleSwitch } from '../enumerations';
import { defaultMusicConfig, type MusicConfig } from './MusicConfig';

/** What only controllers of the tarnel family report. */
export interface TarnelDetails {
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

export function defaultTarnelDetails(): TarnelDetails {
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
