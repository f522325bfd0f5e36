import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { isWhiteMode } from '../../device/records/lfxModes';
import type { LightState } from '../Light';
import { playedEffect } from './playedEffect';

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

/** All that shines at once: colors and white do so where the user wants it. */
export function shiningSides(lights: LightState, model: DeviceModel): readonly LightState[] {
  const { color, cw } = lights.lightsDriverType;
  if (!lights.isWhiteLightCoexistWithRGB || color === 'none' || cw === 'none') return [lights];
  const { brightness, whiteLightBrightness } = lights.lfx;
  const sides = [
    brightness > 0 ? lightOfSide(lights, model, 'color') : undefined,
    whiteLightBrightness > 0 ? lightOfSide(lights, model, 'white') : undefined,
  ].filter((side) => side !== undefined);
  return sides.length > 0 ? sides : [lights];
}
