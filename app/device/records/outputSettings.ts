import {
  type ColorChannelOrder,
  colorChannelOrderCode,
  findColorChannelOrder,
} from './ColorChannelOrder';

/** How a light comes on and goes out. */
export interface OnOffEffect {
  mode: number;
  speed: number;
  length: number;
}

/**
 * Controllers with two outputs report them as one port. The settings of each output follow the port's other details:
 * the orders of colors of both in one byte, then the bytes of each output's effect.
 */
const ORDERS = 2;
const EFFECTS = [3, 6];
const LENGTH = 9;

const indexOf = (output: number) => (output === 2 ? 1 : 0);

const filled = (extra: readonly number[] = []) => [
  ...extra,
  ...Array.from({ length: Math.max(LENGTH - extra.length, 0) }, () => 0),
];

export function orderOfOutput(
  extra: readonly number[] | undefined,
  output: number,
): ColorChannelOrder {
  const orders = filled(extra)[ORDERS] ?? 0;
  return findColorChannelOrder((orders >> (4 * indexOf(output))) & 0xf);
}

export function withOrderOfOutput(
  extra: readonly number[] | undefined,
  output: number,
  order: ColorChannelOrder,
): number[] {
  const bytes = filled(extra);
  const shift = 4 * indexOf(output);
  const others = (bytes[ORDERS] ?? 0) & ~(0xf << shift);
  return bytes.with(ORDERS, others | (colorChannelOrderCode(order) << shift));
}

export function onOffEffectOfOutput(
  extra: readonly number[] | undefined,
  output: number,
): OnOffEffect {
  const [mode = 0, speed = 0, length = 0] = filled(extra).slice(EFFECTS[indexOf(output)]);
  return { mode, speed, length };
}

export function withOnOffEffectOfOutput(
  extra: readonly number[] | undefined,
  output: number,
  { mode, speed, length }: OnOffEffect,
): number[] {
  const bytes = filled(extra);
  bytes.splice(EFFECTS[indexOf(output)] as number, 3, mode, speed, length);
  return bytes;
}
