/*
 * Assembles two strip families that differ in their report alone: the second adds one item with
 * the operation mode. Commands are merged from shared tables, and the handler for the user's own
 * effects is replaced here because its bytes have a layout of their own. Both reports start from
 * the same list of items, which is built anew from config for each report.
 */
import type { DeviceConfigData } from '../../../app/device/records/DeviceConfigData';
import type { ControllerCommand } from '../../wire/commandNumbers';
import { COMMAND_NUMBERS } from '../../wire/commandNumbers';
import { OperationMode } from '../../wire/values';
import type { ControllerFamily } from '../ControllerFamily';
import { matrixFavoriteCommands } from '../commands/favoriteCommands';
import { firmwareInBlocks } from '../commands/firmware';
import { groupCommands } from '../commands/groupCommands';
import { gradientCommands, isWholeState, lightCommands } from '../commands/lightCommands';
import { colorAt, firstPort } from '../commands/ports';
import { accessCommands, settingCommands, systemCommands } from '../commands/systemCommands';
import { timerCommands } from '../commands/timerCommands';
import { commonItems, extraItem, type ReportItem, systemItem, writeReport } from '../reportItems';

/**
 * One byte of pixel count, one of position and three of color.
 */
const SEGMENT_LENGTH = 5;

/** Whatever is about a port begins with it, except what strips know of loops, sound and white. */
const PORT_COMMANDS: ReadonlySet<ControllerCommand> = new Set<ControllerCommand>([
  'turnOnOff',
  'setBrightness',
  'setSolidColor',
  'setLfxMode',
  'setLfxColor',
  'setLfxSpeed',
  'setLfxPixelCount',
  'setLfxDir',
  'playPauseLfx',
  'setLfxGradient',
  'saveDiyLfx',
  'favoriteLfx',
  'updateFavoriteLfxList',
  'detectLedColorChannel',
  'setLedColorChannelOrder',
]);

/** Strips that live on effects and scenes. */
export const scene: ControllerFamily = {
  numbers: COMMAND_NUMBERS,
  // Decides by command whether the first argument names the ports. For resetLfx it depends on the
  // arguments as well: only a whole state begins with them.
  portsIn: (command, args) =>
    PORT_COMMANDS.has(command) || (command === 'resetLfx' && isWholeState(args))
      ? args[0]
      : undefined,
  commands: {
    ...systemCommands,
    ...accessCommands,
    ...settingCommands,
    ...timerCommands,
    ...groupCommands,
    ...lightCommands,
    ...matrixFavoriteCommands,
    ...gradientCommands,
    // Stands after the spreads, so it wins over any shared handler of the same name.
    saveDiyLfx: (controller, [modeId = 0, count = 0, ...bytes]) => {
      const segments = Array.from({ length: count }, (_, index) => {
        // The segment with index 1 starts at byte 5: its pixel count is byte 5, its position byte
        // 6, and its color starts at byte 7.
        const start = SEGMENT_LENGTH * index;
        const [pixelCount, position] = bytes.slice(start);
        return { pixelCount, position, color: colorAt(bytes, start + 2) };
      });
      const { lfx } = firstPort(controller);
      // The same segments are kept twice. A position that is missing from the bytes stays
      // undefined here, but becomes 0 in the gradient.
      lfx.diy = { modeId, segments };
      // In its report, only the gradient has room for the positions.
      lfx.diyGradientLfx.gradientColors = segments.map(({ position = 0, color }) => ({
        position,
        color,
      }));
    },
  },
  streams: { updatePriFirmware: firmwareInBlocks },
  acknowledgesBlocks: true,
  report: ({ config }) => writeReport(reportItems(config)),
};

/** These lights tell whether a PC decides what they show. */
export const pcScene: ControllerFamily = {
  ...scene,
  // The extra item goes behind all shared ones, so the beginning of the report is the same as that
  // of scene.
  report: ({ config }) =>
    writeReport([...reportItems(config), extraItem([OperationMode.codeOf(config.operationMode)])]),
};

function reportItems(config: DeviceConfigData): ReportItem[] {
  // The system item is left out entirely while config has no systemInfo.
  return [...commonItems(config), ...(config.systemInfo ? [systemItem(config.systemInfo)] : [])];
}
