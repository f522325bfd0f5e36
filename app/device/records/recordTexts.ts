/*
 * Writes records out as text for the log, with one function for each kind of record. A function
 * lists the fields to show in an object literal, lines makes "name: value" of each, and block or
 * closedBlock puts a name and brackets around them. Records within records are turned into text
 * first and go in as ordinary values, so their indentation isn't adapted to the place where they
 * land. The functions only return strings and keep no state.
 */
import type { DeviceModel } from '../catalogue/DeviceModel';
import {
  ColorChannelType,
  LfxDirection,
  LfxLoopMode,
  LfxMode,
  LightDriverType,
  SoundSourceType,
  WifiState,
} from '../enumerations';
import type { ArtNetConfig } from './ArtNetConfig';
import type { SubDeviceGroup } from './CompoundDeviceConfig';
import type { DiyGradientLfx, DiyLfx, GradientStop, Lfx } from './Lfx';
import type { LightDriverTypeParam } from './LightDriverTypeParam';
import { effectIn, type LfxModeKey, type LightsConfigData } from './LightsConfigData';
import type { NetworkInfo } from './NetworkInfo';
import type { PortAction } from './TimingConfig';
import type { TriggerConfig } from './TriggerConfig';

// How records stand in the log, for people and their tools: no text may change with a name of the code. They
// stand apart from the layouts, which the first page needs at once.

type Fields = Readonly<Record<string, unknown>>;

/** One field a line. */
const block = (name: string, fields: Fields): string =>
  `${name}(${lines(fields)
    .map((line) => `\n      ${line},`)
    .join('')}\n    )`;

/** The same without a comma behind the last one. */
const closedBlock = (name: string, fields: Fields): string =>
  `${name}(\n      ${lines(fields).join(',\n      ')}\n    )`;

/**
 * The keys of the object become the labels in the log, in the order in which the literal has them.
 * Where a caller uses shorthand such as { id, name }, renaming the variable would change the log
 * unless the old label stays as the key. Only null and undefined become null; false, 0 and an
 * empty string are shown as they are.
 */
const lines = (fields: Fields): string[] =>
  Object.entries(fields).map(([name, value]) => `${name}: ${value ?? null}`);

/**
 * Callers turn entries that are records into text first, as join would use their plain string
 * form.
 */
const list = (entries: readonly unknown[], separator = ', ') => `[${entries.join(separator)}]`;

const stopText = ({ position, color }: GradientStop) => `(${position}: ${color})`;

/**
 * The text brings its own four leading spaces and ends in a line break with four more, so inside
 * lfxText the comma that block adds lands on a line of its own. Segments are spelled out by field
 * here, while the template in recordText shortens them to (6, 0, 1).
 */
const diyText = ({ modeId, segments }: DiyLfx): string => {
  const each = segments.map(
    ({ pixelCount, position, color }) =>
      `DiyLfxSegment{${lines({ pixelCount, position, color }).join(', ')}}`,
  );
  return `    DiyLfx(modeId: ${modeId}, segments: ${list(each)})\n    `;
};

const diyGradientText = ({ modeId, gradientColors }: DiyGradientLfx) =>
  `    DiyGradientLfx(modeId: ${modeId}, gradientColors: ${list(gradientColors.map(stopText))})\n    `;

/**
 * Enumerations go through textOf and nested effects through their own functions, as lines would
 * only show the bare value or [object Object]. A missing gradient passes through && and is logged
 * as null, whereas an empty one gives [].
 */
export const lfxText = (lfx: Readonly<Lfx>): string =>
  block('Lfx', {
    isPlaying: lfx.isPlaying,
    brightness: lfx.brightness,
    whiteLightBrightness: lfx.whiteLightBrightness,
    solidColor: lfx.solidColor,
    solidWhiteBri: lfx.solidWhiteBri,
    solidColdWhiteBri: lfx.solidColdWhiteBri,
    modeId: lfx.modeId,
    modeType: LfxMode.textOf(lfx.modeType),
    color: lfx.color,
    speed: lfx.speed,
    pixelCount: lfx.pixelCount,
    direction: LfxDirection.textOf(lfx.direction),
    rhythmSensitivity: lfx.rhythmSensitivity,
    whiteBri: lfx.whiteBri,
    coldWhiteBri: lfx.coldWhiteBri,
    diy: diyText(lfx.diy),
    diyGradientLfx: diyGradientText(lfx.diyGradientLfx),
    secondary: lfx.secondary,
    tertiaryColor: lfx.tertiaryColor,
    gradientId: lfx.gradientId,
    gradient: lfx.gradient && list(lfx.gradient.map(stopText)),
  });

const driverText = ({ lightDriverType, color, cw, ww, icChannelCount }: LightDriverTypeParam) => {
  const kinds = { color, cw, ww };
  // The three kinds are replaced by their names under the same keys. Spreading them between the
  // other two fields below keeps the order lightDriverType, color, cw, ww, icChannelCount.
  const named = Object.entries(kinds).map(([name, kind]) => [name, LightDriverType.textOf(kind)]);
  const fields = { lightDriverType, ...Object.fromEntries(named), icChannelCount };
  return `LightDriverTypeParam{${lines(fields).join(', ')}}`;
};

