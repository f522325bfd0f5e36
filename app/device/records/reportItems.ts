import type { ByteReader } from '../../base/ByteReader';
import { ByteWriter } from '../../base/ByteWriter';
import {
  counted,
  decode,
  encode,
  fixedText,
  flag,
  type Layout,
  mapped,
  member,
  sequence,
  u8,
  u16,
} from '../../base/layout';
import { logDebug } from '../../shell/log';
import type { DeviceModel } from '../catalogue/DeviceModel';
import { DeviceStartupState, type DeviceVCT, FunToggleSwitch } from '../enumerations';
import { subDevicePort } from '../protocol';
import { type ColorChannelOrder, findColorChannelOrder } from './ColorChannelOrder';
import { compoundDeviceLayout } from './CompoundDeviceConfig';
import type { DeviceConfigData } from './DeviceConfigData';
import { ledPanelLayoutLayout } from './LedPanelLayoutConfig';
import { type LightDriverTypeParam, profileChannelType } from './LightDriverTypeParam';
import type { FavLfxModeId, LightsConfigData } from './LightsConfigData';
import {
  driverByteLayout,
  extraLightStateLayout,
  favoritesLayout,
  type PortDriver,
  readLightState,
  writeLightState,
} from './lightState';
import { musicConfigLayout } from './MusicConfig';
import { networkInfoLayout } from './NetworkInfo';
import { decodeRemoteControlExtra, encodeRemoteControlExtra } from './RemoteControlExtra';
import type { ReportedConfig, ReportedLights } from './ReportedConfig';
import { recordText } from './recordText';
import { signalTriggerLayout } from './SignalTrigger';
import { systemInfoLayout } from './SystemInfo';
import { resolveSoundSource } from './soundSource';
import { timingLayout } from './TimingConfig';

/** Families use some items in ways of their own. */
export type ItemForm = 'common' | 'tarnel' | 'remoteControl';

/** A record on its way from the report. */
export interface Draft {
  readonly config: ReportedConfig;
  readonly form: ItemForm;
  readonly model: DeviceModel;
}

export interface ItemCodec {
  read(draft: Draft, reader: ByteReader): void;
  /** The data of as many items as the record needs. */
  write(config: DeviceConfigData, form: ItemForm): number[][];
}

export const reportItems: Partial<Record<DeviceVCT, ItemCodec>> = {
  baseInfo: baseInfo(),
  lightEffect: lightState({ headed: false }),
  lightStateDU: lightState({ headed: true }),
  timmingTask: {
    read: ({ config }, reader) => void config.timingTasks?.push(timingLayout.read(reader)),
    write: ({ timingTasks }) => timingTasks.map((timer) => encode(timingLayout, timer)),
  },
  customMusic: {
    read({ config: { tarnel } }, reader) {
      if (tarnel) tarnel.musicConfig = musicConfigLayout.read(reader);
    },
    write: ({ tarnel }) => (tarnel ? [encode(musicConfigLayout, tarnel.musicConfig)] : []),
  },
  networkInfo: field('networkInfo', networkInfoLayout, (info) => {
    // The built app, whose log nobody reads, goes without the text forms of records.
    if (import.meta.env.DEV) {
      logDebug('Report', `deviceNetworkInfo: ${recordText('NetworkInfo', info)}`);
    }
  }),
  extra: extra(),
  wrappedLfx: {
    read(draft, reader) {
      const address = reader.u16();
      const port = subDevicePort(address, reader.u8() || 1);
      draft.config.ports.set(port, readLights(draft, reader, true));
    },
    write: ({ ports }) =>
      [...ports]
        .filter(([port]) => port > 0xff)
        .map(([port, lights]) => {
          const writer = new ByteWriter().u24(port);
          writeLightState(writer, lights, { headed: true });
          return writer.toList();
        }),
  },
  compoundDevice: field('compoundDevice', compoundDeviceLayout),
  sysInfo: field('systemInfo', systemInfoLayout),
  triggers: field('triggers', counted(signalTriggerLayout)),
  extraLightState: addition(
    extraLightStateLayout,
    (lights, { lfxDurationInLoop, ...colors }) => {
      lights.lfxDurationInLoop = lfxDurationInLoop;
      Object.assign(lights.lfx, colors);
    },
    ({ lfxDurationInLoop, lfx: { secondary, tertiaryColor, gradientId, gradient } }) =>
      secondary !== undefined &&
      tertiaryColor !== undefined &&
      gradientId !== undefined &&
      gradient && { lfxDurationInLoop, secondary, tertiaryColor, gradientId, gradient },
  ),
  favoriteLfx: addition(
    favoritesLayout,
    (lights, favorites) => {
      lights.favLfxModeIds = favorites;
    },
    (lights) => lights.favLfxModeIds,
  ),
  ledPanelLayoutConfig: field('ledPanelLayout', ledPanelLayoutLayout),
};

/** An item that is one field of the record. */
function field<Name extends keyof DeviceConfigData>(
  name: Name,
  layout: Layout<NonNullable<DeviceConfigData[Name]>>,
  log?: (value: NonNullable<DeviceConfigData[Name]>) => void,
): ItemCodec {
  return {
    read({ config }, reader) {
      const value = layout.read(reader);
      log?.(value);
      Object.assign(config, { [name]: value });
    },
    write(config) {
      const value = config[name];
      return value === undefined || value === null ? [] : [encode(layout, value)];
    },
  };
}

