import { randomInt } from 'node:crypto';
import { ByteWriter } from '../../../app/base/ByteWriter';
import type { SignalTrigger } from '../../../app/device/records/SignalTrigger';
import { COMMAND_NUMBERS, type ControllerCommand } from '../../wire/commandNumbers';
import { CAR_PLACES } from '../../wire/numbers';
import type { ControllerCore } from '../ControllerCore';
import { type ControllerFamily, Misunderstanding } from '../ControllerFamily';
import { firmwareInBlocks } from '../commands/firmware';
import { groupCommands } from '../commands/groupCommands';
import { lightCommands } from '../commands/lightCommands';
import { accessCommands, settingCommands, systemCommands } from '../commands/systemCommands';
import { LeaderFraming } from '../LeaderFraming';
import {
  baseItem,
  extraItem,
  lightStateItem,
  memberLightItem,
  setItem,
  signalsItem,
  systemItem,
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

/** An effect always comes with whether it is lit. */
const EFFECT_WITH_POWER = 14;

/** The model of all sets, which hides the packets of their members. */
const MASK = 0x10001 & 0xff;

/** The leader tells what the controller below the car does at signals. */
function triggersOf(controller: ControllerCore): readonly SignalTrigger[] {
  const { config, memory } = controller;
  const { compoundDevice } = config;
  if (!compoundDevice || memory.group?.address === CAR_PLACES.chassis) return config.triggers;
  const chassis = controller
    .othersIn(compoundDevice.groupId)
    .find((other) => other.memory.group?.address === CAR_PLACES.chassis);
  return chassis?.config.triggers ?? [];
}

/** A lamp of a car by itself, or the leader of several. */
export const car: ControllerFamily = {
  numbers: COMMAND_NUMBERS,
  portsIn: (command, [ports]) => (PORT_COMMANDS.has(command) ? ports : undefined),
  commands: {
    ...systemCommands,
    ...accessCommands,
    ...settingCommands,
    ...groupCommands,
    ...lightCommands,
    resetLfx: (controller, args, ports) => {
      if (args.length !== EFFECT_WITH_POWER) throw new Misunderstanding();
      return lightCommands.resetLfx?.(controller, args, ports);
    },
    // Nobody gets at its button once it is built in: the code counts after it was without power.
    getVerificationCode: (controller) => {
      const code = String(randomInt(100_000, 1_000_000));
      const stop = controller.onRestart(() => {
        controller.memory.verificationCode = code;
        stop();
      });
      return new ByteWriter().text(code).toList();
    },
    setLfxLoopMode: (controller, args, ports) => {
      // A lamp knows itself how long each effect lasts.
      if (args.length !== 1) throw new Misunderstanding();
      return lightCommands.setLfxLoopMode?.(controller, args, ports);
    },
  },
  streams: { updatePriFirmware: firmwareInBlocks },
  acknowledgesBlocks: true,
  report: (controller) => {
    const { config, lamps, memory } = controller;
    const triggers = triggersOf(controller);
    return writeReport([
      baseItem(config),
      ...(config.compoundDevice ? [setItem(config.compoundDevice)] : []),
      ...[...config.ports].map(([bit, port]) => lightStateItem(bit, port)),
      ...[...lamps].flatMap(([place, lamp]) =>
        [...lamp.config.ports.values()].map((lights) => memberLightItem(place, lights)),
      ),
      extraItem([memory.welcomeLights.mode, memory.welcomeLights.duration]),
      ...(triggers.length > 0 ? [signalsItem(triggers)] : []),
      ...(config.systemInfo ? [systemItem(config.systemInfo)] : []),
    ]);
  },
  openFraming: (packetSize, { config }) =>
    new LeaderFraming(MASK, packetSize, () => {
      const { groupId = 0, leaderAddress = 0 } = config.compoundDevice ?? {};
      return new ByteWriter().u32(groupId).lowByte(leaderAddress).toList();
    }),
};
