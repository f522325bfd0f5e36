import type { ByteReader } from '../../base/ByteReader';
import type { ByteWriter } from '../../base/ByteWriter';
import {
  behind,
  counted,
  flag,
  fractionByte,
  type Layout,
  mapped,
  member,
  opaqueColor,
  openSequence,
  sequence,
  u8,
} from '../../base/layout';
import { LfxDirection, LfxLoopMode, LfxMode, SoundSourceType } from '../enumerations';
import {
  type ColorChannelOrder,
  colorChannelOrderCode,
  findColorChannelOrder,
} from './ColorChannelOrder';
import { diyGradientLayout, diyLfxLayout, gradientStopLayout, type Lfx } from './Lfx';
import {
  channelTypeOfDriver,
  defaultLightDriver,
  findLightDriverTypeParam,
  type LightDriverTypeParam,
  noLightDriver,
} from './LightDriverTypeParam';
import type { FavLfxModeId, LfxModeKey, LightsConfigData } from './LightsConfigData';

const DRIVER_EDITABLE = 0x80;

/** How a port's channels are driven, and what the user may change about it. */
export type PortDriver = Pick<
  LightsConfigData,
  'lightsDriverType' | 'changeLightsDriverTypeEnabled' | 'isWhiteLightCoexistWithRGB'
>;

export const driverByteLayout: Layout<Omit<PortDriver, 'isWhiteLightCoexistWithRGB'>> = mapped(
  u8,
  (byte) => ({
    lightsDriverType: findLightDriverTypeParam(byte & ~DRIVER_EDITABLE, noLightDriver),
    changeLightsDriverTypeEnabled: (byte & DRIVER_EDITABLE) !== 0,
  }),
  ({ lightsDriverType, changeLightsDriverTypeEnabled }) =>
    lightsDriverType.lightDriverType | (changeLightsDriverTypeEnabled ? DRIVER_EDITABLE : 0),
);

const headerLayout: Layout<PortDriver> = {
  read: (reader) => ({
    ...driverByteLayout.read(reader),
    isWhiteLightCoexistWithRGB: (reader.u8() & 1) !== 0,
  }),
  write(writer, driver) {
    driverByteLayout.write(writer, driver);
    writer.u8(Number(driver.isWhiteLightCoexistWithRGB));
  },
};

const stateLayout = sequence({
  isLightOn: flag,
  lfxLoopMode: member(LfxLoopMode, 'single'),
  order: u8,
  modeType: member(LfxMode, 'solidColor'),
  modeId: u8,
  isPlaying: flag,
  brightness: fractionByte,
  whiteLightBrightness: fractionByte,
  solidColor: opaqueColor,
  solidWhiteBri: u8,
  solidColdWhiteBri: u8,
  speed: u8,
  pixelCount: u8,
  direction: member(LfxDirection, 'backward'),
  rhythmSensitivity: u8,
  soundSourceType: member(SoundSourceType, 'inbuiltMicrophone'),
  color: opaqueColor,
  whiteBri: u8,
  coldWhiteBri: u8,
});

const modeKeyLayout: Layout<LfxModeKey> = sequence({
  modeType: member(LfxMode, 'solidColor'),
  modeId: u8,
});

/** Favorites that are numbered by their place. */
const favoriteListLayout: Layout<FavLfxModeId[]> = mapped(
  counted(modeKeyLayout),
  (keys) => keys.map((lfxMode, favId) => ({ favId, lfxMode })),
  (favorites) => favorites.map(({ lfxMode }) => lfxMode),
);

const tailLayout = openSequence(
  { diy: diyLfxLayout, diyGradientLfx: diyGradientLayout, favLfxModeIds: favoriteListLayout },
  () => ({
    diy: { modeId: 1, segments: [] },
    diyGradientLfx: { modeId: 1, gradientColors: [] },
    favLfxModeIds: [],
  }),
);

/** Blocks without a header come from controllers that know no gradients of the user's own. */
const shortTailLayout = openSequence(
  { diy: diyLfxLayout, favLfxModeIds: favoriteListLayout },
  () => ({ diy: { modeId: 1, segments: [] }, favLfxModeIds: [] }),
);

export interface LightStateSettings {
  /** Whether the block begins by saying how the port is driven. */
  headed: boolean;
  /** How the light is driven, if that is known from elsewhere. It counts for more than what the block says. */
  driver?: PortDriver | undefined;
  findOrder?: (code: number, driver: LightDriverTypeParam) => ColorChannelOrder;
}

const findOrderOfDriver = (code: number, driver: LightDriverTypeParam) =>
  findColorChannelOrder(code, channelTypeOfDriver(driver));

/** Gives what the block tells, and nothing else. */
export function readLightState(
  reader: ByteReader,
  { headed, driver, findOrder = findOrderOfDriver }: LightStateSettings,
) {
  const reported = headed ? headerLayout.read(reader) : undefined;
  const known = driver ?? reported;
  const { isLightOn, lfxLoopMode, order, soundSourceType, ...state } = stateLayout.read(reader);
  const { favLfxModeIds, ...diy } = headed
    ? withPositions(tailLayout.read(reader))
    : shortTailLayout.read(reader);
  return {
    ...known,
    isLightOn,
    lfx: {
      ...state,
      // A light that is on is never quite dark.
      brightness: Math.max(state.brightness, 0.01),
      ...diy,
    },
    lfxLoopMode,
    colorChannelOrder: findOrder(order, known?.lightsDriverType ?? defaultLightDriver),
    soundSourceType,
    favLfxModeIds,
  };
}

/** Where the segments stand is told by the stops of the gradient. */
function withPositions<Tail extends Pick<Lfx, 'diy' | 'diyGradientLfx'>>(tail: Tail): Tail {
  const { gradientColors } = tail.diyGradientLfx;
  tail.diy.segments.forEach((segment, index) => {
    segment.position = gradientColors[index]?.position ?? 0;
  });
  return tail;
}

export function writeLightState(
  writer: ByteWriter,
  lights: LightsConfigData,
  { headed }: Pick<LightStateSettings, 'headed'>,
): void {
  if (headed) headerLayout.write(writer, lights);
  const order = colorChannelOrderCode(lights.colorChannelOrder);
  stateLayout.write(writer, { ...lights, ...lights.lfx, order });
  const tail = headed ? tailLayout : shortTailLayout;
  tail.write(writer, { ...lights.lfx, favLfxModeIds: lights.favLfxModeIds });
}

/** What newer controllers add to a port's light state. */
export type ExtraLightState = Pick<LightsConfigData, 'lfxDurationInLoop'> &
  Required<{
    [Key in 'secondary' | 'tertiaryColor' | 'gradientId' | 'gradient']: NonNullable<Lfx[Key]>;
  }>;

export const extraLightStateLayout: Layout<ExtraLightState> = sequence({
  lfxDurationInLoop: u8,
  secondary: opaqueColor,
  tertiaryColor: opaqueColor,
  gradientId: behind(2, u8),
  gradient: counted(gradientStopLayout),
});

/** Favorites that carry the numbers of their slots. */
export const favoritesLayout: Layout<FavLfxModeId[]> = behind(
  1,
  counted(sequence({ favId: u8, lfxMode: modeKeyLayout })),
);
