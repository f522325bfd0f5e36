import type { DeviceModel } from '../catalogue/DeviceModel';
import { type CommandCodes, quilletCommandCodes } from '../command/Command';
import { type ChannelProtocol, channelProtocolOf } from '../command/channelProtocols';
import type { DeviceOperations } from '../operations/DeviceOperations';

/**
 * What sets one family of controllers apart from the others. Operations exist once and read from
 * here how a family wants them.
 */
export interface ControllerFamily {
  readonly name: string;
  readonly commandCodes: CommandCodes;
  /**
   * Operations that name their ports in front of their arguments: when the caller names some, or
   * always. All others are for port 1.
   */
  readonly portArgument: Readonly<Partial<Record<keyof DeviceOperations, 'whenGiven' | 'always'>>>;
  /** How the ports are named there, if not by their bits. */
  readonly portByte?: (ports: number) => number;
  readonly brightnessScale: 'byte' | 'percent';
  /** Numbers of the slots that a new favorite can take. */
  readonly favoriteSlots: { first: number; last: number };
  /** The user's own effects are listed apart from other favorites. */
  readonly listsOwnEffectsApart: boolean;
  /** `resetLfx` ends with its flag even when the caller gives none. */
  readonly alwaysSendsResetFlag: boolean;
  readonly diyForm: 'strip' | 'scene';
  /** Streamed data goes out in acknowledged blocks, or all as one long packet. */
  readonly transferForm: 'blocks' | 'single';
  /** For the first generations, which take nothing but their own commands. */
  readonly channelProtocol?: ChannelProtocol;
}

const portOperations = {
  turnOnOff: 'whenGiven',
  setLightsBrightness: 'whenGiven',
  setSolidColor: 'whenGiven',
  setLfxMode: 'whenGiven',
  setLfxColor: 'whenGiven',
  setLfxSpeed: 'whenGiven',
  setLfxPixelCount: 'whenGiven',
  setLfxDir: 'whenGiven',
  applyLightsConfig: 'whenGiven',
  detectLedColorChannel: 'whenGiven',
  setLedColorChannelOrder: 'whenGiven',
} as const;

const matrixFamily: ControllerFamily = {
  name: 'vosker',
  commandCodes: {},
  portArgument: {
    ...portOperations,
    playPauseLfx: 'whenGiven',
    favoriteLfx: 'whenGiven',
    updateFavoriteLfxList: 'whenGiven',
  },
  brightnessScale: 'byte',
  favoriteSlots: { first: 1, last: 20 },
  listsOwnEffectsApart: false,
  alwaysSendsResetFlag: true,
  diyForm: 'scene',
  transferForm: 'blocks',
};

const sceneFamily: ControllerFamily = {
  ...matrixFamily,
  name: 'scene',
  portArgument: {
    ...matrixFamily.portArgument,
    setWhiteLightBrightness: 'always',
    setLfxGradient: 'always',
    saveDiyLfx: 'always',
  },
};

const carFamily: ControllerFamily = {
  ...matrixFamily,
  name: 'car',
  portArgument: { ...portOperations, setLfxLoopMode: 'whenGiven', resetLfx: 'whenGiven' },
  alwaysSendsResetFlag: false,
};

const tarnelFamily: ControllerFamily = {
  ...matrixFamily,
  name: 'tarnel',
  portArgument: { setLedColorChannelOrder: 'whenGiven', updateFavoriteLfxList: 'always' },
  favoriteSlots: { first: 21, last: 40 },
  listsOwnEffectsApart: true,
  alwaysSendsResetFlag: false,
  diyForm: 'strip',
};

const quilletFamily: ControllerFamily = {
  ...matrixFamily,
  name: 'quillet',
  commandCodes: quilletCommandCodes,
  portArgument: { setLedColorChannelOrder: 'whenGiven', detectLedColorChannel: 'whenGiven' },
  brightnessScale: 'percent',
  transferForm: 'single',
};

/** By the home page of the model, which tells what operates it. */
const families = new Map<string, ControllerFamily>([
  ['/vosker', matrixFamily],
  ['/device/scene_ui', sceneFamily],
  ['/car_lights', carFamily],
  ['/tarnel', tarnelFamily],
  ['/quillet', quilletFamily],
]);

export function controllerFamilyOf(model: DeviceModel): ControllerFamily {
  const channelProtocol = channelProtocolOf(model);
  if (channelProtocol) return channelFamilyOf(channelProtocol);
  return families.get(model.homeUri) ?? matrixFamily;
}

function channelFamilyOf(channelProtocol: ChannelProtocol): ControllerFamily {
  const { name, commandCodes, channelCount } = channelProtocol;
  return {
    ...matrixFamily,
    name,
    commandCodes,
    portArgument: channelCount > 1 ? { turnOnOff: 'always' } : {},
    ...(name === 'melkar' && { portByte: channelOrAll }),
    channelProtocol,
  };
}

/** 0 and 1 are the channels, 2 means both. */
const channelOrAll = (ports: number) => Math.min(ports - 1, 2);
