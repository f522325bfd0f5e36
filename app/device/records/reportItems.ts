/*
 * Turns the items of a controller's report into a record, and a record back into items. Reading
 * fills one draft in place, so order counts: additions to lights need the lights of their port to
 * be there, and settingsFor sees just what has been read so far. Writing gives lists of bytes, and
 * no list at all where the record has nothing to tell. Families share the general codecs and get
 * their light codecs from lightItems. Ports up to 0xff and the larger ones of sub-devices live in
 * the same map, but are written by different items.
 */
import type { ByteReader } from '../../base/ByteReader';
import { ByteWriter } from '../../base/ByteWriter';
import { BLACK } from '../../base/color';
import { counted, decode, encode, fixedText, type Layout, sequence, u16 } from '../../base/layout';
import type { DeviceModel } from '../catalogue/DeviceModel';
import type { DeviceVCT } from '../enumerations';
import { subDevicePort } from '../protocol';
import { compoundDeviceLayout } from './CompoundDeviceConfig';
import type { DeviceConfigData } from './DeviceConfigData';
import { ledPanelLayoutLayout } from './LedPanelLayoutConfig';
import { OWN_GRADIENT } from './Lfx';
import type { LightsConfigData } from './LightsConfigData';
import {
  extraLightStateLayout,
  favoritesLayout,
  type LightStateSettings,
  readLightState,
  writeLightState,
} from './lightState';
import { networkInfoLayout } from './NetworkInfo';
import type { ReportedConfig, ReportedLights } from './ReportedConfig';
import { signalTriggerLayout } from './SignalTrigger';
import { systemInfoLayout } from './SystemInfo';
import { resolveSoundSource } from './soundSource';
import { timingLayout } from './TimingConfig';

/** A record on its way from the report. */
export interface Draft {
  /**
   * The reference is fixed, but codecs change the object behind it.
   */
  readonly config: ReportedConfig;
  readonly model: DeviceModel;
}

/**
 * Reading adds to the draft and returns nothing. In writing, each inner list is the data of one
 * item, so an empty outer list leaves the item out.
 */
export interface ItemCodec {
  read(draft: Draft, reader: ByteReader): void;
  /** The data of as many items as the record needs. */
  write(config: DeviceConfigData): number[][];
}

export type ReportItems = Readonly<Partial<Record<DeviceVCT, ItemCodec>>>;

/** How a family tells of its lights. */
export interface LightItems {
  /** In blocks that begin by saying how a port is driven, or in shorter ones. */
  readonly headed: boolean;
  /** The controller has a single port, whatever number it reports. */
  readonly hasOnePort?: boolean;
  /** What is known of a port before its block is read. */
  readonly settingsFor?: (config: ReportedConfig) => Omit<LightStateSettings, 'headed'>;
  /** Puts right what only the shorter blocks tell in a way of their own. */
  readonly mend?: (lights: FullReportedLights) => ReportedLights;
}

export type FullReportedLights = ReturnType<typeof readLightState>;

export const versionLayout = sequence({ version: u16, versionName: fixedText(8) });

/** What most controllers report, and how. */
export const reportItems: ReportItems = {
  ...lightItems({ headed: true }),
  baseInfo: {
    // The two fields land directly on the config, not in an object of their own, which is why
    // writing can encode the config itself.
    read: ({ config }, reader) => void Object.assign(config, versionLayout.read(reader)),
    write: (config) => [encode(versionLayout, config)],
  },
  extra: {
    read({ config }, reader) {
      config.extra = [...reader.rest()];
    },
    // An empty list is still truthy and makes one item without data.
    write: ({ extra }) => (extra ? [extra] : []),
  },
  timmingTask: {
    read({ config }, reader) {
      // The bytes are taken before decoding, so that they are still at hand if decoding fails.
      const data = reader.rest();
      try {
        // Without a list of timers, the optional call skips its argument too, and nothing is
        // decoded.
        config.timingTasks?.push(decode(timingLayout, data));
      } catch (error) {
        // Keeps the first byte of a timer that can't be decoded, or nothing if there is no data.
        // freeTimerId counts these numbers as taken, so a new timer doesn't get the place of an
        // unread one. The error still goes on to the caller.
        config.unreadTimers?.push(...data.subarray(0, 1));
        throw error;
      }
    },
    // One item per timer: three timers give three lists, none gives none.
    write: ({ timingTasks }) => timingTasks.map((timer) => encode(timingLayout, timer)),
  },
  networkInfo: field('networkInfo', networkInfoLayout),
  compoundDevice: field('compoundDevice', compoundDeviceLayout),
  sysInfo: {
    read({ config }, reader) {
      config.systemInfo = systemInfoLayout.read(reader);
    },
    write: ({ systemInfo }) => (systemInfo ? [encode(systemInfoLayout, systemInfo)] : []),
  },
  triggers: field('triggers', counted(signalTriggerLayout)),
  ledPanelLayoutConfig: field('ledPanelLayout', ledPanelLayoutLayout),
};

