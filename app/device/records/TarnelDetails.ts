import type { DeviceStartupState, FunToggleSwitch } from '../enumerations';
import type { MusicConfig } from './MusicConfig';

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
