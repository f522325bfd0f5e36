import { ByteReader } from '../../../app/base/ByteReader';
import { verificationAnswer } from '../../../app/device/protocol';
import type { LightsConfigData } from '../../../app/device/records/LightsConfigData';
import { colorOrderOf } from '../../wire/colorOrders';
import { SoundSourceType } from '../../wire/values';
import { type CommandTable, Misunderstanding } from '../ControllerFamily';
import { colorAt, forAllPorts, forPorts } from './ports';
import { textOf } from './systemCommands';
import { timerCommands } from './timerCommands';

/** The first families have one number for all that a light can show; these mean something else. */
export interface EffectNumbers {
  solidColor: number;
  white?: number;
  firstWhite?: number;
  firstMusic: number;
  lastMusic: number;
}

const CHALLENGE_LENGTH = 7;

export function showEffect(
  { lfx }: LightsConfigData,
  effect: number,
  { solidColor, white, firstWhite, firstMusic, lastMusic }: EffectNumbers,
): void {
  lfx.modeId = effect;
  if (effect === solidColor) Object.assign(lfx, { modeType: 'solidColor', modeId: 1 });
  else if (effect === white) Object.assign(lfx, { modeType: 'solidColorW', modeId: 1 });
  else if (effect >= firstMusic && effect <= lastMusic) lfx.modeType = 'rhythm';
  else lfx.modeType = firstWhite && effect >= firstWhite ? 'regularW' : 'regular';
}

export function effectNumberOf({ lfx }: LightsConfigData, numbers: EffectNumbers): number {
  if (lfx.modeType === 'solidColor') return numbers.solidColor;
  return lfx.modeType === 'solidColorW' ? (numbers.white ?? 1) : lfx.modeId;
}

export const directionOf = (forward: number | undefined) =>
  forward === 1 ? 'forward' : 'backward';

/** What they all take, one channel or several. */
export function channelCommands(effects: EffectNumbers, randomCount = 3): CommandTable {
  return {
    verify: ({ clock }, challenge) => {
      if (challenge.length !== CHALLENGE_LENGTH) throw new Misunderstanding();
      const reader = new ByteReader(challenge);
      reader.skip(randomCount);
      clock.set(reader.u24(), reader.u8());
      return [verificationAnswer(challenge)];
    },
    getCompositionData: (controller) => controller.report(),
    rename: (controller, args) => {
      controller.name = textOf(args);
    },
    turnOnOff: forPorts(1, (port, [on]) => {
      port.isLightOn = on === 1;
    }),
    setLfxMode: forPorts(1, (port, [effect = 1]) => {
      showEffect(port, effect, effects);
      port.lfxLoopMode = 'single';
    }),
    setBrightness: forPorts(1, ({ lfx }, [level = 0]) => {
      lfx.brightness = level / 255;
    }),
    setLfxSpeed: forPorts(1, ({ lfx }, [speed = 1]) => {
      lfx.speed = speed;
    }),
    setLfxPixelCount: forPorts(1, ({ lfx }, [count = 1]) => {
      lfx.pixelCount = count;
    }),
    setSolidColor: forPorts(4, (port, args) => {
      Object.assign(port.lfx, { solidColor: colorAt(args, 0), brightness: (args[3] ?? 0) / 255 });
      port.lfxLoopMode = 'single';
    }),
    setLedColorChannelOrder: forPorts(1, (port, [order = 0]) => {
      port.colorChannelOrder = colorOrderOf(order, 'rgb');
    }),
    detectLedColorChannel: ({ memory }, levels) => {
      // Red, green, blue, and white where there is one.
      if (levels.length < 3 || levels.length > 4) throw new Misunderstanding();
      memory.litChannels = [...levels];
    },
    ...timerCommands,
  };
}

/** Controllers that hear music tell where from, and how loud it has to be. */
export const sensitivityCommand: CommandTable = {
  setSensitivity: forPorts(1, ({ lfx }, [sensitivity = 0]) => {
    lfx.rhythmSensitivity = sensitivity;
  }),
};

const LOOP_BITS: ReadonlyMap<number, LightsConfigData['lfxLoopMode']> = new Map([
  [0, 'single'],
  [1, 'regular'],
  [2, 'rhythm'],
  [4, 'favorite'],
]);

export const loopBitOf = ({ lfxLoopMode }: LightsConfigData) =>
  [...LOOP_BITS].find(([, mode]) => mode === lfxLoopMode)?.[0] ?? 0;

/** Only those of a single light go through their effects by themselves, and hear the phone. */
export const singleLightCommands: CommandTable = {
  ...sensitivityCommand,
  setLfxLoopMode: forPorts(1, (port, [bit = 0]) => {
    const mode = LOOP_BITS.get(bit);
    if (!mode) throw new Misunderstanding();
    port.lfxLoopMode = mode;
  }),
  setSoundSource: forAllPorts((port, [source = 0]) => {
    port.soundSourceType = SoundSourceType.fromCode(source, 'inbuiltMicrophone');
  }),
  sendSpectrum: ({ memory }, args) => {
    memory.spectrum = args;
  },
  setSolidColorTemp: forPorts(2, ({ lfx }, [level = 0]) => {
    lfx.whiteLightBrightness = level / 255;
  }),
};
