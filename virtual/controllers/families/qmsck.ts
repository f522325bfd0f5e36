/*
 * Assembles a controller family that keeps a state for each channel and, beside it, lights for
 * numbered signals, and builds controllers of that family. Command handlers write channel settings
 * to the ports in config, and signal settings and the preview to memory. The report then reads
 * both back into one flat list of bytes. A signal's light is kept as the bytes that came with the
 * command, so the report repeats them without encoding them again.
 */
import { defaultDeviceConfig } from '../../../app/device/records/DeviceConfigData';
import type { CommandNumbers } from '../../wire/commandNumbers';
import { type ChannelWire, firstGeneration } from '../ChannelFraming';
import type { ControllerCore } from '../ControllerCore';
import {
  type CommandTable,
  type ControllerFamily,
  Misunderstanding,
  Refusal,
} from '../ControllerFamily';
import type { KeptSignal } from '../ControllerMemory';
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

/**
 * The numbers for verify and getReport stand here and again in NUMBERS (128 and 143), so a change
 * to one place has to be made in the other too.
 */
const WIRE: ChannelWire = {
  marker: 0x88,
  verify: 128,
  getReport: 143,
  proofMarker: [0x88, 0x88],
  reportLetters: '68',
};

const NUMBERS = {
  verify: 128,
  rename: 129,
  turnOnOff: 130,
  setLfxMode: 131,
  setLedColorChannelOrder: 132,
  setBrightness: 133,
  setLfxSpeed: 134,
  setLfxPixelCount: 135,
  setSolidColor: 137,
  setLfxDir: 138,
  setSensitivity: 139,
  storeScene: 140,
  recallScene: 142,
  getCompositionData: 143,
  loopScenes: 144,
  copyChannel: 145,
  detectLedColorChannel: 146,
  saveTimingTask: 147,
  removeTimingTask: 148,
  resetLfx: 149,
  previewTrigger: 150,
  endTriggerPreview: 151,
  saveTrigger: 152,
  configTrigger: 153,
} satisfies CommandNumbers;

/** Effect, speed, two bytes of length, direction, color and brightness. */
const LIGHT_LENGTH = 9;
/** In place of a signal's number, while it is only tried out. */
const PREVIEW = 255;

/**
 * Looks the signal up by its index in memory and refuses with notFound when there is none. The
 * handlers can therefore change the result directly, as it is the kept object itself.
 */
function signalOf({ memory }: ControllerCore, number: number): KeptSignal {
  const signal = memory.signals[number];
  if (!signal) throw new Refusal('notFound');
  return signal;
}

/**
 * Lets through exactly nine bytes. Both handlers call it before they store anything, so a light of
 * the wrong length leaves the old one in place.
 */
function lightIn(args: readonly number[]): readonly number[] {
  if (args.length !== LIGHT_LENGTH) throw new Misunderstanding();
  return args;
}

/** What the light does when a car turns, brakes or goes back. */
const signalCommands: CommandTable = {
  previewTrigger: ({ memory }, [place, ...light]) => {
    // Only 255 is accepted as the place, as a preview belongs to no signal and must not overwrite
    // one.
    if (place !== PREVIEW) throw new Misunderstanding();
    memory.preview = lightIn(light);
  },
  endTriggerPreview: ({ memory }) => {
    memory.preview = undefined;
  },
  saveTrigger: (controller, [number = PREVIEW, ...light]) => {
    // The signal is looked up before the light is checked, so an unknown number answers notFound
    // even if the light has a wrong length too. The preview is dropped last, and survives when
    // either check throws.
    signalOf(controller, number).light = lightIn(light);
    controller.memory.preview = undefined;
  },
  configTrigger: (controller, [number = PREVIEW, on, channels = 0, seconds = 0]) => {
    // Changes the switch, channels and seconds in one go and leaves the light alone. Any value of
    // on but 1 counts as off.
    Object.assign(signalOf(controller, number), { isOn: on === 1, channels, seconds });
  },
};

const signalBytes = ({ isOn, channels, seconds, light }: KeptSignal, number: number) => [
  number,
  Number(isOn),
  channels,
  seconds,
  ...light,
];

/** Four or eight channels, which a car can switch. */
export const qmsck: ControllerFamily = {
  ...firstGeneration(WIRE),
  numbers: NUMBERS,
  portsIn: (command, [channels]) => (namesChannel(command) ? channels : undefined),
  commands: {
    ...severalChannelsCommands,
    ...signalCommands,
    setLfxPixelCount: forPorts(2, ({ lfx }, [high = 0, low = 0]) => {
      // The high byte comes first: 1 and 44 give 256 + 44 = 300. The report splits the number the
      // same way.
      lfx.pixelCount = (high << 8) | low;
    }),
    copyChannel: (controller, [from = 0, to = 0]) => copyChannel(controller, from, to),
    resetLfx: forPorts(
      LIGHT_LENGTH,
      (port, [effect = 1, speed = 1, high = 0, low = 0, ...rest]) => {
        showEffect(port, effect, CHANNEL_EFFECTS);
        // Of the nine bytes, four are taken by name, so rest holds direction, three of color and
        // brightness. A brightness byte of 51 becomes 51 / 255 = 0.2.
        Object.assign(port.lfx, {
          speed,
          pixelCount: (high << 8) | low,
          direction: directionOf(rest[0]),
          solidColor: colorAt(rest, 1),
          brightness: (rest[4] ?? 0) / 255,
        });
      },
    ),
  },
  actByTimer: actOnChannels,
  report: ({ config, memory }) => {
    const ports = [...config.ports.values()];
    // The order is fixed by position: all channels, one sensitivity taken from the first port (0
    // without ports), timers, signals, and the loop flag. A signal with a saved light takes 4 + 9
    // = 13 bytes.
    return [
      ...ports.flatMap((port) => [
        ...channelHead(port, CHANNEL_EFFECTS),
        port.lfx.pixelCount >> 8,
        port.lfx.pixelCount & 0xff,
        isForward(port.lfx),
        ...colorBytes(port.lfx),
      ]),
      ports[0]?.lfx.rhythmSensitivity ?? 0,
      ...timerBytes(config.timingTasks),
      ...memory.signals.flatMap(signalBytes),
      Number(memory.isLooping),
    ];
  },
};

/** Lights of a car, each on a channel of its own. */
export function carChannels({ count = 4, ...options }: ControllerOptions & { count?: 4 | 8 } = {}) {
  // Four channels make model 2, eight make model 5. The config is replaced as a whole afterwards,
  // so the number of ports follows count.
  const controller = makeController(count === 4 ? 2 : 5, qmsck, options);
  controller.config = defaultDeviceConfig(count);
  return controller;
}
