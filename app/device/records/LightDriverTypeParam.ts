import type { LightDriverType } from '../enumerations';

/** How a port drives its colour channels, its cold white and its warm white. */
export interface LightDriverTypeParam {
  lightDriverType: number;
  color: LightDriverType;
  cw: LightDriverType;
  ww: LightDriverType;
  /** Channels of one pixel; 0 when nothing is driven pixel by pixel. */
  icChannelCount: number;
}

function driver(
  lightDriverType: number,
  color: LightDriverType,
  cw: LightDriverType,
  ww: LightDriverType,
  icChannelCount: number,
): LightDriverTypeParam {
  return Object.freeze({ lightDriverType, color, cw, ww, icChannelCount });
}

export const noLightDriver = driver(0, 'none', 'none', 'none', 0);

export const defaultLightDriver = driver(6, 'ic', 'none', 'none', 3);

/** Every combination that a controller can be set to. */
export const lightDrivers: readonly LightDriverTypeParam[] = [
  driver(1, 'none', 'pwm', 'none', 0),
  driver(2, 'none', 'ic', 'none', 1),
  driver(3, 'none', 'pwm', 'pwm', 0),
  driver(4, 'none', 'ic', 'ic', 3),
  driver(5, 'pwm', 'none', 'none', 0),
  defaultLightDriver,
  driver(7, 'pwm', 'pwm', 'none', 0),
  driver(8, 'ic', 'ic', 'none', 4),
  driver(9, 'ic', 'pwm', 'none', 3),
  driver(10, 'pwm', 'pwm', 'pwm', 0),
  driver(11, 'ic', 'ic', 'ic', 6),
  driver(12, 'ic', 'pwm', 'pwm', 3),
  driver(13, 'none', 'ic', 'ic', 2),
  driver(14, 'ic', 'ic', 'ic', 5),
];

export function findLightDriverTypeParam(
  id: number,
  fallback: LightDriverTypeParam,
): LightDriverTypeParam {
  return lightDrivers.find((entry) => entry.lightDriverType === id) ?? fallback;
}
