import { ByteReader } from '../../base/ByteReader';
import { ByteWriter } from '../../base/ByteWriter';
import type { Argb } from '../../base/color';
import {
  atMost,
  behind,
  bits,
  encode,
  flag,
  fractionByte,
  type Layout,
  mapped,
  member,
  sequence,
  u8,
  u24,
} from '../../base/layout';
import {
  type ColorChannelType,
  type LfxDirection,
  type LfxLoopMode,
  SoundSourceType,
} from '../enumerations';
import { portBits } from '../protocol';
import { colorChannelOrderCode, findColorChannelOrder } from './ColorChannelOrder';
import { type DeviceConfigData, defaultDeviceConfig } from './DeviceConfigData';
import { type EffectNumbers, effectKey, effectNumber } from './effectNumbers';
import type { DiyLfxSegment } from './Lfx';
import { defaultLightDriver, type LightDriverTypeParam } from './LightDriverTypeParam';
import { defaultLightsConfig, type LightsConfigData } from './LightsConfigData';
import type { ReportedConfig, ReportedLights } from './ReportedConfig';
import type { ReportForm } from './ReportForm';
import { resolveSoundSource } from './soundSource';
import { dayBits, type TimingConfig } from './TimingConfig';
import { defaultTriggerConfig, TRIGGER_COUNT } from './TriggerConfig';

/** What controllers of the first generations can tell of a channel. Each family tells some of it. */
export interface ChannelState {
  isLightOn: boolean;
  /** A number for whatever the channel plays, be it a plain color. */
  effect: number;
  /** Of its colors, by a number that means something else for each kind of light. */
  order: number;
  brightness: number;
  speed: number;
  pixelCount: number;
  direction: LfxDirection;
  color: Argb;
  sensitivity: number;
  loop: LfxLoopMode;
  sound: SoundSourceType;
  /** By the numbers of the effects. */
  favorites: number[];
  /** The effect of the user's own: its style and its colors. */
  style: number;
  ownColors: Argb[];
}

export interface ChannelReportForm {
  readonly channelCount: number;
  readonly channel: {
    read(reader: ByteReader): Partial<ChannelState>;
    write(writer: ByteWriter, state: ChannelState): void;
  };
  readonly numbers: EffectNumbers;
  /** One sensitivity stands behind the channels, for all of them. */
  readonly sharesSensitivity?: boolean;
  /** Behind the timers stand the lights of its triggers. */
  readonly trigger?: ChannelReportForm['channel'];
  /** How the controller drives its lights, since it doesn't report that. Pixel by pixel, unless said otherwise. */
  readonly driver?: LightDriverTypeParam;
  /** The last byte of the report tells whether the controller goes through its scenes. */
  readonly tellsSceneLoop?: boolean;
  /** Where newer firmware tells more of a single channel, counted from the end. */
  readonly sound?: number;
  readonly white?: number;
  /** How many bytes there are at the end whose meaning depends on the model. */
  readonly extraCount?: number;
}

export const forwardByte: Layout<LfxDirection> = mapped(
  flag,
  (isForward) => (isForward ? 'forward' : 'backward'),
  (direction) => direction !== 'backward',
);

export const soundByte = member(SoundSourceType, 'inbuiltMicrophone');

/** One bit for each list that a light can go through by itself, in reports as in commands. */
const loopBits: readonly (readonly [LfxLoopMode, number])[] = [
  ['single', 0],
  ['regular', 1],
  ['rhythm', 2],
  ['favorite', 4],
];

export const loopByte: Layout<LfxLoopMode> = mapped(
  u8,
  (byte) => loopBits.findLast(([, bit]) => byte >= bit)?.[0] ?? 'single',
  (loop) => loopBits.find(([each]) => each === loop)?.[1] ?? 0,
);

const timerLayout = sequence({
  id: u8,
  action: u8,
  repeat: bits(dayBits),
  time: u24,
  enabled: flag,
});
const TIMER_LENGTH = 7;

const MOST_TRIGGER_SECONDS = 30;

/** Triggers come in the order of their numbers, which stand in front. */
const triggerHead = behind(
  1,
  sequence({
    useDefaultLightingEffect: mapped(
      flag,
      (isOn) => !isOn,
      (isOff) => !isOff,
    ),
    ports: u8,
    lightingEffectDuration: atMost(MOST_TRIGGER_SECONDS, u8),
  }),
);

