/*
 * Defines a family for controllers with a single light, and two variants made by spreading it and
 * replacing some entries. Handlers work on the first port, and one shared report function lists
 * its state by position. The variants call that function and append their own bytes, so anything
 * added to it moves what they append. A model number decides which of the three a new controller
 * gets.
 */
import { colorOrderNumber, colorOrderOf } from '../../wire/colorOrders';
import type { CommandNumbers } from '../../wire/commandNumbers';
import { SoundSourceType } from '../../wire/values';
import { type ChannelWire, firstGeneration } from '../ChannelFraming';
import type { ControllerCore } from '../ControllerCore';
import { type ControllerFamily, Misunderstanding } from '../ControllerFamily';
import { colorBytes, levelOf, timerBytes } from '../channelReport';
import {
  channelCommands,
  directionOf,
  type EffectNumbers,
  effectNumberOf,
  loopBitOf,
  showEffect,
  singleLightCommands,
} from '../commands/channelCommands';
import { colorAt, firstPort, forPorts } from '../commands/ports';
import { type ControllerOptions, makeController } from '../makeController';
import type { VirtualController } from '../VirtualController';

/**
 * Also the source of verify and getReport in WIRE, so these two cannot drift apart from the table.
 */
const NUMBERS = {
  verify: 96,
  rename: 97,
  turnOnOff: 98,
  setLfxMode: 99,
  setLedColorChannelOrder: 100,
  detectLedColorChannel: 101,
  setBrightness: 102,
  setLfxSpeed: 103,
  setLfxPixelCount: 104,
  setSolidColor: 105,
  setLfxLoopMode: 106,
  setSensitivity: 107,
  setSoundSource: 108,
  sendSpectrum: 109,
  saveTimingTask: 110,
  removeTimingTask: 111,
  getCompositionData: 112,
  saveFavoriteEffectList: 113,
  resetLfx: 117,
  setSolidColorTemp: 118,
} satisfies CommandNumbers;

const WIRE: ChannelWire = {
  marker: 0xa0,
  verify: NUMBERS.verify,
  getReport: NUMBERS.getCompositionData,
  proofMarker: [96, 14],
  reportLetters: 'SC',
};

/**
 * Tells the shared commands and the report which effect numbers have a special meaning here;
 * firstMusic also sorts the favorites below.
 */
const EFFECTS: EffectNumbers = {
  solidColor: 190,
  white: 191,
  firstWhite: 143,
  firstMusic: 201,
  lastMusic: 218,
};

/** The kind of processor, and no code of a customer. */
const PROCESSOR = [1, 0];

/** Controllers of a single light that were there before all others. */
export const sennik: ControllerFamily = {
  ...firstGeneration(WIRE),
  numbers: NUMBERS,
  commands: {
    ...channelCommands(EFFECTS, 2),
    ...singleLightCommands,
    // Each argument is one effect, and its place in the list becomes its favId. With [5, 201],
    // favorite 0 is regular effect 5 and favorite 1 is rhythm effect 201, as music starts at 201.
    // No arguments empty the list.
    saveFavoriteEffectList: (controller, effects) => {
      firstPort(controller).favLfxModeIds = effects.map((modeId, favId) => ({
        favId,
        lfxMode: { modeType: modeId >= EFFECTS.firstMusic ? 'rhythm' : 'regular', modeId },
      }));
    },
    resetLfx: forPorts(10, (port, [effect = 1, speed = 1, pixelCount = 1, forward, ...rest]) => {
      showEffect(port, effect, EFFECTS);
      // After the first four values, rest begins with three bytes of color, so rest[3] is the
      // brightness and rest[4] that of the white. Both go from 0 to 255 and are kept as fractions;
      // a missing one counts as 0.
      Object.assign(port.lfx, {
        speed,
        pixelCount,
        direction: directionOf(forward),
        solidColor: colorAt(rest, 0),
        brightness: (rest[3] ?? 0) / 255,
        whiteLightBrightness: (rest[4] ?? 0) / 255,
      });
    }),
  },
  report,
};

/** Has white beside its colors, and ends its report with it. */
export const whiteSennik: ControllerFamily = {
  ...sennik,
  commands: {
    ...sennik.commands,
    setLedColorChannelOrder: forPorts(1, (port, [order = 0]) => {
      // Replaces the shared handler, because here the number has to be looked up among the orders
      // of four colors.
      port.colorChannelOrder = colorOrderOf(order, 'rgbw');
    }),
  },
  report: (controller) => [
    ...report(controller),
    levelOf(firstPort(controller).lfx.whiteLightBrightness),
    0,
  ],
};

/**
 * Takes setSolidColorTemp out of the numbers and keeps its number, 118, for configWallLight.
 * Spreading NUMBERS as it is would leave two commands with the same number.
 */
const { setSolidColorTemp: wallLightNumber, ...otherNumbers } = NUMBERS;
/**
 * The handler has to go along with the number, or the family would still list a command it has no
 * number for.
 */
const { setSolidColorTemp: _, ...otherCommands } = sennik.commands;
/** Strips and adapters, of which each strip counts for seven. */
const ROOM = 150;

/** Has no white, and is told instead how many strips and adapters hang on it. */
export const wallLight: ControllerFamily = {
  ...sennik,
  numbers: { ...otherNumbers, configWallLight: wallLightNumber },
  commands: {
    ...otherCommands,
    configWallLight: ({ config }, [strips = 0, adapters = 0]) => {
      // 21 strips and 3 adapters make 7 * 21 + 3 = 150 and just fit; a fourth adapter is one too
      // many. Nothing at all is turned down too. The check comes first, so a bad count leaves the
      // old one in place.
      if (7 * strips + adapters > ROOM || strips + adapters === 0) throw new Misunderstanding();
      config.extra = [strips, adapters];
    },
  },
  // Until it has been told, it reports one strip and one adapter.
  report: (controller) => [...report(controller), ...(controller.config.extra ?? [1, 1])],
};

/**
 * Being a function declaration, it can be used by the families above it. The number of favorites
 * precedes the favorites themselves, since their count varies and everything behind them moves
 * with it.
 */
function report(controller: ControllerCore): number[] {
  const port = firstPort(controller);
  const { lfx, favLfxModeIds } = port;
  return [
    Number(port.isLightOn),
    loopBitOf(port),
    effectNumberOf(port, EFFECTS),
    colorOrderNumber(port.colorChannelOrder),
    levelOf(lfx.brightness),
    lfx.speed,
    lfx.pixelCount,
    ...colorBytes(lfx),
    SoundSourceType.codeOf(port.soundSourceType),
    lfx.rhythmSensitivity,
    favLfxModeIds.length,
    ...favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId),
    ...timerBytes(controller.config.timingTasks),
    ...PROCESSOR,
  ];
}

/** A single light on one of the oldest controllers. */
export function sennikLight({
  model = 4,
  ...options
}: ControllerOptions & { model?: number } = {}): VirtualController {
  // Models 23 and 25 have families of their own; any other number, such as the default 4, falls
  // back to sennik. The model itself is passed on in each case.
  const family = new Map([
    [23, whiteSennik],
    [25, wallLight],
  ]).get(model);
  return makeController(model, family ?? sennik, options);
}
