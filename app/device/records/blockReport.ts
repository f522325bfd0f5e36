/*
 * Translates between a fixed block of bytes and the record of a controller whose ports all play
 * the same. Reading decodes the block once, then copies its single light state to each port and
 * adds that port's own color order. Writing goes the other way: the first port's lights speak for
 * all, and only the color orders are gathered port by port.
 */
import { clamp } from '../../base/interpolation';
import {
  counted,
  decode,
  encode,
  fixedText,
  flag,
  type Layout,
  mapped,
  member,
  openSequence,
  u8,
  u16,
} from '../../base/layout';
import { OperationMode } from '../enumerations';
import {
  type ColorChannelOrder,
  colorChannelOrderCode,
  findColorChannelOrder,
} from './ColorChannelOrder';
import { type DeviceConfigData, defaultDeviceConfig } from './DeviceConfigData';
import { defaultLightsConfig, type LfxModeKey } from './LightsConfigData';
import type { ReportedConfig, ReportedLights } from './ReportedConfig';
import type { ReportForm } from './ReportForm';

const PORT_COUNT = 4;

/**
 * The code is looked up without a kind of light, unlike in channel reports, which pass one along.
 */
const orderLayout: Layout<ColorChannelOrder> = mapped(
  u8,
  (code) => findColorChannelOrder(code),
  colorChannelOrderCode,
);

interface SharedState {
  isLightOn: boolean;
  playlist: number;
  scene: number;
  brightness: number;
  speed: number;
}

interface Block extends SharedState {
  operationMode: OperationMode;
  version: number;
  versionName: string;
  /** One for each port. */
  orders: ColorChannelOrder[];
}

/**
 * Brightness is a percentage on the wire and a fraction in the record: 50 becomes 0.5, and 150 is
 * capped to 1. Speed is only clamped when read, so 0 becomes 1 and 200 becomes 10.
 */
const blockLayout = openSequence<Block>(
  {
    operationMode: member(OperationMode, 'regular'),
    isLightOn: flag,
    playlist: u8,
    scene: u8,
    brightness: mapped(
      u8,
      (percent) => Math.min(percent, 100) / 100,
      (value) => Math.round(value * 100),
    ),
    speed: mapped(
      u8,
      (speed) => clamp(speed, 1, 10),
      (speed) => speed,
    ),
    version: u16,
    versionName: fixedText(12),
    orders: counted(orderLayout),
  },
  () => ({
    operationMode: 'regular',
    isLightOn: true,
    playlist: 0,
    scene: 1,
    brightness: 1,
    speed: 10,
    version: 1,
    versionName: '1.0.0',
    orders: Array.from({ length: PORT_COUNT }, () => 'rgb'),
  }),
);

/** Art-Net nodes report one fixed block in place of typed items. */
export const blockReport: ReportForm = {
  assume: () => defaultDeviceConfig(PORT_COUNT),
  // An empty answer tells of no ports, rather than passing the fallback values of the layout off
  // as reported.
  read: (answer) => (answer.length === 0 ? { ports: new Map() } : readBlock(answer)),
  write: (config) => Uint8Array.from(blockBytes(config)),
};

function readBlock(block: Uint8Array): ReportedConfig {
  const { version, versionName, operationMode, orders, ...shared } = decode(blockLayout, block);
  // Ports are keyed by bit, not by index: four orders give ports 1, 2, 4 and 8. The length of
  // `orders` decides how many there are.
  const ports = orders.map((order, index): [number, ReportedLights] => [
    1 << index,
    lightsOf(shared, order),
  ]);
  return { version, versionName, operationMode, ports: new Map(ports) };
}

/** All ports play the same: a playlist or, without one, a single scene. */
function lightsOf(
  { isLightOn, playlist, scene, brightness, speed }: SharedState,
  colorChannelOrder: ColorChannelOrder,
): ReportedLights {
  // Playlist 0 means none. With playlist 3 and scene 7 the scene is dropped; with playlist 0 and
  // scene 7, scene 7 plays.
  const played: LfxModeKey =
    playlist === 0
      ? { modeType: 'recScene', modeId: scene }
      : { modeType: 'playlist', modeId: playlist };
  return { isLightOn, colorChannelOrder, lfx: { ...played, brightness, speed } };
}

function blockBytes(config: DeviceConfigData): number[] {
  const [lights = defaultLightsConfig()] = config.ports.values();
  const { modeType, modeId, brightness, speed } = lights.lfx;
  // The spread supplies the operation mode and the version. Orders follow the map's insertion
  // order, which has to match the port bits because reading assigns them by position.
  return encode(blockLayout, {
    ...config,
    isLightOn: lights.isLightOn,
    playlist: modeType === 'playlist' ? modeId : 0,
    scene: modeType === 'playlist' ? 0 : modeId,
    brightness,
    speed,
    orders: [...config.ports.values()].map(({ colorChannelOrder }) => colorChannelOrder),
  });
}
