import type { LightDriverTypeParam } from '../../app/device/records/LightDriverTypeParam';
import type { WiredChannels } from './colorOrders';

type Drive = LightDriverTypeParam['color'];

/** Colors, cold white, warm white, and how many channels a pixel has. */
const DRIVERS: Readonly<Record<number, readonly [Drive, Drive, Drive, number]>> = {
  1: ['none', 'pwm', 'none', 0],
  2: ['none', 'ic', 'none', 1],
  3: ['none', 'pwm', 'pwm', 0],
  4: ['none', 'ic', 'ic', 3],
  5: ['pwm', 'none', 'none', 0],
  6: ['ic', 'none', 'none', 3],
  7: ['pwm', 'pwm', 'none', 0],
  8: ['ic', 'ic', 'none', 4],
  9: ['ic', 'pwm', 'none', 3],
  10: ['pwm', 'pwm', 'pwm', 0],
  11: ['ic', 'ic', 'ic', 6],
  12: ['ic', 'pwm', 'pwm', 3],
  13: ['none', 'ic', 'ic', 2],
  14: ['ic', 'ic', 'ic', 5],
};

/** Nobody has told the controller yet what hangs on it. */
export const notSetUp: LightDriverTypeParam = {
  lightDriverType: 0,
  color: 'none',
  cw: 'none',
  ww: 'none',
  icChannelCount: 0,
};

/** What a port can be set to drive; nothing for numbers that no light has. */
export function driverOf(number: number): LightDriverTypeParam | undefined {
  const drives = DRIVERS[number];
  if (!drives) return undefined;
  const [color, cw, ww, icChannelCount] = drives;
  return { lightDriverType: number, color, cw, ww, icChannelCount };
}

/** Which channels a driver gives an order to. */
export function channelsOf({ color, cw, ww }: LightDriverTypeParam): WiredChannels {
  if (color === 'none') return cw === 'none' ? 'rgb' : 'cw';
  if (ww !== 'none') return 'rgbcw';
  return cw === color ? 'rgbw' : 'rgb';
}
