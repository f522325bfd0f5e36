import type { Argb } from '../../base/color';
import type { DeviceModel } from '../catalogue/DeviceModel';
import type { ChannelProtocol } from '../command/ChannelProtocol';
import type { CommandCodes } from '../command/Command';
import type { ColorChannelType, LfxDirection, LfxMode, OperationMode } from '../enumerations';
import type { LightPlace } from '../operations/LightPlace';
import type { OperationTable } from '../operations/Operation';
import type { SingleOperation } from '../operations/operations';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import type { BuiltInLoop } from '../records/lfxModes';
import type { ReportForm } from '../records/ReportForm';

/**
 * All that sets one family of controllers apart from the others. Code that draws or operates a light asks here, and
 * never for a family's name.
 */
export interface FamilyDescription {
  readonly name: string;
  /**
   * The models at its root. Models that derive from them belong to the family, too; the nearest ancestor that a
   * family names decides.
   */
  readonly models: readonly number[];
  readonly packets: PacketForm;
  /** Codes of its own. */
  readonly codes: CommandCodes;
  readonly operations: OwnOperations;
  /** Operations that name their port in front of their arguments. */
  readonly namesPort: ReadonlySet<SingleOperation>;
  /** How a port is named there, if not by its bit. */
  readonly portByte?: (ports: number) => number;
  /** Where a command goes, and what it changes in the record, if no part of the light is named. */
  readonly whole: LightPlace & { readonly ports: number };
  /** Where all lights of one model hear their user's mesh network, without having been told. */
  readonly addressOfModel?: (model: number) => number | undefined;
  /** What people call a part of the light, as the key of its text, where parts have names. */
  readonly nameOfPart?: (place: LightPlace) => string | undefined;
  readonly report: ReportForm;
  /** The light mixes the white effects from its colors: in a group, nothing else has to stand in for them. */
  readonly mixesWhite?: boolean;
  /** Most pixels over which an effect runs before it begins anew. */
  readonly longestRun: number;
  /** How many channels of pixels a light can drive, if its model doesn't tell and it isn't the usual number. */
  readonly pixelChannels?: number;
  readonly favorites: readonly FavoriteList[];
  /** What a timer can have it do, each under the number of its place. */
  readonly timerActions: readonly TimerAction[];
  /** Effects have several colors each, and presets set all of them together. */
  readonly colorPresets?: 'scene' | 'matrix';
  /** What people can make up themselves; nothing on other lights. */
  readonly ownEffects?: OwnEffects;
  /** What it can be switched to beside its own effects. */
  readonly modes: readonly OperationMode[];
  /**
   * How the light gets what people draw for it: frame by frame, as they are to be shown, or as a whole that it plays
   * by itself. Absent on lights that show only their own effects.
   */
  readonly drawings?: 'frames' | 'whole';
  readonly picture: LightPicture;
  /** The light's page shows the light in the place that it lights. */
  readonly hasScene?: boolean;
  /** People who leave the light's page are asked whether to let go of the light: always, or in this mode. */
  readonly asksToLeave?: true | OperationMode;
  /** Absent where the maker gives out none. */
  readonly firmware?: FirmwareOffers;
  /** Which channels of a driver the user can wire in several orders. */
  readonly channelTypeOf: (drivers: LightDriverTypeParam, model: DeviceModel) => ColorChannelType;
  /** The user says how its channels are driven. Other families learn it with the order of the colors. */
  readonly isDriverChosen?: boolean;
  /** What hangs on it was built in by its maker. */
  readonly isBuiltIn?: boolean;
  /** Outputs that are wired apart, though the light reports them as one. */
  readonly outputs?: readonly number[];
  /** Effects can run along these numbers of pixels only. */
  readonly runLengths?: readonly number[];
  /** Colors of the user's own come back as bright as they were. */
  readonly colorsKeepBrightness?: boolean;
  /** The light has a microphone, and no other source of sound can be chosen. */
  readonly hearsByItself?: boolean;
  /** After a power cut, the light reports what it was set to, but doesn't show all of it before it is told again. */
  readonly needsReminder?: boolean;
  /** The number that has the light choose its effects by itself. */
  readonly autoEffect?: number;
  /**
   * The device listens only for a moment after somebody has pressed one of its buttons, and only to the phone that is
   * connected to it. It passes nothing on to others.
   */
  readonly sleeps?: boolean;
  /** A part of a set that has no light: nobody can do anything with it alone. */
  readonly isAccessory?: boolean;
  /** The light drives a motor, whose speed is set like the brightness of a white. */
  readonly hasMotor?: boolean;
  /** What single models, and those that derive from them, change. */
  readonly variants: Readonly<Record<number, Partial<FamilyDescription>>>;
}

