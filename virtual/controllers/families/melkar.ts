import { defaultDeviceConfig } from '../../../app/device/records/DeviceConfigData';
import type { CommandNumbers } from '../../wire/commandNumbers';
import { type ChannelWire, firstGeneration } from '../ChannelFraming';
import type { ControllerFamily } from '../ControllerFamily';
import { channelHead, colorBytes, isForward, timerBytes } from '../channelReport';
import { directionOf, showEffect } from '../commands/channelCommands';
import { colorAt, forPorts } from '../commands/ports';
import {
  actOnChannels,
  CHANNEL_EFFECTS,
  copyChannel,
  namesChannel,
  severalChannelsCommands,
} from '../commands/severalChannelsCommands';
import { type ControllerOptions, makeController } from '../makeController';
import type { VirtualController } from '../VirtualController';

const WIRE: ChannelWire = {
  marker: 0xaa,
  verify: 32,
  getReport: 47,
  proofMarker: [32, 32],
  reportLetters: 'SC',
};

const NUMBERS = {
  verify: 32,
  rename: 33,
  turnOnOff: 34,
  setLfxMode: 35,
  setLedColorChannelOrder: 36,
  setBrightness: 37,
  setLfxSpeed: 38,
  setLfxPixelCount: 39,
  setSolidColor: 41,
  setLfxDir: 42,
  setSensitivity: 43,
  storeScene: 44,
  recallScene: 46,
  getCompositionData: 47,
  loopScenes: 48,
  copyChannel: 49,
  detectLedColorChannel: 50,
  saveTimingTask: 51,
  removeTimingTask: 52,
  resetLfx: 53,
} satisfies CommandNumbers;

/** The channels by the byte that names them: the first, the second, or both. */
const CHANNELS = [1, 2, 3];

/** Two channels, such as those of a pair of wall lights. */
export const melkar: ControllerFamily = {
  ...firstGeneration(WIRE),
  numbers: NUMBERS,
  portsIn: (command, [channel = 0]) =>
    namesChannel(command) ? (CHANNELS[channel] ?? 0) : undefined,
  commands: {
    ...severalChannelsCommands,
    copyChannel: (controller, [from = 0, to = 0]) =>
      copyChannel(controller, CHANNELS[from] ?? 0, 1 << to),
    resetLfx: forPorts(8, (port, [effect = 1, speed = 1, pixelCount = 1, forward, ...light]) => {
      showEffect(port, effect, CHANNEL_EFFECTS);
      Object.assign(port.lfx, {
        speed,
        pixelCount,
        direction: directionOf(forward),
        solidColor: colorAt(light, 0),
        brightness: (light[3] ?? 0) / 255,
      });
    }),
  },
  actByTimer: actOnChannels,
  report: ({ config, memory }) => [
    ...[...config.ports.values()].flatMap((port) => [
      ...channelHead(port, CHANNEL_EFFECTS),
      port.lfx.pixelCount,
      isForward(port.lfx),
      ...colorBytes(port.lfx),
      port.lfx.rhythmSensitivity,
    ]),
    ...timerBytes(config.timingTasks),
    Number(memory.isLooping),
  ],
};

/** Two lights that can differ. */
export function melkarPair(options: ControllerOptions = {}): VirtualController {
  const pair = makeController(1, melkar, options);
  pair.config = defaultDeviceConfig(2);
  return pair;
}
