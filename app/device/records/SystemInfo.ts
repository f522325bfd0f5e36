import type { DeviceStartupState } from '../enumerations';

/** What a controller says of its processors and of its own settings. */
export interface SystemInfo {
  mcuList: McuInfo[];
  powerOnState: DeviceStartupState;
  /** How the light comes on and goes out. */
  onOffLfxMode: number;
  onOffLfxSpeed: number;
  onOffLfxLength: number;
  isRemoteControlEnabled: boolean;
  option1: boolean;
  option2: boolean;
  sceneImageFlag: boolean;
  sceneImageId: number;
  /** Twelve hexadecimal digits that tell special firmware apart. */
  customCode: string | undefined;
  /** Whether switching the power off and on several times resets the controller. */
  isPowerResetEnabled: boolean | undefined;
  powerResetCount: number;
}

export interface McuInfo {
  id: number;
  versionCode: number;
  versionName: string;
  mcuType: number;
}