/** Reports that tell of one channel after the other, and then of the timers. */
export function channelReport(form: ChannelReportForm): ReportForm {
  const { channelCount, channel, numbers, sharesSensitivity = false, trigger } = form;
  const { driver = defaultLightDriver } = form;
  const ports = portBits.slice(0, channelCount);
  return {
    assume() {
      const config = defaultDeviceConfig(channelCount);
      for (const lights of config.ports.values()) {
        lights.lightsDriverType = driver;
        // Most don't tell how bright it is.
        lights.lfx.whiteLightBrightness = 0.5;
      }
      if (trigger)
        config.triggerConfigs = Array.from({ length: TRIGGER_COUNT }, defaultTriggerConfig);
      return config;
    },

    read(answer, { model }) {
      const reader = new ByteReader(answer);
      const lightsOf = (state: Partial<ChannelState>) =>
        reportedLights(state, numbers, model.colorChannelType);
      const states = ports.map(() => channel.read(reader));
      const shared = sharesSensitivity ? { sensitivity: reader.u8() } : {};
      const config: ReportedConfig = {
        ports: new Map(
          ports.map((port, index) => [port, lightsOf({ ...states[index], ...shared })]),
        ),
        ...readTimers(reader),
      };
      if (trigger && reader.left > 0) {
        config.triggerConfigs = Array.from({ length: TRIGGER_COUNT }, () => ({
          ...triggerHead.read(reader),
          lights: lightsOf(trigger.read(reader)),
        }));
      }
      if (form.tellsSceneLoop) config.sceneLoopOn = reader.left > 0 && reader.u8() === 1;
      if (form.extraCount) config.extra = [...answer.slice(-form.extraCount)];
      const [lights] = config.ports.values();
      if (!lights) return config;
      const sound = form.sound && answer.at(-form.sound);
      if (sound !== undefined)
        lights.soundSourceType = SoundSourceType.fromCode(sound, 'inbuiltMicrophone');
      const white = form.white && answer.at(-form.white);
      if (white !== undefined) lights.lfx.whiteLightBrightness = white / 255;
      if (lights.soundSourceType) {
        lights.soundSourceType = resolveSoundSource(model, lights.soundSourceType);
      }
      return config;
    },

    write(config) {
      const writer = new ByteWriter();
      const channels = ports.map((port) => config.ports.get(port) ?? defaultLightsConfig());
      for (const lights of channels) channel.write(writer, stateOf(lights, numbers));
      if (sharesSensitivity) writer.lowByte(channels[0]?.lfx.rhythmSensitivity ?? 0);
      writer.u8(config.timingTasks.length);
      for (const timer of config.timingTasks) timerLayout.write(writer, timer);
      if (trigger) {
        for (const each of config.triggerConfigs) {
          triggerHead.write(writer, each);
          trigger.write(writer, stateOf(each.lights, numbers));
        }
      }
      if (form.tellsSceneLoop) writer.u8(Number(config.sceneLoopOn));
      return writer.bytes(endOf(form, config, channels[0])).toBytes();
    },
  };
}

/** What newer firmware tells more. */
function endOf(
  { sound = 0, white = 0, extraCount = 0 }: ChannelReportForm,
  { extra = [] }: DeviceConfigData,
  { soundSourceType, lfx } = defaultLightsConfig(),
): number[] {
  const end = new Array<number>(Math.max(sound, white, extraCount)).fill(0);
  if (extraCount) end.splice(-extra.length, extra.length, ...extra);
  if (sound) end[end.length - sound] = SoundSourceType.codeOf(soundSourceType);
  if (white) end.splice(-white, 1, ...encode(fractionByte, lfx.whiteLightBrightness));
  return end;
}

/** Of a timer that is cut off, only its place is known. */
function readTimers(reader: ByteReader) {
  const timingTasks: TimingConfig[] = [];
  const count = reader.left > 0 ? reader.u8() : 0;
  while (timingTasks.length < count && reader.has(TIMER_LENGTH)) {
    timingTasks.push({ ...timerLayout.read(reader), portActions: [] });
  }
  const isCutOff = timingTasks.length < count && reader.left > 0;
  return { timingTasks, unreadTimers: isCutOff ? [...reader.rest().subarray(0, 1)] : [] };
}

function reportedLights(
  state: Partial<ChannelState>,
  numbers: EffectNumbers,
  channels: ColorChannelType,
): ReportedLights {
  const { isLightOn, order, loop, sound, favorites, effect = 1, style = 1, ownColors } = state;
  const { brightness, speed, pixelCount, direction, color, sensitivity } = state;
  return withoutGaps({
    isLightOn,
    colorChannelOrder: order === undefined ? undefined : findColorChannelOrder(order, channels),
    lfxLoopMode: loop,
    soundSourceType: sound,
    favLfxModeIds: favorites?.map((number, favId) => ({
      favId,
      lfxMode: effectKey(number, numbers, style),
    })),
    lfx: withoutGaps({
      ...effectKey(effect, numbers, style),
      brightness,
      speed,
      pixelCount,
      direction,
      solidColor: color,
      color,
      rhythmSensitivity: sensitivity,
      diy: ownColors && {
        modeId: style,
        segments: wholeColors(ownColors),
      },
    }),
  });
}

/** Colors of a light that shows one after the other, each on all of it. */
export const wholeColors = (colors: readonly Argb[]): DiyLfxSegment[] =>
  colors.map((color) => ({ pixelCount: 1, position: undefined, color }));

/** What a family doesn't tell stays as it is known. */
function withoutGaps<T extends object>(values: T) {
  const told = Object.entries(values).filter(([, value]) => value !== undefined);
  return Object.fromEntries(told) as { [Key in keyof T]: NonNullable<T[Key]> };
}

function stateOf(lights: LightsConfigData, numbers: EffectNumbers): ChannelState {
  const { lfx } = lights;
  return {
    isLightOn: lights.isLightOn,
    effect: effectNumber(lfx, numbers),
    order: colorChannelOrderCode(lights.colorChannelOrder),
    brightness: lfx.brightness,
    speed: lfx.speed,
    pixelCount: lfx.pixelCount,
    direction: lfx.direction,
    color: lfx.solidColor,
    sensitivity: lfx.rhythmSensitivity,
    loop: lights.lfxLoopMode,
    sound: lights.soundSourceType,
    favorites: lights.favLfxModeIds.map(({ lfxMode }) => effectNumber(lfxMode, numbers)),
    style: lfx.diy.modeId,
    ownColors: lfx.diy.segments.map(({ color }) => color),
  };
}