/** Operations that a family takes in a form of its own. */
export type OwnOperations = Partial<OperationTable<SingleOperation>>;

export interface FirmwareOffers {
  /** The processor that it is for, where a light doesn't tell. */
  readonly mcuType: (model: DeviceModel) => number;
  /**
   * Begins the name under which is kept what was offered when the light's page opened. Without one,
   * only what a light can't do without is offered there.
   */
  readonly promptKey?: string;
  /** The maker may decide that a light can't be used any longer without it. */
  readonly canBeForced?: boolean;
}

/** How commands are wrapped. */
export interface PacketForm {
  /** Long data goes out in acknowledged blocks, or all as one packet. */
  readonly longData: 'blocks' | 'onePacket';
  /** Of the first generations, which take nothing but their own commands. */
  readonly channels?: ChannelProtocol;
}

export type TimerAction = 'lightOff' | 'lightOn' | 'scene' | 'allOff' | 'allOn' | 'scenesLoop';

export type LightPicture =
  'strip' | 'matrix' | 'node' | 'car' | 'lightBar' | 'wallLight' | 'remote' | 'controller';

/** A setting that is offered beside effects. */
export type FeatureParameter =
  | 'brightness'
  | 'speed'
  | 'pixel'
  | 'effectDir'
  | 'sensitivity'
  | 'color'
  | 'whiteBrightness'
  | 'cct';

/** Effects that stand together on a page, for one side of a light: its colors or its white. */
export interface EffectList {
  readonly page: 'effects' | 'music' | 'ownEffects' | 'favorites';
  readonly side: 'color' | 'white';
  readonly controls: readonly FeatureParameter[];
  /** The light can go through the list by itself. */
  readonly canLoop: boolean;
  /** Which loop that is, if this list has none of its own. */
  readonly loop?: BuiltInLoop;
  /** "Next" behind the last effect does nothing, instead of beginning anew. */
  readonly hasEnds?: boolean;
  /**
   * For lights whose colors and white shine together. While one side plays an effect, the other can only play this
   * one, which goes with all of them.
   */
  readonly companion?: Effect | undefined;
  /** The rest is set in an editor of its own. */
  readonly hasEditor?: boolean;
  readonly effects: readonly Effect[];
}

export interface Effect {
  readonly mode: LfxMode;
  readonly number: number;
  /**
   * The picture and the texts of an effect are found by its name, so the name stays as it is. Where people are to
   * read something else, the effect gets a text of its own.
   */
  readonly name: string;
  /** None where there is nothing to choose. */
  readonly directions: readonly LfxDirection[];
  /** Controls of its list that change nothing about it. */
  readonly unused: readonly FeatureParameter[];
  /** The effect can stand still. */
  readonly canPause: boolean;
  /** Which colors the effect is painted with, if its name doesn't tell. */
  readonly colors: 'gradient' | readonly ColorSlot[];
  /** The effect's colors until the user chooses others. */
  readonly palette?: readonly Argb[];
}

/** Colors that an effect takes from the settings of the light. `fx3` and `bg` are one and the same. */
export type ColorSlot = 'fx' | 'fx2' | 'fx3' | 'bg';

/** How a light takes the colors of an effect that people have made up. */
export interface OwnEffects {
  /** Most colors that follow each other. */
  readonly mostColors: (model: DeviceModel) => number;
  /** Some styles need more than one color to show anything. */
  readonly leastColors?: (style: number) => number;
  /** The light always takes the largest number of colors; those that aren't used are sent without pixels. */
  readonly wantsAll: boolean;
  /** The light is told the number of the style together with the colors. */
  readonly isNumbered: boolean;
  /** What a color counts for on a light that isn't driven pixel by pixel. */
  readonly wholeCount: number;
  /**
   * A gradient has colors and places of its own, always the same ones, or takes those that
   * otherwise stand side by side.
   */
  readonly gradient: 'apart' | 'shared';
}

/** Slots of the light itself. */
export interface FavoriteList {
  readonly holds: 'builtIn' | 'own' | 'all';
  /** The light gets a new order while the user is still at it. */
  readonly isArrangedAtOnce?: true;
  /**
   * When the light's loop through its favorites ends, the last one stays. Other lights go back to what they showed
   * before the loop.
   */
  readonly staysAfterLoop?: true;
  /** The last of them can be taken away. */
  readonly mayBeEmpty?: true;
  readonly first: number;
  readonly last: number;
}
