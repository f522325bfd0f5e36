/*
 * Reads the report of a controller into a config, and writes a config back as report items. While
 * reading, the items fill in port 1 and the behavior, and settle then goes over the ports once
 * more. The item baseInfo replaces port 1 as a whole and names the driver that the light items are
 * read with, so it has to come before them. Extra bytes that have no meaning here are kept as they
 * came, and are written back unchanged.
 */
import { hexOf } from '../../base/digits';
import { clamp } from '../../base/interpolation';
import { decode, encode, flag, mapped, member, sequence, u8, u16 } from '../../base/layout';
import { logDebug } from '../../base/log';
import { DeviceStartupState, FunToggleSwitch } from '../enumerations';
import { type ColorChannelOrder, findColorChannelOrder } from '../records/ColorChannelOrder';
import { itemReport } from '../records/itemReport';
import type { DiyLfxSegment } from '../records/Lfx';
import { defaultLightBehavior } from '../records/LightBehavior';
import {
  findLightDriverTypeParam,
  type LightDriverTypeParam,
  noLightDriver,
  profileChannelType,
} from '../records/LightDriverTypeParam';
import { defaultLightsConfig, type FavLfxModeId } from '../records/LightsConfigData';
import { driverByteLayout, type PortDriver } from '../records/lightState';
import { musicConfigLayout } from '../records/MusicConfig';
import type { ReportedLights } from '../records/ReportedConfig';
import { type FullReportedLights, lightItems, versionLayout } from '../records/reportItems';

/** Stands behind the version, and says once how the light is driven. */
const detailsLayout = sequence({
  driver: driverByteLayout,
  onOffLfxMode: u8,
  onOffLfxSpeed: mapped(
    u8,
    (speed) => clamp(speed, 1, 3),
    (speed) => speed,
  ),
  onOffLfxLength: u16,
  isWhiteLightCoexistWithRGB: flag,
  powerOnState: member(DeviceStartupState, 'keepLast'),
});

/**
 * Covers just the first two bytes of the extra item.
 */
const extraLayout = sequence({
  soundTrigger: member(FunToggleSwitch, 'disable'),
  hasFavorites: flag,
});

export const tarnelReport = itemReport({
  // Without a known last driver, number 1 is looked up; noLightDriver is the fallback of that
  // search.
  assume({ lastDriver = 1 }) {
    const lightsDriverType = findLightDriverTypeParam(lastDriver, noLightDriver);
    const lights = { ...defaultLightsConfig(), lightsDriverType };
    return { version: 300, ports: new Map([[1, lights]]), behavior: defaultLightBehavior() };
  },
  begin: () => ({ behavior: {} }),
  // In place of the usual step, which takes the version from a processor: here the report has one
  // for the whole controller.
  settle({ ports }) {
    // Segments that were read lose their places, as those that are saved do, so the two can be
    // compared.
    for (const { lfx } of ports.values()) {
      if (lfx?.diy) lfx.diy.segments = sideBySide(lfx.diy.segments);
    }
  },
  items: {
    ...lightItems({
      headed: false,
      hasOnePort: true,
      // The driver is what baseInfo has put on port 1, and undefined as long as that item hasn't
      // been read.
      settingsFor: ({ ports }) => ({
        driver: ports.get(1) as PortDriver | undefined,
        findOrder,
      }),
      mend: mendLights,
    }),
    baseInfo: {
      read({ config }, reader) {
        Object.assign(config, versionLayout.read(reader));
        // The layout holds two kinds of things: the driver and the flag for white belong to the
        // port, the rest to the behavior.
        const { driver, isWhiteLightCoexistWithRGB, ...details } = detailsLayout.read(reader);
        config.behavior = { ...config.behavior, ...details };
        // Whatever port 1 held before is lost here. The empty lfx is there for the light items to
        // fill.
        config.ports.set(1, { ...driver, isWhiteLightCoexistWithRGB, lfx: {} });
      },
      write(config) {
        const lights = config.ports.get(1) ?? defaultLightsConfig();
        // Later spreads win: defaults, then the known behavior, then the lights, which bring the
        // flag for white. As driver the whole lights object is passed, since the fields of the
        // driver stand directly in it.
        const details = {
          ...defaultLightBehavior(),
          ...config.behavior,
          ...lights,
          driver: lights,
        };
        return [[...encode(versionLayout, config), ...encode(detailsLayout, details)]];
      },
    },
    customMusic: {
      read({ config }, reader) {
        // Kept in a variable because the bytes are needed twice, for the log and for decoding.
        const bytes = reader.rest();
        logDebug('adv music data', `bytes: [${Array.from(bytes, (byte) => hexOf([byte])).join()}]`);
        config.behavior = { ...config.behavior, musicConfig: decode(musicConfigLayout, bytes) };
      },
      // Without a behavior no packet is written at all.
      write: ({ behavior }) => (behavior ? [encode(musicConfigLayout, behavior.musicConfig)] : []),
    },
    extra: {
      read({ config }, reader) {
        config.extra = [...reader.rest()];
        // The two zeros let an empty or one-byte item be decoded: [1] is read as [1, 0, 0]. They
        // go into a copy, so config.extra keeps its true length.
        const details = decode(extraLayout, [...config.extra, 0, 0]);
        config.behavior = { ...config.behavior, ...details };
      },
      // The first two bytes are made from the behavior, so a changed setting replaces the old
      // byte. With extra [1, 0, 7, 8], the 7 and 8 follow as they were.
      write: ({ extra = [], behavior }) =>
        behavior ? [[...encode(extraLayout, behavior), ...extra.slice(2)]] : [],
    },
  },
});

/**
 * These lights number the orders of colors alike, whatever channels they have. The orders of white keep their own
 * numbers.
 */
function findOrder(code: number, driver: LightDriverTypeParam): ColorChannelOrder {
  // Codes 120 to 127 are orders of white on any driver. Below 120 the code is looked up for the
  // type of the driver, and from 128 on, 0 is looked up instead.
  if (code >= 120 && code <= 127) return findColorChannelOrder(code, 'cw');
  const type = profileChannelType(driver);
  return findColorChannelOrder(code < 120 ? code : 0, type, type === 'cw' ? 'cw' : 'rgb');
}

/**
 * A white brightness of 0 becomes 0.01, so it can't pass for switched off. A direction other than
 * 'backward', a missing one included, becomes 'forward'.
 */
function mendLights({ lfx, ...lights }: FullReportedLights): ReportedLights {
  return {
    ...lights,
    lfx: {
      ...lfx,
      whiteLightBrightness: Math.max(lfx.whiteLightBrightness, 0.01),
      direction: lfx.direction === 'backward' ? 'backward' : 'forward',
    },
    favLfxModeIds: withoutRepeats(lights.favLfxModeIds),
  };
}

/**
 * These lights know only how long segments are. With their places, strips of one group would seem
 * to differ, since not all of them report any.
 */
export const sideBySide = (segments: readonly DiyLfxSegment[]): DiyLfxSegment[] =>
  segments.map((segment) => ({ ...segment, position: undefined }));

/**
 * The key joins type and number, so equal numbers of different types stay apart. A Map keeps a
 * repeated key at its first place: A, B, A becomes A, B. The favIds are then counted anew from 0.
 */
function withoutRepeats(favorites: readonly FavLfxModeId[]): FavLfxModeId[] {
  const effects = new Map(
    favorites.map(({ lfxMode }) => [`${lfxMode.modeType} ${lfxMode.modeId}`, lfxMode]),
  );
  return [...effects.values()].map((lfxMode, favId) => ({ favId, lfxMode }));
}
