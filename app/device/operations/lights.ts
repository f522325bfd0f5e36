/*
 * Builds the commands for power, brightness, colors and effects. Each operation returns a command
 * with its arguments, and beside it the `lfx` or `lights` values that the command changes; nothing
 * is sent or written here. Brightness is a fraction in the records and a byte in the arguments.
 * Single settings have commands of their own, while `resetLfx` carries a whole effect.
 */
import { atFullValue } from '../../base/color';
import { LfxDirection, LfxLoopMode, LfxMode } from '../enumerations';
import type { Lfx } from '../records/Lfx';
import { isStoredMode } from '../records/lfxModes';
import { encodeLfxPacket } from '../records/lfxPacket';
import { fraction, given, level, rgbBytes } from './bytes';
import type { Operation, SomeOperations } from './Operation';

/** What a brightness command is about. */
const brightnessOf = { color: 0, white: 1, solidWhite: 2 } as const;

/**
 * Thirteen numbers whose places carry the meaning, as no names are sent. Only `brightness` is
 * scaled from a fraction; speed, pixel count and the white values go as they are. A field added
 * here has to be added to `wholeEffectFields` as well, or the record won't follow.
 */
function wholeEffect(lfx: Lfx): number[] {
  return [
    LfxMode.codeOf(lfx.modeType),
    lfx.modeId,
    level(lfx.brightness),
    lfx.speed,
    lfx.pixelCount,
    LfxDirection.codeOf(lfx.direction),
    lfx.whiteBri,
    lfx.coldWhiteBri,
    ...rgbBytes(lfx.solidColor),
    lfx.solidWhiteBri,
    lfx.solidColdWhiteBri,
  ];
}

/** What `wholeEffect` sends: the light keeps all else as it is. */
export const wholeEffectFields = [
  'modeType',
  'modeId',
  'brightness',
  'speed',
  'pixelCount',
  'direction',
  'whiteBri',
  'coldWhiteBri',
  'solidColor',
  'solidWhiteBri',
  'solidColdWhiteBri',
] as const satisfies readonly (keyof Lfx)[];

/** For lights that expect to be told after an effect whether they are on: as a rule, as they were. */
export const resetLfxWithPower: Operation<'resetLfx'> = (
  context,
  lfx,
  isOn = context.lights.isLightOn,
) => lightOperations.resetLfx(context, lfx, isOn);

