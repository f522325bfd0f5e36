import { ByteReader } from '../../base/ByteReader';
import { encode, opaqueColor } from '../../base/layout';
import { portBits } from '../protocol';
import { colorChannelOrderCode, findColorChannelOrder } from './ColorChannelOrder';
import { defaultDeviceConfig } from './DeviceConfigData';
import { defaultLightsConfig, type LfxModeKey, type LightsConfigData } from './LightsConfigData';
import type { ReportedLights } from './ReportedConfig';
import type { ReportForm } from './ReportForm';

/** How the first generations of controllers report a channel: where its values stand. */
export interface ChannelBlock {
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
  readonly firstWhite?: number;
  readonly firstMusic: number;
}

/** Reports that begin with a fixed block for each channel. */
export function channelReport(block: ChannelBlock, channelCount: number): ReportForm {
  const ports = portBits.slice(0, channelCount);
  return {
    assume: () => defaultDeviceConfig(channelCount),
    read(answer) {
      const reader = new ByteReader(answer);
      const channels = ports.map((port): [number, ReportedLights] => [
        port,
        readChannel(reader.bytes(block.length), block),
      ]);
      return { ports: new Map(channels) };
    },
    write: (config) =>
      Uint8Array.from(
        ports.flatMap((port) =>
          channelBytes(config.ports.get(port) ?? defaultLightsConfig(), block),
        ),
      ),
  };
}

function readChannel(bytes: Uint8Array, block: ChannelBlock): ReportedLights {
  const at = (index: number) => bytes[index] as number;
  const color = opaqueColor.read(new ByteReader(bytes.subarray(block.color)));
  return {
    isLightOn: at(block.power) === 1,
    colorChannelOrder: findColorChannelOrder(at(block.order)),
    lfx: {
      ...effectOf(at(block.effect), block),
      brightness: at(block.brightness) / 255,
      speed: at(block.speed),
      solidColor: color,
      color,
    },
  };
}

function effectOf(effect: number, block: ChannelBlock): LfxModeKey {
  const { solidColor, white, firstWhite = block.firstMusic, firstMusic } = block;
  if (effect === solidColor) return { modeType: 'solidColor', modeId: 1 };
  if (effect === white) return { modeType: 'solidColorW', modeId: 1 };
  if (effect >= firstMusic) return { modeType: 'rhythm', modeId: effect };
  return { modeType: effect >= firstWhite ? 'regularW' : 'regular', modeId: effect };
}

function channelBytes(
  { isLightOn, colorChannelOrder, lfx }: LightsConfigData,
  block: ChannelBlock,
) {
  const bytes = new Array<number>(block.length).fill(0);
  bytes[block.power] = Number(isLightOn);
  bytes[block.effect] = effectCode(lfx, block);
  bytes[block.order] = colorChannelOrderCode(colorChannelOrder);
  bytes[block.brightness] = Math.round(lfx.brightness * 255);
  bytes[block.speed] = lfx.speed;
  bytes.splice(block.color, 3, ...encode(opaqueColor, lfx.solidColor));
  return bytes;
}

/** The number that stands for an effect on the wire. */
export function effectCode(
  { modeType, modeId }: LfxModeKey,
  { solidColor, white }: ChannelBlock,
): number {
  if (modeType === 'solidColor') return solidColor;
  return modeType === 'solidColorW' ? (white ?? 1) : modeId;
}