/**
 * Joins the text of the mode and the id of the effect with a dot. The place among the favorites,
 * favId, isn't shown.
 */
const effectText = ({ modeType, modeId }: LfxModeKey) => `${LfxMode.textOf(modeType)}.${modeId}`;

export const lightsText = (lights: LightsConfigData): string =>
  block('LightsConfigData', {
    isLightOn: lights.isLightOn,
    lfx: lfxText(lights.lfx),
    lfxLoopMode: LfxLoopMode.textOf(lights.lfxLoopMode),
    lfxDurationInLoop: lights.lfxDurationInLoop,
    colorChannelOrder: `ColorChannelOrder.${lights.colorChannelOrder}`,
    soundSourceType: SoundSourceType.textOf(lights.soundSourceType),
    favLfxModeIds: list(
      lights.favLfxModeIds.map(({ lfxMode }) => effectText(lfxMode)),
      ',',
    ),
    changeLightsDriverTypeEnabled: lights.changeLightsDriverTypeEnabled,
    lightsDriverType: driverText(lights.lightsDriverType),
    isWhiteLightCoexistWithRGB: lights.isWhiteLightCoexistWithRGB,
  });

/**
 * Modes that aren't listed count as regular, which categoryText fills in. Both kinds of homemade
 * effects share one category, so the mode can't be told from the category.
 */
const categories: Partial<Record<LfxMode, string>> = {
  solidColor: 'solidColor',
  solidColorW: 'whiteLight',
  rhythm: 'musical',
  diy: 'customized',
  diyGradient: 'customized',
};

export const categoryText = (mode: LfxMode): string => categories[mode] ?? 'regular';

/** The lights of one channel, of controllers that count in channels. */
export function channelText(lights: LightsConfigData): string {
  const { lfx, lfxLoopMode: loop, lastEffects = [], favLfxModeIds } = lights;
  // The effect shown now, as its mode and id. It decides the category and takes precedence over
  // the remembered effects.
  const shown = effectIn(lights);
  // The id of the effect for a mode: the one shown now if it has that mode, else the first
  // remembered one that does. With rhythm 3 showing and regular 2 remembered, regular gives 2 and
  // rhythm gives 3. If there is none, the field is logged as null.
  const last = (mode: LfxMode) =>
    [shown, ...lastEffects].find(({ modeType }) => modeType === mode)?.modeId;
  // Brightness is a fraction in the lights but goes up to 255 here: 0.5 gives 127.5, rounded to
  // 128. The three loop flags compare one value with different modes, so at most one of them is
  // true.
  return closedBlock('LightingChannelConf', {
    lightingOn: lights.isLightOn,
    brightness: Math.round(255 * lfx.brightness),
    solidColor: lfx.solidColor,
    lightingEffect: last('regular'),
    lightingEffectSpeed: lfx.speed,
    lightingEffectSegmentLength: lfx.pixelCount,
    lightingEffectLoopEnabled: loop === 'regular',
    lightingEffectMotionReversed: lfx.direction === 'backward',
    soundSource: SoundSourceType.textOf(lights.soundSourceType),
    micSensitivity: lfx.rhythmSensitivity,
    audioLightingEffect: last('rhythm'),
    audioLightingEffectLoopEnabled: loop === 'rhythm',
    colorOrder: `ColorChannelOrder.${lights.colorChannelOrder}`,
    effectCategory: `LightingEffectCategory.${categoryText(shown.modeType)}`,
    favoriteLightingEffectIds: list(favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId)),
    favoriteLightingEffectLoopEnabled: loop === 'favorite',
  });
}

export function triggerText(id: number, trigger: TriggerConfig): string {
  const { useDefaultLightingEffect, ports, lightingEffectDuration, lights } = trigger;
  const channels = Array.from({ length: 8 }, (_, channel) => channel);
  // Each bit of ports stands for a channel, the lowest for channel 0: ports 5, binary 101, gives
  // [0, 2]. Bits above the eighth aren't shown, and 0 gives [].
  return closedBlock('TriggerConf', {
    id,
    useDefaultLightingEffect,
    associatedChannelIds: list(channels.filter((channel) => (ports >> channel) & 1)),
    lightingEffectDuration,
    lightingChannelConf: channelText(lights),
  });
}

/** What a light of the first generations, or a group of them, last showed on one channel. */
export interface GroupedChannel {
  readonly regularEffectCode: number;
  readonly musicalEffectCode: number;
  /**
   * A position in storedCategories, not the name of a category.
   */
  readonly effectCategory: number;
  readonly brightness: number;
  /**
   * May be negative where the color was kept as a signed 32-bit number; groupedChannelText makes
   * it unsigned again.
   */
  readonly solidColor: number;
  readonly effectSpeed: number;
  readonly effectSegmentLength: number;
  readonly effectMotionDirectionReversed: boolean;
  /**
   * Ids of effects in one string, parted by commas.
   */
  readonly favLightingEffectCodes: string;
}