export const lightOperations = {
  turnOnOff: (_, on) => ({
    command: 'turnOnOff',
    args: [Number(on)],
    lights: { isLightOn: on },
  }),

  // Clamping comes first, so 1.7 is sent as 255 and recorded as 1. For 0.5 the byte is 128, about
  // 0.502, while the record keeps 0.5; `isSame` takes such a difference for rounding.
  setLightsBrightness(_, value) {
    const brightness = fraction(value);
    return {
      command: 'setBrightness',
      args: [brightnessOf.color, level(brightness)],
      lfx: { brightness },
    };
  },

  setWhiteLightBrightness(_, value) {
    const whiteLightBrightness = fraction(value);
    return {
      command: 'setBrightness',
      args: [brightnessOf.white, level(whiteLightBrightness)],
      lfx: { whiteLightBrightness },
    };
  },

  // Writes the same record field as `setWhiteLightBrightness`; only the first argument tells the
  // light which white is meant.
  setSolidWhiteBrightness(_, value) {
    const whiteLightBrightness = fraction(value);
    return {
      command: 'setBrightness',
      args: [brightnessOf.solidWhite, level(whiteLightBrightness)],
      lfx: { whiteLightBrightness },
    };
  },

  setSolidColor(_, solidColor, value) {
    const brightness = fraction(value);
    return {
      command: 'setSolidColor',
      args: [...rgbBytes(solidColor), level(brightness)],
      lfx: { solidColor, brightness },
    };
  },

  setSolidColorTemp: (_, solidWhiteBri, solidColdWhiteBri) => ({
    command: 'setSolidColorTemp',
    args: [solidWhiteBri, solidColdWhiteBri],
    lfx: { solidWhiteBri, solidColdWhiteBri },
  }),

  // An effect chosen by hand also ends any loop through several effects, so the loop mode is
  // recorded along with it. Whether the light is read back depends on the kind of mode.
  setLfxMode: (_, modeType, modeId) => ({
    command: 'setLfxMode',
    args: [LfxMode.codeOf(modeType), modeId],
    // A paused light plays again when it gets another effect.
    lfx: { modeType, modeId, isPlaying: true },
    lights: { lfxLoopMode: 'single' },
    readsBack: isStoredMode(modeType),
  }),

  // Shares its command with `setLfxMode`, but leaves the recorded play state and loop mode alone.
  setPlaylistMode: (_, modeId) => ({
    command: 'setLfxMode',
    args: [LfxMode.codeOf('playlist'), modeId],
    lfx: { modeType: 'playlist', modeId },
    readsBack: true,
  }),

  playPauseLfx: (_, isPlaying) => ({
    command: 'playPauseLfx',
    args: [Number(isPlaying)],
    lfx: { isPlaying },
  }),

  setLfxColor(_, color, secondary, tertiaryColor) {
    if (secondary === undefined && tertiaryColor === undefined) {
      // A color on its own is raised to full value, and the record gets that raised color, not the
      // one passed in, so that it matches the bytes.
      const brightest = atFullValue(color);
      return {
        command: 'setLfxColor',
        args: rgbBytes(brightest),
        lfx: { color: brightest },
      };
    }
    // As soon as one further color is given, nine bytes go out and the colors stay as they are. A
    // missing one is sent as black but recorded as undefined.
    return {
      command: 'setLfxColor',
      args: [color, secondary, tertiaryColor].flatMap(rgbBytes),
      lfx: { color, secondary, tertiaryColor },
    };
  },

  setLfxColorTemp: (_, whiteBri, coldWhiteBri) => ({
    command: 'setLfxColorTemp',
    args: [whiteBri, coldWhiteBri],
    lfx: { whiteBri, coldWhiteBri },
  }),

  setLfxSpeed: (_, speed) => ({ command: 'setLfxSpeed', args: [speed], lfx: { speed } }),

  setLfxPixelCount: (_, pixelCount) => ({
    command: 'setLfxPixelCount',
    args: [pixelCount],
    lfx: { pixelCount },
  }),

  setLfxDir: (_, direction) => ({
    command: 'setLfxDir',
    args: [LfxDirection.codeOf(direction)],
    lfx: { direction },
  }),

  // Without a duration the argument is left out and the recorded duration stays untouched; writing
  // undefined would erase it.
  setLfxLoopMode: (_, lfxLoopMode, lfxDurationInLoop) => ({
    command: 'setLfxLoopMode',
    args: [LfxLoopMode.codeOf(lfxLoopMode), ...given(lfxDurationInLoop)],
    lights: { lfxLoopMode, ...(lfxDurationInLoop !== undefined && { lfxDurationInLoop }) },
  }),

  // The flag adds a fourteenth argument, 0 or 1, only when it is given: false is sent, undefined
  // is not. Only the fields that were sent are recorded, so other values in `lfx` don't reach the
  // record.
  resetLfx: (_, lfx, extraFlag) => ({
    command: 'resetLfx',
    args: [...wholeEffect(lfx), ...given(extraFlag === undefined ? undefined : Number(extraFlag))],
    lfx: Object.fromEntries(wholeEffectFields.map((name) => [name, lfx[name]])),
  }),

  // Uses the command of `resetLfx` with a different, larger content that `encodeLfxPacket` lays
  // out. Here all of `lfx` is recorded, as a shallow copy, together with the power, loop and sound
  // settings. `includeDiy` affects the packet alone.
  applyLightsConfig(_, config, includeDiy) {
    const { isLightOn, lfxLoopMode, lfxDurationInLoop, soundSourceType, lfx } = config;
    return {
      command: 'resetLfx',
      args: encodeLfxPacket(config, includeDiy),
      lights: { isLightOn, lfxLoopMode, lfxDurationInLoop, soundSourceType },
      lfx: { ...lfx },
    };
  },
} satisfies SomeOperations;
