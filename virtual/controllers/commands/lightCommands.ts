import type { LightsConfigData } from '../../../app/device/records/LightsConfigData';
import { colorOrderOf } from '../../wire/colorOrders';
import { channelsOf, driverOf } from '../../wire/drivers';
import { LfxDirection, LfxLoopMode, LfxMode, SoundSourceType } from '../../wire/values';
import { type CommandTable, Misunderstanding } from '../ControllerFamily';
import { colorAt, firstPort, forAllPorts, forPorts, stopsAt } from './ports';

const WHOLE_STATE_LENGTH = 35;

/** Long arguments of `resetLfx` are a whole light state and not only an effect. */
export const isWholeState = ({ length }: readonly number[]) => length >= WHOLE_STATE_LENGTH;

/** How the channels of the lights are wired. */
export const wiringCommands = {
  setLedColorChannelOrder: forPorts(1, (port, [code = 0]) => {
    port.colorChannelOrder = colorOrderOf(code, channelsOf(port.lightsDriverType));
  }),
  detectLedColorChannel: ({ memory }, args) => {
    memory.litChannels = [...args];
  },
} satisfies CommandTable;

/** Power, colors and the effect that plays: what every controller with lights takes. */
export const lightCommands: CommandTable = {
  ...wiringCommands,
  turnOnOff: forPorts(1, (port, [on]) => {
    port.isLightOn = on === 1;
  }),
  setBrightness: forPorts(2, ({ lfx }, [light, level = 0]) => {
    if (light === 0) lfx.brightness = level / 255;
    else lfx.whiteLightBrightness = level / 255;
  }),
  setSolidColor: forPorts(4, ({ lfx }, args) => {
    lfx.solidColor = colorAt(args, 0);
    lfx.brightness = (args[3] ?? 0) / 255;
  }),
  setSolidColorTemp: forPorts(2, ({ lfx }, [warm = 0, cold = 0]) => {
    lfx.solidWhiteBri = warm;
    lfx.solidColdWhiteBri = cold;
  }),
  setLfxMode: forPorts(2, (port, [mode = 0, modeId = 0]) => {
    port.lfx.modeType = LfxMode.fromCode(mode, 'solidColor');
    port.lfx.modeId = modeId;
    port.lfx.isPlaying = true;
    port.lfxLoopMode = 'single';
  }),
  playPauseLfx: forPorts(1, ({ lfx }, [playing]) => {
    lfx.isPlaying = playing === 1;
  }),
  setLfxColor: forPorts([3, 9], ({ lfx }, args) => {
    lfx.color = colorAt(args, 0);
    if (args.length === 3) return;
    lfx.secondary = colorAt(args, 3);
    lfx.tertiaryColor = colorAt(args, 6);
  }),
  setLfxColorTemp: forPorts(2, ({ lfx }, [warm = 0, cold = 0]) => {
    lfx.whiteBri = warm;
    lfx.coldWhiteBri = cold;
  }),
  setLfxSpeed: forPorts(1, ({ lfx }, [speed = 1]) => {
    lfx.speed = speed;
  }),
  setLfxPixelCount: forPorts(1, ({ lfx }, [count = 1]) => {
    lfx.pixelCount = count;
  }),
  setLfxDir: forPorts(1, ({ lfx }, [direction = 0]) => {
    lfx.direction = LfxDirection.fromCode(direction, 'backward');
  }),
  setLfxLoopMode: forPorts([1, 2], (port, [mode = 0, duration]) => {
    port.lfxLoopMode = LfxLoopMode.fromCode(mode, 'single');
    if (duration !== undefined) port.lfxDurationInLoop = duration;
  }),
  resetLfx: (controller, args, ports) => {
    const count = isWholeState(args) ? args.length : [13, 14];
    const take = isWholeState(args) ? takeLightState : takeEffect;
    return forPorts(count, take)(controller, args, ports);
  },
  setSoundSource: forAllPorts((port, [source = 0]) => {
    port.soundSourceType = SoundSourceType.fromCode(source, 'inbuiltMicrophone');
  }),
  setSensitivity: forAllPorts(({ lfx }, [sensitivity = 0]) => {
    lfx.rhythmSensitivity = sensitivity;
  }),
  sendSpectrum: ({ memory }, args) => {
    memory.spectrum = args;
  },
  setLightsDriverType: (controller, [, id = 0]) => {
    const driver = driverOf(id);
    if (!driver) throw new Misunderstanding();
    firstPort(controller).lightsDriverType = driver;
  },
};

/** The colors of an effect that runs through several. */
export const gradientCommands: CommandTable = {
  setLfxGradient: (controller, args) => {
    const gradient = stopsAt(args, 3);
    // Told to show its own colors, it remembers those that it was given.
    Object.assign(firstPort(controller).lfx, {
      gradientId: args[2],
      ...(gradient.length > 0 && { gradient }),
    });
  },
};

function takeEffect(port: LightsConfigData, args: readonly number[]): void {
  const { lfx } = port;
  const [mode = 0, modeId = 0, brightness = 0, speed = 0, pixels = 0, direction = 0] = args;
  const [warm = 0, cold = 0] = args.slice(6);
  const [solidWarm = 0, solidCold = 0, isOn] = args.slice(11);
  Object.assign(lfx, {
    modeType: LfxMode.fromCode(mode, 'solidColor'),
    modeId,
    brightness: brightness / 255,
    speed,
    pixelCount: pixels,
    direction: LfxDirection.fromCode(direction, 'backward'),
    whiteBri: warm,
    coldWhiteBri: cold,
    solidColor: colorAt(args, 8),
    solidWhiteBri: solidWarm,
    solidColdWhiteBri: solidCold,
  });
  if (isOn !== undefined) port.isLightOn = isOn === 1;
}

function takeLightState(port: LightsConfigData, args: readonly number[]): void {
  const { lfx } = port;
  const [isOn, loop = 0, duration = 0, mode = 0, modeId = 0, playing, brightness = 0] = args;
  const [sound = 0, sensitivity = 0, whiteBrightness = 0] = args.slice(7);
  port.isLightOn = isOn === 1;
  port.lfxLoopMode = LfxLoopMode.fromCode(loop, 'single');
  port.lfxDurationInLoop = duration;
  port.soundSourceType = SoundSourceType.fromCode(sound, 'inbuiltMicrophone');
  Object.assign(lfx, {
    modeType: LfxMode.fromCode(mode, 'solidColor'),
    modeId,
    isPlaying: playing === 1,
    brightness: brightness / 255,
    rhythmSensitivity: sensitivity,
    whiteLightBrightness: whiteBrightness / 255,
    solidColor: colorAt(args, 10),
    color: colorAt(args, 13),
    secondary: colorAt(args, 16),
    tertiaryColor: colorAt(args, 19),
    gradient: stopsAt(args, 22),
  });
  const [speed = 0, pixels = 0, direction = 0] = args.slice(23 + 4 * (args[22] ?? 0));
  lfx.speed = speed;
  lfx.pixelCount = pixels;
  lfx.direction = LfxDirection.fromCode(direction, 'backward');
  // The user's own effects before the last five bytes are kept by commands of their own.
  const [solidWarm = 0, solidCold = 0, warm = 0, cold = 0, coexists] = args.slice(-5);
  lfx.solidWhiteBri = solidWarm;
  lfx.solidColdWhiteBri = solidCold;
  lfx.whiteBri = warm;
  lfx.coldWhiteBri = cold;
  port.isWhiteLightCoexistWithRGB = coexists === 1;
}
