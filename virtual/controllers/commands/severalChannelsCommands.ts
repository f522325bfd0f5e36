import type { LightsConfigData } from '../../../app/device/records/LightsConfigData';
import type { ControllerCommand } from '../../wire/commandNumbers';
import type { ControllerCore } from '../ControllerCore';
import { type CommandTable, Misunderstanding, Refusal } from '../ControllerFamily';
import { switchAll } from '../passTime';
import {
  channelCommands,
  directionOf,
  type EffectNumbers,
  sensitivityCommand,
} from './channelCommands';
import { forPorts } from './ports';

/** Where there are several channels, effects have these numbers. */
export const CHANNEL_EFFECTS: EffectNumbers = { solidColor: 25, firstMusic: 101, lastMusic: 116 };

/** Commands that are for the whole controller; all others begin with their channel. */
const WHOLE_COMMANDS: ReadonlySet<ControllerCommand> = new Set<ControllerCommand>([
  'verify',
  'rename',
  'getCompositionData',
  'storeScene',
  'recallScene',
  'loopScenes',
  'copyChannel',
  'saveTimingTask',
  'removeTimingTask',
  'previewTrigger',
  'endTriggerPreview',
  'saveTrigger',
  'configTrigger',
]);

export const namesChannel = (command: ControllerCommand) => !WHOLE_COMMANDS.has(command);

/** Looks of all channels together, under the numbers from 0 to 8. */
const LOOK_COUNT = 9;

const copyOf = (ports: ReadonlyMap<number, LightsConfigData>) => structuredClone(new Map(ports));

export const severalChannelsCommands: CommandTable = {
  ...channelCommands(CHANNEL_EFFECTS),
  ...sensitivityCommand,
  setLfxDir: forPorts(1, ({ lfx }, [forward]) => {
    lfx.direction = directionOf(forward);
  }),
  storeScene: ({ config, memory }, [number = LOOK_COUNT]) => {
    if (number >= LOOK_COUNT) throw new Misunderstanding();
    memory.looks.set(number, copyOf(config.ports));
  },
  recallScene: (controller, [number = LOOK_COUNT]) => {
    if (!recallLook(controller, number)) throw new Refusal('notFound');
  },
  loopScenes: ({ memory }, [on]) => {
    memory.isLooping = on === 1;
  },
};

function recallLook({ config, memory }: ControllerCore, number: number): boolean {
  const look = memory.looks.get(number);
  if (!look) return false;
  config.ports = copyOf(look);
  memory.isLooping = false;
  return true;
}

const ALL_ON = 10;
const LOOP_SCENES = 11;

/** The looks have the numbers up to 8, and 9 turns all off. */
export function actOnChannels(controller: ControllerCore, action: number): void {
  if (action < LOOK_COUNT) recallLook(controller, action);
  else if (action === LOOP_SCENES) controller.memory.isLooping = true;
  else switchAll(controller, action === ALL_ON);
}

/** Gives some channels what the first of others shows. */
export function copyChannel({ config }: ControllerCore, from: number, to: number): void {
  const source = [...config.ports].find(([port]) => (port & from) !== 0)?.[1];
  if (!source) throw new Refusal('notFound');
  for (const port of config.ports.keys()) {
    if ((port & to) !== 0) config.ports.set(port, structuredClone(source));
  }
}
