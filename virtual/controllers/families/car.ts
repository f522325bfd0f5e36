import { COMMAND_NUMBERS, type ControllerCommand } from '../../wire/commandNumbers';
import type { ControllerFamily } from '../ControllerFamily';
import { firmwareInBlocks } from '../commands/firmware';
import { groupCommands } from '../commands/groupCommands';
import { lightCommands } from '../commands/lightCommands';
import { accessCommands, settingCommands, systemCommands } from '../commands/systemCommands';
import { baseItem, lightStateItem, writeReport } from '../reportItems';

/** What a lamp is told about its lights begins with the ports; what it hears is for all of them. */
const PORT_COMMANDS: ReadonlySet<ControllerCommand> = new Set<ControllerCommand>([
  'turnOnOff',
  'setBrightness',
  'setSolidColor',
  'setLfxMode',
  'setLfxColor',
  'setLfxSpeed',
  'setLfxPixelCount',
  'setLfxDir',
  'setLfxLoopMode',
  'resetLfx',
  'detectLedColorChannel',
  'setLedColorChannelOrder',
]);

/** A lamp of a car, by itself. */
export const car: ControllerFamily = {
  numbers: COMMAND_NUMBERS,
  portsIn: (command, [ports]) => (PORT_COMMANDS.has(command) ? ports : undefined),
  commands: {
    ...systemCommands,
    ...accessCommands,
    ...settingCommands,
    ...groupCommands,
    ...lightCommands,
  },
  streams: { updatePriFirmware: firmwareInBlocks },
  acknowledgesBlocks: true,
  report: ({ config }) =>
    writeReport([
      baseItem(config),
      ...[...config.ports].map(([bit, port]) => lightStateItem(bit, port)),
    ]),
};
