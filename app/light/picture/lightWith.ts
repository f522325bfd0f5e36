import type { LfxModeKey, LightsConfigData } from '../../device/records/LightsConfigData';

/** The lights as they would look with an effect, as bright as can be. */
export function lightWith(lights: LightsConfigData, effect: LfxModeKey): LightsConfigData {
  const lfx = { ...lights.lfx, ...effect, brightness: 1, whiteLightBrightness: 1 };
  return { ...lights, isLightOn: true, lfxLoopMode: 'single', lfx };
}
