/*
 * Turns configuration records into the bytes of a controller's report. The item builders fill a
 * ByteWriter of their own and name its type, and writeReport then puts the finished items one
 * behind another with type code and length. Writers for colors, gradient stops and light states
 * are shared, so a change in one of them changes several items. The bytes carry no field names, so
 * the order of the writes is the format itself. Controllers without items get one fixed record
 * from writeLegacyReport instead.
 */
import { ByteWriter } from '../../app/base/ByteWriter';
import { type Argb, BLACK, blueOf, greenOf, redOf } from '../../app/base/color';
import type { CompoundDeviceConfig } from '../../app/device/records/CompoundDeviceConfig';
import type { DeviceConfigData } from '../../app/device/records/DeviceConfigData';
import type { LedPanelLayoutConfig } from '../../app/device/records/LedPanelLayoutConfig';
import type { GradientStop } from '../../app/device/records/Lfx';
import type { LightBehavior } from '../../app/device/records/LightBehavior';
import type { LightsConfigData } from '../../app/device/records/LightsConfigData';
import type { MusicConfig } from '../../app/device/records/MusicConfig';
import type { NetworkInfo } from '../../app/device/records/NetworkInfo';
import type { SignalTrigger } from '../../app/device/records/SignalTrigger';
import type { SystemInfo } from '../../app/device/records/SystemInfo';
import type { TimingConfig } from '../../app/device/records/TimingConfig';
import { colorOrderNumber } from '../wire/colorOrders';
import {
  AudioFreq,
  DeviceStartupState,
  DeviceVCT,
  GradientAxis,
  LedPanelWiring,
  LfxDirection,
  LfxLoopMode,
  LfxMode,
  MusicType,
  SolidColorType,
  SoundSourceType,
  TriggerID,
  TriggerLfxMode,
  WifiState,
} from '../wire/values';

/** One typed part of a configuration report. */
export interface ReportItem {
  type: DeviceVCT;
  data: ByteWriter;
}

/** Lengths of two bytes, for controllers with long items. */
const LONG_ITEMS = 1;

/**
 * Starts with the marker for long items; then come, for each item, its type code, its length in
 * two bytes and its data. An item with 3 bytes of data takes 6, and an empty list leaves the
 * marker alone.
 */
export function writeReport(items: readonly ReportItem[]): number[] {
  const report = new ByteWriter().u8(LONG_ITEMS);
  for (const { type, data } of items) {
    // The length is taken from the writer at this moment, so an item must be filled completely
    // before it gets here.
    report.u8(DeviceVCT.codeOf(type)).u16(data.length).bytes(data.toList());
  }
  return report.toList();
}

/**
 * Reads two characters at a time, so '0aff' gives [10, 255]. An odd last digit is dropped, and a
 * text too short for one pair gives an empty list.
 */
export function bytesOfHex(digits: string): number[] {
  return (digits.match(/../g) ?? []).map((byte) => Number.parseInt(byte, 16));
}

/**
 * Flags with different values can be joined with | into one byte. The value may also be a whole
 * number, as writeLegacyReport does with a mode's id.
 */
const bit = (set: boolean, value: number) => (set ? value : 0);
/**
 * Brings 0 to 1 onto 0 to 255: 0.2 becomes 51, and 0.5 becomes 128, as 127.5 is rounded up.
 */
const level = (fraction: number) => Math.round(fraction * 255);

function writeColor(writer: ByteWriter, color: Argb): ByteWriter {
  return writer.u8(redOf(color)).u8(greenOf(color)).u8(blueOf(color));
}

/**
 * Encodes the text first, because the length in front counts bytes, not characters. An undefined
 * text is written just like an empty one.
 */
function writeText(writer: ByteWriter, text: string | undefined): void {
  const bytes = new ByteWriter().text(text ?? '').toList();
  writer.u8(bytes.length).bytes(bytes);
}

/**
 * One byte for the number of stops, then four for each: the position, red, green and blue.
 */
function writeStops(writer: ByteWriter, stops: readonly GradientStop[]): void {
  writer.u8(stops.length);
  for (const { position, color } of stops) writeColor(writer.u8(position), color);
}

/**
 * The driver type has the low seven bits, and the top bit tells whether it may be changed: type 3
 * that may be changed gives 0x83. A type above 0x7f would run into that flag.
 */
