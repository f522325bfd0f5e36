import type { ColorChannelType, LightDriverType } from '../enumerations';
import { type ColorChannelOrder, colorChannelOrderCode } from './ColorChannelOrder';

/** How a port drives its color channels, its cold white and its warm white. */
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

/** The kind of color channel orders that controllers number for a driver. */
export function channelTypeOfDriver({ color, cw, ww }: LightDriverTypeParam): ColorChannelType {
  const hasColor = color !== 'none';
  if (cw === 'none') return 'rgb';
  if (ww === 'none') return hasColor ? 'rgbw' : 'w';
  return hasColor ? 'rgbcw' : 'cw';
}

/**
 * The kind of light that the pages of most strips offer for a driver. Unlike above, white counts only
 * where it is driven like the colors.
 */
export function profileChannelType(driver: LightDriverTypeParam): ColorChannelType {
  const { lightDriverType, color, cw, ww } = driver;
  if (color !== 'none' && cw !== 'none' && ww !== 'none') return 'rgbcw';
  if (color !== 'none' && cw === color && ww === 'none') return 'rgbw';
  const isPwmWhite = color === 'none' && cw === 'pwm' && ww === 'pwm';
  return isPwmWhite || lightDriverType === 13 ? 'cw' : 'rgb';
}

/**
 * Some pixel chips come in two kinds that differ only in how many channels a pixel has. A
 * controller may report either; the order in which its channels are wired tells which it is.
 */
export function reconcileDriverVariant(
  driver: LightDriverTypeParam,
  order: ColorChannelOrder,
): LightDriverTypeParam {
  const code = colorChannelOrderCode(order);
  const variant = (id: number) => findLightDriverTypeParam(id, driver);
  switch (driver.lightDriverType) {
    case 13:
      return code >= 122 && code <= 127 ? variant(4) : driver;
    case 4:
      return code === 120 || code === 121 ? variant(13) : driver;
    case 11:
      return code <= 119 ? variant(14) : driver;
    case 14:
      return code >= 128 ? variant(11) : driver;
    default:
      return driver;
  }
}
