/*
 * Assembles three related strip families from one shared base without a report. The first two
 * differ in which light item their report carries, and the third builds on the second with
 * settings for each of two outputs. Those settings live as bytes in config.extra, which the report
 * passes on as an item, so handlers have to keep each byte at its index.
 */
import type { DeviceConfigData } from '../../../app/device/records/DeviceConfigData';
import { COMMAND_NUMBERS } from '../../wire/commandNumbers';
import type { CommandTable, ControllerFamily } from '../ControllerFamily';
import { stripFavoriteCommands } from '../commands/favoriteCommands';
import { firmwareInBlocks } from '../commands/firmware';
import { groupCommands } from '../commands/groupCommands';
import { lightCommands } from '../commands/lightCommands';
import { musicCommands } from '../commands/musicCommands';
import { colorAt, firstPort, stopsAt } from '../commands/ports';
import { accessCommands, settingCommands, systemCommands } from '../commands/systemCommands';
import { timerCommands } from '../commands/timerCommands';
import {
  extraItem,
  extraLightItem,
  favoritesItem,
  lightStateItem,
  musicItem,
  networkItem,
  type ReportItem,
  systemItem,
  tarnelBaseItem,
  tarnelLightItem,
  timerItem,
  writeReport,
} from '../reportItems';

/** The user's own effects; a strip has one of each kind. */
const ownEffectCommands: CommandTable = {
  // Skips the first argument and reads four bytes for each segment: a pixel count and three of
  // color. Ten bytes give two segments, and the two left over are ignored. The bytes carry no
  // position, so it stays undefined.
  saveDiyLfx: (controller, [, ...bytes]) => {
    firstPort(controller).lfx.diy.segments = Array.from(
      { length: Math.floor(bytes.length / 4) },
      (_, index) => ({
        pixelCount: bytes[4 * index],
        position: undefined,
        color: colorAt(bytes, 4 * index + 1),
      }),
    );
  },
  setLfxGradient: (controller, args) => {
    // The stops of the gradient begin at the fourth argument.
    firstPort(controller).lfx.diyGradientLfx.gradientColors = stopsAt(args, 3);
  },
};

/**
 * Gathers the items in a fixed order and leaves out those for network, extra bytes and system
 * while config lacks them. Port 1 and a behavior are required: without either it throws instead of
 * writing a partial report.
 */
function report(config: DeviceConfigData, whole: boolean): number[] {
  const port = config.ports.get(1);
  const { behavior, networkInfo, systemInfo, extra } = config;
  if (!port || !behavior) throw new Error('A strip needs its port and its behavior');
  const items: ReportItem[] = [
    tarnelBaseItem(config, port, behavior),
    whole ? lightStateItem(1, port) : tarnelLightItem(port),
    ...config.timingTasks.map(timerItem),
    musicItem(behavior.musicConfig),
    ...(networkInfo ? [networkItem(networkInfo)] : []),
    ...(extra ? [extraItem(extra)] : []),
    ...(systemInfo ? [systemItem(systemInfo)] : []),
    extraLightItem(1, port),
    favoritesItem(1, port),
  ];
  return writeReport(items);
}

/**
 * The type leaves out report, so each family spread from this has to bring its own.
 */
const tarnelFamily: Omit<ControllerFamily, 'report'> = {
  numbers: COMMAND_NUMBERS,
  portsIn: (command, [ports]) => (command === 'updateFavoriteLfxList' ? ports : undefined),
  commands: {
    ...systemCommands,
    ...accessCommands,
    ...settingCommands,
    ...timerCommands,
    ...groupCommands,
    ...lightCommands,
    ...ownEffectCommands,
    ...stripFavoriteCommands,
    ...musicCommands,
  },
  streams: { updatePriFirmware: firmwareInBlocks },
  acknowledgesBlocks: true,
};

/** Strips of any kind of light. */
export const tarnel: ControllerFamily = {
  ...tarnelFamily,
  report: ({ config }) => report(config, false),
};

/** Newer firmware also tells the user's own gradient. */
export const newerTarnel: ControllerFamily = {
  ...tarnelFamily,
  report: ({ config }) => report(config, true),
};

/** Where the bytes behind the other details tell how its two outputs are wired and come on. */
const ORDERS = 2;
/**
 * Where the three bytes of each output start: 3 to 5 for the first, 6 to 8 for the second.
 */
const ON_OFF_EFFECTS = [3, 6];
const OUTPUT_COMMANDS = new Set([
  'updateFavoriteLfxList',
  'setLedColorChannelOrder',
  'setOnOffLfx',
]);

/**
 * Gives 1 for port 2 and 0 for any other value, to serve as an index or as a factor for a shift.
 */
const isSecond = (ports: number) => Number(ports === 2);

/** Two outputs that show the same. */
export const doubleTarnel: ControllerFamily = {
  ...newerTarnel,
  portsIn: (command, [ports]) => (OUTPUT_COMMANDS.has(command) ? ports : undefined),
  commands: {
    ...newerTarnel.commands,
    setLedColorChannelOrder: ({ config }, [order = 0], ports) => {
      const shift = 4 * isSecond(ports);
      const { extra = [] } = config;
      // Both orders share one byte, the first output in the lower four bits and the second in the
      // upper four. With 0x21 kept and order 5 for the second output, 0x21 & ~0xf0 leaves 0x01,
      // and 0x50 is added to make 0x51.
      const others = (extra[ORDERS] ?? 0) & ~(0xf << shift);
      config.extra = extra.with(ORDERS, others | (order << shift));
    },
    setOnOffLfx: ({ config }, [mode = 1, speed = 1, , length = 0], ports) => {
      const extra = [...(config.extra ?? [])];
      // Replaces three bytes by three, so that whatever follows keeps its index. The third
      // argument is skipped. The work is done on a copy, which then takes the place of the old
      // array.
      extra.splice(ON_OFF_EFFECTS[isSecond(ports)] ?? 0, 3, mode, speed, length);
      config.extra = extra;
    },
  },
};