function writeDriver(writer: ByteWriter, port: LightsConfigData): void {
  const { lightsDriverType, changeLightsDriverTypeEnabled } = port;
  writer.u8(lightsDriverType.lightDriverType | bit(changeLightsDriverTypeEnabled, 0x80));
}

/** What all controllers say of a port, whatever stands around it. */
function writeLights(writer: ByteWriter, port: LightsConfigData): void {
  const { lfx } = port;
  writer
    .u8(bit(port.isLightOn, 1))
    .u8(LfxLoopMode.codeOf(port.lfxLoopMode))
    .u8(colorOrderNumber(port.colorChannelOrder))
    .u8(LfxMode.codeOf(lfx.modeType))
    .u8(lfx.modeId)
    .u8(bit(lfx.isPlaying, 1))
    .u8(level(lfx.brightness))
    .u8(level(lfx.whiteLightBrightness));
  // The solid color and its two whites stand apart from the color and whites of the effect, which
  // follow after the sound source.
  writeColor(writer, lfx.solidColor)
    .u8(lfx.solidWhiteBri)
    .u8(lfx.solidColdWhiteBri)
    .u8(lfx.speed)
    .u8(lfx.pixelCount)
    .u8(LfxDirection.codeOf(lfx.direction))
    .u8(lfx.rhythmSensitivity)
    .u8(SoundSourceType.codeOf(port.soundSourceType));
  writeColor(writer, lfx.color).u8(lfx.whiteBri).u8(lfx.coldWhiteBri);
  writer.u8(lfx.diy.modeId).u8(lfx.diy.segments.length);
  // A segment without a pixel count is written with 0, so that each segment keeps its four bytes.
  for (const { pixelCount = 0, color } of lfx.diy.segments) {
    writeColor(writer.u8(pixelCount), color);
  }
}

/** The light state of controllers that know the user's own gradients. */
export function lightStateItem(portBit: number, port: LightsConfigData): ReportItem {
  // The port's bit goes first, since a report holds one such item for each port.
  const data = new ByteWriter().u8(portBit);
  writeDriver(data, port);
  data.u8(bit(port.isWhiteLightCoexistWithRGB, 1));
  writeLights(data, port);
  data.u8(port.lfx.diyGradientLfx.modeId);
  writeStops(data, port.lfx.diyGradientLfx.gradientColors);
  // Favorites follow in an item of their own, with their slots.
  data.u8(0);
  return { type: 'lightStateDU', data };
}

/** The light state of a lamp, in the report of its leader. The last byte of the place is the ports. */
export function memberLightItem(place: number, lights: LightsConfigData): ReportItem {
  // Reuses the whole item of a single light. A place of 0x80e001 puts 0x80e0 in front, and 0x01
  // becomes the port byte with which the inner item begins.
  const { data } = lightStateItem(place & 0xff, lights);
  return { type: 'wrappedLfx', data: new ByteWriter().u16(place >> 8).bytes(data.toList()) };
}

/** The light state of tarnel controllers; how the port is driven stands in their base item. */
export function tarnelLightItem(port: LightsConfigData): ReportItem {
  const data = new ByteWriter().u8(1);
  writeLights(data, port);
  data.u8(0);
  return { type: 'lightEffect', data };
}

export function extraLightItem(portBit: number, port: LightsConfigData): ReportItem {
  // Fields that a port lacks are still written, as black, 0 or an empty gradient, so that what
  // follows them keeps its place.
  const { secondary = BLACK, tertiaryColor = BLACK, gradientId = 0, gradient = [] } = port.lfx;
  const data = new ByteWriter().u8(portBit).u8(port.lfxDurationInLoop);
  writeColor(data, secondary);
  writeColor(data, tertiaryColor).u16(0).u8(gradientId);
  writeStops(data, gradient);
  return { type: 'extraLightState', data };
}

/**
 * Three bytes in front, then three for each favorite: two favorites make nine bytes.
 */
export function favoritesItem(portBit: number, port: LightsConfigData): ReportItem {
  const data = new ByteWriter().u8(portBit).u8(0).u8(port.favLfxModeIds.length);
  for (const { favId, lfxMode } of port.favLfxModeIds) {
    data.u8(favId).u8(LfxMode.codeOf(lfxMode.modeType)).u8(lfxMode.modeId);
  }
  return { type: 'favoriteLfx', data };
}