/**
 * The order is the meaning of the stored numbers: 2 is musical. Moving or inserting an entry would
 * give records already stored another category. Numbers outside the list are logged as regular.
 */
const storedCategories = ['solidColor', 'regular', 'musical', 'customized', 'whiteLight'];

/**
 * Several labels differ from the names of the fields, such as lightingEffectSpeed for effectSpeed.
 * The shift by zero reads the color as unsigned, so -65536 becomes 4294901760. Splitting an empty
 * string gives one empty entry, which the filter drops, so no favorites show as [].
 */
export const groupedChannelText = (shown: GroupedChannel): string =>
  block('GroupedLightingChannelConf', {
    regularEffectCode: shown.regularEffectCode,
    musicalEffectCode: shown.musicalEffectCode,
    effectCategory: `LightingEffectCategory.${storedCategories[shown.effectCategory] ?? 'regular'}`,
    brightness: shown.brightness,
    solidColor: shown.solidColor >>> 0,
    lightingEffectSpeed: shown.effectSpeed,
    lightingEffectSegmentLength: shown.effectSegmentLength,
    lightingEffectMotionReversed: shown.effectMotionDirectionReversed,
    favoriteLightingEffectIds: list(shown.favLightingEffectCodes.split(',').filter(Boolean)),
  });

/**
 * Without settings this stays undefined, and modelText writes null for it. Values inside take
 * their plain string form.
 */
const settingsText = (extra: DeviceModel['extra']) => extra && `{${lines(extra).join(', ')}}`;

/**
 * Builds the text in two halves because their punctuation differs: the first fields have a colon
 * and a space after the comma, the later ones an equals sign and no such space.
 */
export const modelText = (model: DeviceModel): string => {
  const before = lines({
    identifier: model.identifier,
    name: model.name,
    parent: model.parent?.identifier,
    imageUrl: model.imageUrl,
    homeUri: model.homeUri,
    connection: list(model.connection),
  });
  // Written by hand, as lines would put colons. Fields that may be missing therefore need their
  // own fallback to null.
  const after = [
    `features  = ${list(model.features)})`,
    `colorChannelType = ${ColorChannelType.codeOf(model.colorChannelType)}`,
    `friendlyName = ${model.friendlyName ?? null}`,
    `extra = ${settingsText(model.extra) ?? null}`,
  ];
  const indented = (entries: readonly string[], end: string) =>
    entries.map((entry) => `      ${entry}${end}`).join('');
  return `    DeviceModel(\n${indented(before, ', \n')}${indented(after, ',\n')}    `;
};

export interface GroupShown {
  /** Of its row in the database. */
  readonly id: number | undefined;
  readonly name: string;
  readonly uuid: string;
  readonly model: DeviceModel;
  readonly devices: readonly { readonly code: string; readonly name: string }[];
}

/**
 * The text of the model is put in whole. It ends in a line break and four spaces, so a line of
 * only spaces comes before the devices.
 */
export const groupText = ({ id, name, uuid, model, devices }: GroupShown): string => {
  const members = devices.map((each) => `Device(code: ${each.code}, name: ${each.name})`);
  const fields = lines({ id, name, uuid }).map((line) => `      ${line},\n`);
  // This name hides the helper list for the rest of the function; modelText still uses the helper.
  const list = `      devices: [\n        ${members.join(', \n')}\n      ]\n`;
  return `    DeviceGroup(\n${fields.join('')}      deviceModel: ${modelText(model)}\n${list}    )\n    `;
};

/** The number of the subgroup is written with the digits 0 to 3, those of its members as usual. */
export const subgroupText = ({ address, members }: SubDeviceGroup) =>
  `SubgroupInfo(${address.toString(4)}, ${list(members.map((member) => member.toString(16)))})`;

export const portActionText = ({ portId, action }: PortAction) =>
  `PortAction(portId: ${portId}, action: ${action})`;

/**
 * One line without a name or brackets around it. An address or user that isn't known is logged as
 * null.
 */
export const networkInfoText = (info: NetworkInfo): string =>
  lines({
    connectType: info.connectType,
    wifiState: WifiState.textOf(info.wifiState),
    ssid: info.ssid,
    ipAddr: info.ipAddr,
    isRemoteAvailable: info.isRemoteAvailable,
    boundUid: info.boundUid,
  }).join(', ');

/**
 * Not made with closedBlock, since this text also has four spaces in front and a line break with
 * four spaces at its end.
 */
export const artNetText = (config: ArtNetConfig): string =>
  `    ArtNetConfig(\n      ${lines({
    channelsPerUniverse: config.channelsPerUniverse,
    startUniverse: config.startUniverse,
    portUniverseCounts: list(config.portUniverseCounts),
  }).join(',\n      ')}\n    )\n    `;

export const storageInfoText = (storage: {
  kbsOfTotalCapacity: number;
  kbsOfAvailableCapacity: number;
}) => {
  // The names taken out here are also the labels in the log.
  const { kbsOfTotalCapacity, kbsOfAvailableCapacity } = storage;
  return `DeviceStorageInfo(${lines({ kbsOfTotalCapacity, kbsOfAvailableCapacity }).join(', ')})`;
};
