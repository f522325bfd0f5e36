import { atFullValue } from '../../base/color';
import { encode } from '../../base/layout';
import { LfxDirection } from '../enumerations';
import { fraction, level, rgbBytes, twoBytes } from '../operations/bytes';
import { identityOperations } from '../operations/identity';
import { settingOperations } from '../operations/settings';
import { loopByte } from '../records/channelReport';
import { type EffectNumbers, effectNumber } from '../records/effectNumbers';
import type { Lfx } from '../records/Lfx';
import type { OwnOperations } from './FamilyDescription';

export interface ChannelForm {
  readonly numbers: EffectNumbers;
  /** Runs of an effect can be longer than one byte tells. */
  readonly hasLongRuns?: boolean;
  /** The whole state of a light, as it is sent at once. */
  readonly stateBytes: (lfx: Lfx, effect: number) => readonly number[];
}

/** How bright a white is that nobody has set yet: nobody switches to one to sit in the dark. */
export const UNSET_WHITE = 0.5;

/** The state of lights whose effects run somewhere. */
export function runningState(lfx: Lfx, effect: number, length = [lfx.pixelCount]): number[] {
  const isForward = lfx.direction !== 'backward';
  const color = rgbBytes(atFullValue(lfx.solidColor));
  return [effect, lfx.speed, ...length, Number(isForward), ...color, level(lfx.brightness)];
}

/** How the first generations want what they have in common with the later ones. */
export function channelOperations({ numbers, hasLongRuns, stateBytes }: ChannelForm) {
  const reset = (lfx: Lfx) =>
    ({
      command: 'resetLfx',
      args: stateBytes(lfx, effectNumber(lfx, numbers)),
      lfx: { ...lfx },
    }) as const;

  return {
    setLightsBrightness(_, value) {
      const brightness = fraction(value);
      return { command: 'setBrightness', args: [level(brightness)], lfx: { brightness } };
    },

    setSolidColor: (_, color, value) => setColor(color, fraction(value)),

    /** These controllers have one color for all effects. */
    setLfxColor: ({ lights }, color) => setColor(color, lights.lfx.brightness),

    setLfxMode: (_, modeType, modeId) => ({
      command: 'setLfxMode',
      args: [effectNumber({ modeType, modeId }, numbers)],
      lfx: { modeType, modeId, isPlaying: true },
      lights: { lfxLoopMode: 'single' },
    }),

    setLfxPixelCount: (_, pixelCount) => ({
      command: 'setLfxPixelCount',
      args: hasLongRuns ? twoBytes(pixelCount) : [pixelCount],
      lfx: { pixelCount },
    }),

    setLfxDir: (_, direction) => ({
      command: 'setLfxDir',
      args: [Number(LfxDirection.codeOf(direction) !== 0)],
      lfx: { direction },
    }),

    setLfxLoopMode: (_, lfxLoopMode) => ({
      command: 'setLfxLoopMode',
      args: encode(loopByte, lfxLoopMode),
      lights: { lfxLoopMode },
    }),

    setWhiteLightBrightness: (_, value) => setWhite(fraction(value)),
    setSolidWhiteBrightness: (_, value) => setWhite(fraction(value)),

    saveFavoriteEffectList: (_, effects) => ({
      command: 'saveFavoriteEffectList',
      args: effects.map((effect) => effectNumber(effect, numbers)),
      lights: { favLfxModeIds: effects.map((lfxMode, favId) => ({ favId, lfxMode })) },
    }),

    resetLfx: (_, lfx) => reset(lfx),
    applyLightsConfig: (_, { lfx }) => reset(lfx),

    /** These controllers don't answer when they get a new name. */
    rename(context, name) {
      const step = identityOperations.rename(context, name);
      if (!step) return undefined;
      const { reply: _, ...silent } = step;
      return silent;
    },

    /** These controllers want a level for each color that they have, and no more. */
    detectLedColorChannel: (context, channel) =>
      settingOperations.detectLedColorChannel(
        context,
        channel,
        context.device.model.colorChannelType.length,
      ),
  } satisfies OwnOperations;
}

function setColor(color: number, brightness: number) {
  const solidColor = atFullValue(color);
  return {
    command: 'setSolidColor',
    args: [...rgbBytes(solidColor), level(brightness)],
    lfx: { solidColor, color: solidColor, brightness },
    lights: { lfxLoopMode: 'single' },
  } as const;
}

/** The second byte is for cold white, which none of them has. */
function setWhite(whiteLightBrightness: number) {
  return {
    command: 'setSolidColorTemp',
    args: [level(whiteLightBrightness), 0],
    lfx: { whiteLightBrightness },
  } as const;
}