export function baseItem({ version, versionName }: DeviceConfigData): ReportItem {
  return { type: 'baseInfo', data: new ByteWriter().u16(version).paddedText(versionName, 8) };
}

export function tarnelBaseItem(
  config: DeviceConfigData,
  port: LightsConfigData,
  details: LightBehavior,
): ReportItem {
  // Goes on in the writer that baseItem has filled, so both kinds of base item begin alike. The
  // longer length is counted later, in writeReport.
  const { type, data } = baseItem(config);
  writeDriver(data, port);
  data
    .u8(details.onOffLfxMode)
    .u8(details.onOffLfxSpeed)
    .u16(details.onOffLfxLength)
    .u8(bit(port.isWhiteLightCoexistWithRGB, 1))
    .u8(DeviceStartupState.codeOf(details.powerOnState));
  return { type, data };
}

/** How the later families begin: the version, the lights with what belongs to them, the timers. */
export function commonItems(config: DeviceConfigData): ReportItem[] {
  // The keys of the ports are their bits, and here `bit` is such a key, hiding the helper of that
  // name. Two ports and one timer make eight items: the base, three for each port, and the timer.
  return [
    baseItem(config),
    ...[...config.ports].flatMap(([bit, port]) => [
      lightStateItem(bit, port),
      extraLightItem(bit, port),
      favoritesItem(bit, port),
    ]),
    ...config.timingTasks.map(timerItem),
  ];
}

export function extraItem(bytes: readonly number[]): ReportItem {
  return { type: 'extra', data: new ByteWriter().bytes(bytes) };
}

export function systemItem(info: SystemInfo): ReportItem {
  const data = new ByteWriter().u8(info.mcuList.length);
  for (const { id, versionCode, versionName, mcuType } of info.mcuList) {
    // The id takes the top four bits and the version the low twelve: id 1 with version 0x023 gives
    // 0x1023. A version above 0xfff would change the id.
    data
      .u16((id << 12) | versionCode)
      .paddedText(versionName, 8)
      .u8(mcuType);
  }
  data
    .u8(DeviceStartupState.codeOf(info.powerOnState))
    .u8(info.onOffLfxMode)
    .u8(info.onOffLfxSpeed)
    .u16(info.onOffLfxLength)
    .u8(bit(info.isRemoteControlEnabled, 1) | bit(info.hasPicture, 2) | bit(info.hasColorOrder, 4))
    .u16(bit(info.sceneImageFlag, 0x8000) | info.sceneImageId);
  // Older firmware ends here.
  if (info.customCode !== undefined) {
    // The code has no length in front, so a reader must know how long it is. The flag is turned
    // round: 1 means that the power reset is off, and an undefined setting is written as 0, like
    // one that is on.
    data
      .bytes(bytesOfHex(info.customCode))
      .u8(bit(info.isPowerResetEnabled === false, 1))
      .u8(info.powerResetCount);
  }
  return { type: 'sysInfo', data };
}

/**
 * Gives the bare writer and not an item, so the same bytes can also be used outside a report;
 * networkItem wraps them for one.
 */
export function writeNetworkInfo(info: NetworkInfo): ByteWriter {
  const data = new ByteWriter().u8(info.connectType).u8(WifiState.codeOf(info.wifiState));
  writeText(data, info.ssid);
  writeText(data, info.ipAddr);
  data.u8(bit(info.isRemoteAvailable, 1));
  writeText(data, info.boundUid);
  return data;
}

export function networkItem(info: NetworkInfo): ReportItem {
  return { type: 'networkInfo', data: writeNetworkInfo(info) };
}

export function timerItem(timer: TimingConfig): ReportItem {
  // The days are single bits joined into one byte: 64 and 1 give 65, and no days give 0. The time
  // needs three bytes, as 86,399 doesn't fit into two.
  const data = new ByteWriter()
    .u8(timer.id)
    .u8(bit(timer.enabled, 1))
    .u8(timer.action)
    .u8(timer.repeat.reduce((days, day) => days | day, 0))
    .u24(timer.time);
  // Without actions for ports even their count is left out, and the item ends after the time.
  if (timer.portActions.length > 0) {
    data.u8(timer.portActions.length);
    for (const { portId, action } of timer.portActions) data.u8(portId).u8(action);
  }
  return { type: 'timmingTask', data };
}

