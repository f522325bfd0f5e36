import { colorOrderNumber } from '../../wire/colorOrders';
import type { CommandNumbers } from '../../wire/commandNumbers';
import { driverOf } from '../../wire/drivers';
import { SoundSourceType } from '../../wire/values';
import { type ChannelWire, firstGeneration } from '../ChannelFraming';
import type { ControllerCore } from '../ControllerCore';
import { type ControllerFamily, Misunderstanding } from '../ControllerFamily';
import { colorBytes, levelOf, timerBytes } from '../channelReport';
import {
  channelCommands,
  type EffectNumbers,
  effectNumberOf,
  loopBitOf,
  showEffect,
  singleLightCommands,
} from '../commands/channelCommands';
import { colorAt, firstPort, forPorts } from '../commands/ports';
import { type ControllerOptions, makeController } from '../makeController';

const NUMBERS = {
  verify: 2,
  turnOnOff: 15,
  rename: 16,
  setLedColorChannelOrder: 17,
  setBrightness: 18,
  setSolidColor: 19,
  setLfxSpeed: 20,
  setLfxMode: 21,
  setLfxLoopMode: 22,
  setSensitivity: 23,
  sendSpectrum: 24,
  setSoundSource: 25,
  setOwnColors: 26,
  saveTimingTask: 27,
  removeTimingTask: 28,
  getCompositionData: 29,
  playOwnEffect: 30,
  detectLedColorChannel: 31,
  setSolidColorTemp: 33,
  resetLfx: 34,
  setLfxPixelCount: 39,
} satisfies CommandNumbers;

const WIRE: ChannelWire = {
  verify: NUMBERS.verify,
  getReport: NUMBERS.getCompositionData,
  unmeasured: [NUMBERS.resetLfx, NUMBERS.setOwnColors],
  proofMarker: [1, 2, 3, 4, 5],
};

const EFFECTS = {
  solidColor: 99,
  white: 204,
  firstMusic: 101,
  lastMusic: 103,
} satisfies EffectNumbers;
const OWN_EFFECT = 100;

/** The colors of the user's own effect come in two packets if there are more than this. */
const COLORS_IN_FIRST = 5;

function colorsIn(bytes: readonly number[]) {
  if (bytes.length % 3 !== 0) throw new Misunderstanding();
  return Array.from({ length: bytes.length / 3 }, (_, index) => ({
    pixelCount: undefined,
    position: undefined,
    color: colorAt(bytes, 3 * index),
  }));
}

/** A single light that knows an effect of the user's own. */
export const pirrel: ControllerFamily = {
  ...firstGeneration(WIRE),
  numbers: NUMBERS,
  commands: {
    ...channelCommands(EFFECTS),
    ...singleLightCommands,
    /** Lights the white at once, whatever was shown. */
    setSolidColorTemp: forPorts(2, (port, [level = 0]) => {
      showEffect(port, EFFECTS.white, EFFECTS);
      port.lfxLoopMode = 'single';
      port.lfx.whiteLightBrightness = level / 255;
    }),
    playOwnEffect: (controller, [mode = 1]) => {
      const port = firstPort(controller);
      const { lfx } = port;
      port.lfxLoopMode = 'single';
      Object.assign(lfx, { modeType: 'diy', modeId: mode, diy: { ...lfx.diy, modeId: mode } });
    },
    /** In the first packet stand a length, which counts the colors of both, and the mode. */
    setOwnColors: (controller, [packet, ...rest]) => {
      const port = firstPort(controller);
      const { lfx } = port;
      port.lfxLoopMode = 'single';
      if (packet === 1) {
        const [length = 0, modeId = 1, ...colors] = rest;
        const segments = colorsIn(colors);
        if (segments.length !== Math.min((length - 1) / 3, COLORS_IN_FIRST)) {
          throw new Misunderstanding();
        }
        Object.assign(lfx, { modeType: 'diy', modeId, diy: { modeId, segments } });
      } else {
        lfx.diy = { ...lfx.diy, segments: [...lfx.diy.segments, ...colorsIn(rest)] };
      }
    },
    resetLfx: forPorts(9, (port, [effect = 1, ownMode = 1, speed = 1, brightness = 0, ...rest]) => {
      showEffect(port, effect, EFFECTS);
      Object.assign(port.lfx, {
        speed,
        brightness: brightness / 255,
        solidColor: colorAt(rest, 0),
        whiteLightBrightness: (rest[3] ?? 0) / 255,
        diy: { ...port.lfx.diy, modeId: ownMode },
      });
    }),
  },
  report,
};

/** Later ones hear the phone and have white light. */
export const laterPirrel: ControllerFamily = {
  ...pirrel,
  report: (controller) => {
    const { soundSourceType, lfx } = firstPort(controller);
    const sound = SoundSourceType.codeOf(soundSourceType);
    return [...report(controller), sound, levelOf(lfx.whiteLightBrightness), 0];
  },
};

function report(controller: ControllerCore): number[] {
  const port = firstPort(controller);
  const { lfx } = port;
  return [
    Number(port.isLightOn),
    levelOf(lfx.brightness),
    lfx.speed,
    colorOrderNumber(port.colorChannelOrder),
    lfx.modeType === 'diy' ? OWN_EFFECT : effectNumberOf(port, EFFECTS),
    loopBitOf(port),
    ...colorBytes(lfx),
    lfx.rhythmSensitivity,
    lfx.diy.modeId,
    lfx.diy.segments.length,
    ...lfx.diy.segments.flatMap(({ color }) => colorBytes({ ...lfx, solidColor: color })),
    ...timerBytes(controller.config.timingTasks),
  ];
}

/** How lamps are driven that have one color at a time. */
const DIMMED_COLORS = 5;

/** A light with an effect that people make up themselves. */
export function pirrelLight(options: ControllerOptions & { model?: number } = {}) {
  const { model = 3 } = options;
  const lamp = makeController(model, model === 3 ? pirrel : laterPirrel, options);
  for (const port of lamp.config.ports.values()) {
    port.lightsDriverType = driverOf(DIMMED_COLORS) ?? port.lightsDriverType;
  }
  return lamp;
}