/** An item that is one field of the record. */
function field<Name extends keyof DeviceConfigData>(
  name: Name,
  layout: Layout<NonNullable<DeviceConfigData[Name]>>,
): ItemCodec {
  return {
    read({ config }, reader) {
      // Read before anything is assigned: if the layout throws, the field keeps what it had.
      const value = layout.read(reader);
      Object.assign(config, { [name]: value });
    },
    write(config) {
      const value = config[name];
      // Only null and undefined leave the item out. An empty list of triggers is still encoded,
      // which tells that there are none.
      return value === undefined || value === null ? [] : [encode(layout, value)];
    },
  };
}

/** All items that tell of lights: those of a port, what newer firmware adds to them, sub-devices. */
export function lightItems({
  headed,
  hasOnePort = false,
  settingsFor,
  mend = (lights) => lights,
}: LightItems): ReportItems {
  const readPort = (reader: ByteReader) => {
    // Port 0 counts as port 1. The byte has to be read even when there is just one port, or the
    // block behind it would start one byte early: a reported 3 is then read and becomes 1.
    const port = reader.u8() || 1;
    return hasOnePort ? 1 : port;
  };

  function readLights({ config, model }: Draft, reader: ByteReader, isHeaded: boolean) {
    const lights = readLightState(reader, { headed: isHeaded, ...settingsFor?.(config) });
    // A source that the model lacks is replaced by one that it has. If phoneMicrophone is reported
    // and the model has only the other two, the result is inbuiltMicrophone; if it has none, the
    // reported one stays.
    lights.soundSourceType = resolveSoundSource(model, lights.soundSourceType);
    return isHeaded ? lights : mend(lights);
  }

  /** Whichever form a controller has chosen can be read; one is written. */
  const lightState = (isHeaded: boolean): ItemCodec => ({
    read(draft, reader) {
      const port = readPort(reader);
      // Replaces all that was known of the port, including earlier additions, so these have to
      // come after the lights.
      draft.config.ports.set(port, readLights(draft, reader, isHeaded));
    },
    // Only the form that the family uses gives items; the other one gives none, or the lights
    // would be told twice.
    write: ({ ports }) =>
      isHeaded === headed
        ? [...ports]
            .filter(([port]) => port <= 0xff)
            .map(([port, lights]) => blockOf(new ByteWriter().u8(port), lights, isHeaded))
        : [],
  });

  /** Adds to the lights of a port which an earlier item has brought. */
  function addition<T>(
    layout: Layout<T>,
    add: (lights: ReportedLights, value: T) => void,
    addedTo: (lights: LightsConfigData) => T | undefined,
  ): ItemCodec {
    return {
      read({ config }, reader) {
        // The port is read first, as it precedes the data. If no lights are known for it, the item
        // is passed over without an error.
        const lights = config.ports.get(readPort(reader));
        if (lights) add(lights, layout.read(reader));
      },
      write: ({ ports }) =>
        [...ports].flatMap(([port, lights]) => {
          const value = addedTo(lights);
          // Larger ports don't fit into the single byte in front. An empty list of favorites is
          // truthy, so it is written.
          return port > 0xff || !value ? [] : [[port, ...encode(layout, value)]];
        }),
    };
  }

  return {
    lightEffect: lightState(false),
    lightStateDU: lightState(true),
    wrappedLfx: {
      read(draft, reader) {
        const address = reader.u16();
        // Joins the address and the port on that sub-device into one key of the map. Writing puts
        // this key out as a single 24-bit number, in the place of the 16 and 8 bits read here.
        const port = subDevicePort(address, reader.u8() || 1);
        draft.config.ports.set(port, readLights(draft, reader, true));
      },
      write: ({ ports }) =>
        [...ports]
          .filter(([port]) => port > 0xff)
          .map(([port, lights]) => blockOf(new ByteWriter().u24(port), lights, true)),
    },
    extraLightState: addition(
      extraLightStateLayout,
      (lights, { lfxDurationInLoop, ...colors }) => {
        // The duration belongs to the lights themselves, the colors and the gradient to their
        // effect.
        lights.lfxDurationInLoop = lfxDurationInLoop;
        Object.assign(lights.lfx, colors);
      },
      ({ lfxDurationInLoop, lfx: { secondary, tertiaryColor, gradientId, gradient } }) => {
        // With none of the four set, there is no item. One is enough, and 0 counts as set: a
        // gradientId of 0 alone gives an item with two blacks, that id and an empty gradient.
        if ((secondary ?? tertiaryColor ?? gradientId ?? gradient) === undefined) return undefined;
        return {
          lfxDurationInLoop,
          secondary: secondary ?? BLACK,
          tertiaryColor: tertiaryColor ?? BLACK,
          gradientId: gradientId ?? OWN_GRADIENT,
          gradient: gradient ?? [],
        };
      },
    ),
    favoriteLfx: addition(
      favoritesLayout,
      (lights, favorites) => {
        lights.favLfxModeIds = favorites;
      },
      (lights) => lights.favLfxModeIds,
    ),
  };
}

/**
 * The writer already holds the port, in one byte or three, and the lights are appended to it.
 */
function blockOf(writer: ByteWriter, lights: LightsConfigData, headed: boolean): number[] {
  writeLightState(writer, lights, { headed });
  return writer.toList();
}