export function panelItem({ enabled, panel }: LedPanelLayoutConfig): ReportItem {
  const data = new ByteWriter().u8(bit(enabled, 1)).u8(0);
  // Without a panel the item has just its first two bytes.
  if (panel) data.u8(panel.width).u8(panel.height).u8(LedPanelWiring.codeOf(panel.wiring));
  return { type: 'ledPanelLayoutConfig', data };
}

export function musicItem(music: MusicConfig): ReportItem {
  const data = new ByteWriter()
    .u8(0)
    .u8(MusicType.codeOf(music.kind))
    .u8(music.matrixSize.width)
    .u8(music.matrixSize.height)
    .u8(LedPanelWiring.codeOf(music.wiring))
    .u8(music.stripModes.length);
  // Lists within lists, each with its count in front. A segment takes nine bytes, three of them
  // for its color.
  for (const { segments } of music.stripModes) {
    data.u8(segments.length);
    for (const segment of segments) {
      data
        .u8(segment.id)
        .u16(segment.length)
        .u8(bit(segment.enabled, 1))
        .u8(segment.mode)
        .u8(AudioFreq.codeOf(segment.band));
      writeColor(data, segment.color);
    }
  }
  data.u8(music.matrixModes.length);
  for (const mode of music.matrixModes) {
    // The color type belongs to the first color and the gradient axis follows the second; the
    // stops come last, as their number varies.
    writeColor(data.u16(0).u8(mode.mode), mode.color).u8(SolidColorType.codeOf(mode.colorType));
    writeColor(data, mode.secondColor).u8(GradientAxis.codeOf(mode.gradientAxis));
    writeStops(data, mode.gradient);
  }
  return { type: 'customMusic', data };
}

/** The one fixed record of controllers that know no items. */
export function writeLegacyReport(config: DeviceConfigData, modeCode: number): number[] {
  const ports = [...config.ports.values()];
  // Mode, brightness and speed are taken from the first port alone, while the color orders of all
  // ports follow at the end. There must be at least one port, or reading its `lfx` throws.
  const lights = ports[0] as LightsConfigData;
  const { modeType, modeId, brightness, speed } = lights.lfx;
  // Playlist and recorded scene have a byte each, and the one not playing is 0: scene 3 gives 0
  // and 3, any other mode 0 and 0. Brightness is in percent here, so 0.2 is written as 20 and not
  // as 51.
  return new ByteWriter()
    .u8(modeCode)
    .u8(bit(lights.isLightOn, 1))
    .u8(bit(modeType === 'playlist', modeId))
    .u8(bit(modeType === 'recScene', modeId))
    .u8(Math.round(brightness * 100))
    .u8(speed)
    .u16(config.version)
    .paddedText(config.versionName, 12)
    .u8(ports.length)
    .bytes(ports.map(({ colorChannelOrder }) => colorOrderNumber(colorChannelOrder)))
    .toList();
}

/** The members of a set, and how they are grouped. */
export function setItem(set: CompoundDeviceConfig): ReportItem {
  const { groupId, leaderAddress, currentAddress = 0, currentPort = 0, entries, subgroups } = set;
  const data = new ByteWriter().u32(groupId).u16(leaderAddress).u16(currentAddress).u8(currentPort);
  data.u8(entries.length);
  // Hardware addresses are written without a length, so all of them must have the one that the
  // reader expects.
  for (const { hardwareAddress, model, address } of entries) {
    data.bytes(bytesOfHex(hardwareAddress)).u16(model).u16(address);
  }
  data.u8(subgroups.length);
  for (const { address, members } of subgroups) {
    data.u16(address).u8(members.length);
    for (const member of members) data.u16(member);
  }
  // Comes after the lists, so a reader finds it only by going through them. An undefined heartbeat
  // counts as off.
  return { type: 'compoundDevice', data: data.u8(bit(set.isHeartbeatOn === true, 1)) };
}

/**
 * One byte for the count, then five for each trigger. The ports are joined into one byte: 1 and 4
 * give 5.
 */
export function signalsItem(triggers: readonly SignalTrigger[]): ReportItem {
  const data = new ByteWriter().u8(triggers.length);
  for (const { signal, ports, action, value1, value2 } of triggers) {
    data
      .u8(TriggerID.codeOf(signal))
      .u8(ports.reduce((bits, port) => bits | port, 0))
      .u8(TriggerLfxMode.codeOf(action))
      .u8(value1)
      .u8(value2);
  }
  return { type: 'triggers', data };
}
