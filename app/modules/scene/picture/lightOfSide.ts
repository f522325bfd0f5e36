import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { isWhiteMode } from '../../../device/records/lfxModes';
import type { LightState } from '../../../light/Light';
import { playedEffect } from '../../../light/picture/playedEffect';

/**
 * What one side of a light with colors and white shows: the side whose effect is played does, the
 * other one is dark or shines steadily beside it.
 */
export function lightOfSide(
  lights: LightState,
  model: DeviceModel,
  side: 'color' | 'white',
): LightState | undefined {
  const played = isWhiteMode(playedEffect(lights, model).modeType) ? 'white' : 'color';
  if (played === side) return lights;
  if (!lights.isWhiteLightCoexistWithRGB) return undefined;
  const modeType = side === 'white' ? 'solidColorW' : 'solidColor';
  return { ...lights, lfxLoopMode: 'single', lfx: { ...lights.lfx, modeType, modeId: 1 } };
}
