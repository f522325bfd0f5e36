import { ByteWriter } from '../../../app/base/ByteWriter';
import { COMMAND_NUMBERS, type ControllerCommand } from '../../wire/commandNumbers';
import type { ControllerFamily } from '../ControllerFamily';
import { firmwareInBlocks } from '../commands/firmware';
import { groupCommands } from '../commands/groupCommands';
import { lightCommands } from '../commands/lightCommands';
import { accessCommands, settingCommands, systemCommands } from '../commands/systemCommands';
import { HostFraming } from '../HostFraming';
import {
  baseItem,
  lightStateItem,
  memberLightItem,
  setItem,
  signalsItem,
  writeReport,
} from '../reportItems';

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

/** The model of all sets, which hides the packets of their members. */
const MASK = 0x10001 & 0xff;

/** A lamp of a car by itself, or the host of several. */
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
  report: ({ config, members }) =>
    writeReport([
      baseItem(config),
      ...(config.compoundDevice ? [setItem(config.compoundDevice)] : []),
      ...[...config.ports].map(([bit, port]) => lightStateItem(bit, port)),
      ...[...members].flatMap(([address, member]) =>
        [...member.config.ports].map(([bit, port]) => memberLightItem(address, bit, port)),
      ),
      ...(config.triggers.length > 0 ? [signalsItem(config.triggers)] : []),
    ]),
  openFraming: (packetSize, { config }) =>
    new HostFraming(MASK, packetSize, () => {
      const { groupId = 0, hostAddress = 0 } = config.compoundDevice ?? {};
      return new ByteWriter()
        .u32(groupId)
        .u8(hostAddress & 0xff)
        .toList();
    }),
};