/** An item that adds to the lights of a port which an earlier item has brought. */
function addition<T>(
  layout: Layout<T>,
  add: (lights: ReportedLights, value: T) => void,
  addedTo: (lights: LightsConfigData) => T | undefined | false,
): ItemCodec {
  return {
    read({ config, form }, reader) {
      const lights = config.ports.get(readPort(reader, form));
      if (lights) add(lights, layout.read(reader));
    },
    write: ({ ports }) =>
      [...ports].flatMap(([port, lights]) => {
        const value = addedTo(lights);
        return port > 0xff || !value ? [] : [[port, ...encode(layout, value)]];
      }),
  };
}

/** Controllers with a single port number it as they like; tarnel controllers never have more. */
function readPort(reader: ByteReader, form: ItemForm): number {
  const port = reader.u8() || 1;
  return form === 'tarnel' ? 1 : port;
}

function baseInfo(): ItemCodec {
  const versionLayout = sequence({ version: u16, versionName: fixedText(8) });
  const tarnelLayout = sequence({
    driver: driverByteLayout,
    onOffLfxMode: u8,
    onOffLfxSpeed: mapped(
      u8,
      (speed) => Math.min(Math.max(speed, 1), 3),
      (speed) => speed,
    ),
    onOffLfxLength: u16,
    isWhiteLightCoexistWithRGB: flag,
    powerOnState: member(DeviceStartupState, 'keepLast'),
  });
  return {
    read({ config }, reader) {
      Object.assign(config, versionLayout.read(reader));
      if (!config.tarnel) return;
      const { driver, isWhiteLightCoexistWithRGB, ...details } = tarnelLayout.read(reader);
      Object.assign(config.tarnel, details);
      config.ports.set(1, { ...driver, isWhiteLightCoexistWithRGB, lfx: {} });
    },
    write(config) {
      const version = encode(versionLayout, config);
      const lights = config.ports.get(1);
      if (!config.tarnel || !lights) return [version];
      const details = { ...config.tarnel, ...lights, driver: lights };
      return [[...version, ...encode(tarnelLayout, details)]];
    },
  };
}

function lightState({ headed }: { headed: boolean }): ItemCodec {
  return {
    read(draft, reader) {
      const port = readPort(reader, draft.form);
      const lights = readLights(draft, reader, headed);
      draft.config.ports.set(
        port,
        draft.form === 'tarnel' && !headed ? tarnelLights(lights) : lights,
      );
    },
    write({ ports }, form) {
      if (headed === (form === 'tarnel')) return [];
      return [...ports]
        .filter(([port]) => port <= 0xff)
        .map(([port, lights]) => {
          const writer = new ByteWriter().u8(port);
          writeLightState(writer, lights, { headed });
          return writer.toList();
        });
    },
  };
}

function readLights({ config, form, model }: Draft, reader: ByteReader, headed: boolean) {
  // Tarnel controllers say how they drive their light once, before any item of its state.
  const driver = config.ports.get(1) as PortDriver | undefined;
  const settings = form === 'tarnel' ? { driver, findOrder: findTarnelOrder } : {};
  const lights = readLightState(reader, { headed, ...settings });
  lights.soundSourceType = resolveSoundSource(model, lights.soundSourceType);
  return lights;
}

/** Tarnel controllers number the orders of every color light alike; those of white stay. */
function findTarnelOrder(code: number, driver: LightDriverTypeParam): ColorChannelOrder {
  if (code >= 120 && code <= 127) return findColorChannelOrder(code, 'cw');
  const type = profileChannelType(driver);
  return findColorChannelOrder(code < 120 ? code : 0, type, type === 'cw' ? 'cw' : 'rgb');
}

function tarnelLights({ lfx, ...lights }: ReturnType<typeof readLights>): ReportedLights {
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

function withoutRepeats(favorites: readonly FavLfxModeId[]): FavLfxModeId[] {
  const effects = new Map(
    favorites.map(({ lfxMode }) => [`${lfxMode.modeType} ${lfxMode.modeId}`, lfxMode]),
  );
  return [...effects.values()].map((lfxMode, favId) => ({ favId, lfxMode }));
}

/** Bytes whose meaning differs from family to family. */
function extra(): ItemCodec {
  const tarnelLayout = sequence({
    soundTrigger: member(FunToggleSwitch, 'disable'),
    hasFavorites: flag,
  });
  return {
    read({ config, form }, reader) {
      const bytes = [...reader.rest()];
      config.extra = bytes;
      if (form === 'remoteControl') config.remoteControl = decodeRemoteControlExtra(bytes);
      if (config.tarnel) Object.assign(config.tarnel, decode(tarnelLayout, [...bytes, 0, 0]));
    },
    write({ extra: bytes, tarnel, remoteControl }) {
      if (remoteControl) return [encodeRemoteControlExtra(remoteControl)];
      if (tarnel) return [[...encode(tarnelLayout, tarnel), ...(bytes?.slice(2) ?? [])]];
      return bytes ? [bytes] : [];
    },
  };
}
