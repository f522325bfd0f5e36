import { ByteReader } from '../../base/ByteReader';
import { opaqueColor } from '../../base/layout';
import type { ChannelProtocol } from '../command/channelProtocols';
import { portBits } from '../protocol';
import { findColorChannelOrder } from './ColorChannelOrder';
import { type DeviceConfigData, defaultDeviceConfig } from './DeviceConfigData';
import { defaultLightsConfig, type LfxModeKey, type LightsConfigData } from './LightsConfigData';

/** How the first generations of controllers report a channel: one fixed block each. */
interface ChannelBlock {
  /** Of the bytes that are always there. */
  readonly length: number;
  readonly power: number;
  readonly effect: number;
  readonly order: number;
  readonly brightness: number;
  readonly speed: number;
  readonly color: number;
  /** Numbers of effects that mean something else than a built-in one. */
  readonly solidColor: number;
  readonly white?: number;
  readonly firstRhythm: number;
}

const melkar: ChannelBlock = {
  length: 11,
  power: 0,
  effect: 1,
  order: 2,
  brightness: 3,
  speed: 4,
  color: 7,
  solidColor: 25,
  firstRhythm: 101,
};

const blocks: Readonly<Record<ChannelProtocol['name'], ChannelBlock>> = {
  melkar,
  multiChannel: { ...melkar, color: 8 },
  pirrel: {
    length: 12,
    power: 0,
    brightness: 1,
    speed: 2,
    order: 3,
    effect: 4,
    color: 6,
    solidColor: 99,
    white: 204,
    firstRhythm: 101,
  },
  sennik: {
    length: 13,
    power: 0,
    effect: 2,
    order: 3,
    brightness: 4,
    speed: 5,
    color: 7,
    solidColor: 190,
    white: 191,
    firstRhythm: 201,
  },
};

/** Reads what the channels show. */
export function decodeChannelReport(
  report: Uint8Array,
  { name, channelCount }: ChannelProtocol,
): DeviceConfigData {
  const reader = new ByteReader(report);
  const block = blocks[name];
  const channels = portBits
    .slice(0, channelCount)
    .map((port): [number, LightsConfigData] => [
      port,
      readChannel(reader.bytes(block.length), block),
    ]);
  return { ...defaultDeviceConfig(), ports: new Map(channels) };
}

function readChannel(bytes: Uint8Array, block: ChannelBlock): LightsConfigData {
  const at = (index: number) => bytes[index] as number;
  const lights = defaultLightsConfig();
  const color = opaqueColor.read(new ByteReader(bytes.subarray(block.color)));
  return {
    ...lights,
    isLightOn: at(block.power) === 1,
    colorChannelOrder: findColorChannelOrder(at(block.order)),
    lfx: {
      ...lights.lfx,
      ...effectOf(at(block.effect), block),
      brightness: at(block.brightness) / 255,
      speed: at(block.speed),
      solidColor: color,
      color,
    },
  };
}

function effectOf(effect: number, { solidColor, white, firstRhythm }: ChannelBlock): LfxModeKey {
  if (effect === solidColor) return { modeType: 'solidColor', modeId: 1 };
  if (effect === white) return { modeType: 'solidColorW', modeId: 1 };
  return { modeType: effect >= firstRhythm ? 'rhythm' : 'regular', modeId: effect };
}
