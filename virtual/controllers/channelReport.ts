import { blueOf, greenOf, redOf } from '../../app/base/color';
import type { Lfx } from '../../app/device/records/Lfx';
import type { LightsConfigData } from '../../app/device/records/LightsConfigData';
import type { TimingConfig } from '../../app/device/records/TimingConfig';
import { colorOrderNumber } from '../wire/colorOrders';
import { type EffectNumbers, effectNumberOf } from './commands/channelCommands';

/** Parts of the plain blocks in which the first generations report. */

export const levelOf = (fraction: number) => Math.round(fraction * 255);

export const colorBytes = ({ solidColor }: Lfx) => [
  redOf(solidColor),
  greenOf(solidColor),
  blueOf(solidColor),
];

export const isForward = ({ direction }: Lfx) => Number(direction !== 'backward');

/** How many there are, and each with the seconds of the day at which it switches. */
export const timerBytes = (timers: readonly TimingConfig[]) => [
  timers.length,
  ...timers.flatMap(({ id, action, repeat, time, enabled }) => [
    id,
    action,
    repeat.reduce((days, day) => days | day, 0),
    time >> 16,
    (time >> 8) & 0xff,
    time & 0xff,
    Number(enabled),
  ]),
];

/** How each channel's record begins where there are several. */
export const channelHead = (port: LightsConfigData, effects: EffectNumbers) => [
  Number(port.isLightOn),
  effectNumberOf(port, effects),
  colorOrderNumber(port.colorChannelOrder),
  levelOf(port.lfx.brightness),
  port.lfx.speed,
];
